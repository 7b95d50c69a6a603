using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_viral".</summary>
static class ViralScreen
{
    const int Width = 480, Height = 440, Inner = Width - 64, RowHeight = 44, Icons = 3;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var rows = Enumerable.Range(0, SocialQuest.Missions).Select(number => Mission(112 - number * RowHeight)).ToArray();
        var sum = Kit.Text("sum", "", 14, 0);
        var money = Kit.Box("money", 56 - Inner / 2f, -98, 112, 40, Theme.Raised, depth: 1).Holding(Kit.Icon("coin", "circle", -34, 0, 18, 18, Theme.Accent), sum);
        var icons = Enumerable.Range(0, Icons).Select(number => Entries.Icon($"gift {number}", number * 92 - 18, -98)).ToArray();
        var collect = Kit.Button("collect", "ui_daily_take", 0, 40 - Height / 2, Inner, 48, Theme.Go);
        var menu = new ViralDialog
        {
            missions = [.. rows.Select(row => row.Part<UICheckItem>())], money1 = sum.Part<Label>(),
            items = [.. icons.Select(icon => icon.Part<ItemDescIcon>())], collect = collect.Part<Button>(),
        };
        foreach (var row in rows) row.Part<Button>().Clicked.Add(menu, nameof(ViralDialog.onMissionClick));
        menu.collect.Clicked.Add(menu, nameof(ViralDialog.onPostClick));
        return Dialogs.Frame(ViralDialog.ObjectName, "viral_title", Width, Height, hasCross: true).With(menu).Holding(rows).Holding(money, collect).Holding(icons);
    }

    static SceneObject Mission(float y)
    {
        var name = Kit.Text("name", "", 16 - Inner / 2f, 0, pivot: Pivot.Left, width: Inner - 70);
        var check = Kit.Icon("check", "check", Inner / 2f - 24, 0, 24, 24, Theme.Go);
        return Kit.Box("mission", 0, y, Inner, RowHeight - 4, Theme.Raised, depth: 1, sprite: "flat").Holding(name, check)
            .With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(), new UICheckItem { label = name.Part<Label>(), check = check.Part<Sprite>() });
    }
}
