using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The experience won, and the next things that it unlocks.</summary>
static class GainPage
{
    const int BarWidth = 620;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(EndBattleMenu menu)
    {
        var gained = Kit.Text("gained", "", 0, 160, 64, Theme.Accent);
        var word = Kit.Text("word", "BCS_exp", 0, 114, Theme.NormalText, Theme.QuietText);
        var level = Kit.Text("level", "", -BarWidth / 2, 74, Theme.LargeText, pivot: Pivot.Left, width: 400);
        var value = Kit.Text("value", "", BarWidth / 2, 74, Theme.SmallText, Theme.QuietText, Pivot.Right);
        var bar = Kit.Bar("bar", 0, 48, BarWidth, 16);
        var heading = Kit.Text("heading", "", -BarWidth / 2, 6, Theme.NormalText, pivot: Pivot.Left, width: BarWidth);
        var list = PagedList.Build("unlocked", 0, -86, new(112, 120), 5, 1);
        list.Child("view")!.Part<Panel>().Depth = BattleMenus.Depth + 1;
        return Kit.At("gain", 0, 0).Holding(gained, word, level, value, bar, heading, list).With(new EndBattlePageLevel
        {
            menu = menu,
            gained = gained.Part<Label>(),
            value = value.Part<Label>(),
            slider = bar.Part<ProgressBar>(),
            yourLevelLabel = level.Part<Label>(),
            prizesLabel = heading.Part<Label>(),
            bonusesContainer = list.Child("view")!.Part<PagePanel>(),
            itemNextLevelTemplate = new Template(Entries.Icon("entry", 0, 0, 112, 120)),
        });
    }
}
