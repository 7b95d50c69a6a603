using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"dialog_upgrade_params", and the dialogs with the price of one step: of an ability, or of a weapon's value.</summary>
static class UpgradeParamsScreen
{
    const int Width = 420, Height = 300, Step = 46, Inner = Width - 64;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var rows = UpgradeParamsDialog.Names.Select((name, row) => Rows.Quantity(name, name, 0, 60 - row * Step, Inner)).ToArray();
        var menu = new UpgradeParamsDialog { playerProgress = [.. rows.Select(row => row.Part<NamedBar>())] };
        foreach (var (number, row) in rows.Index())
        {
            var button = new Button();
            button.Clicked.Add(menu, nameof(UpgradeParamsDialog.OnUpgradePlayerParam), number);
            row.With(new HitBox { Size = new(Inner, Step - 4) }, button, new ClickSound());
        }
        return Dialogs.Frame(UpgradeParamsDialog.ObjectName, "ui_abilities", Width, Height, hasCross: true).Holding(rows).With(menu);
    }

    public static SceneObject Ability()
    {
        SceneObject title = Title(), upgrade = Price("upgrade", "Upgrade"), unlock = Price("unlock", "Unlock");
        SceneObject level = Kit.Text("level", "", 0, 4, Theme.NormalText, Theme.Danger, width: Inner), most = Kit.Text("most", "is_max", 0, -32, Theme.LargeText, Theme.Accent);
        var menu = new UpgradePlayerDialog
        {
            title = title.Part<Label>(), minLevelLabel = level.Part<Label>(), maximumLabel = most.Part<Label>(), price = upgrade.Part<PriceButton>(), priceUnlock = unlock.Part<PriceButton>(),
        };
        foreach (var button in (SceneObject[])[upgrade, unlock]) button.Part<Button>().Clicked.Add(menu, nameof(UpgradePlayerDialog.OnUpgradeClick));
        return Dialogs.Frame(UpgradePlayerDialog.ObjectName, "", Width, 200, hasCross: true).With(menu).Holding(title, level, most, upgrade, unlock);
    }

    public static SceneObject Weapon()
    {
        SceneObject title = Title(), upgrade = Price("upgrade", "Upgrade");
        var menu = new UpgradeWeaponDialog { title = title.Part<Label>(), price = upgrade.Part<PriceButton>() };
        upgrade.Part<Button>().Clicked.Add(menu, nameof(UpgradeWeaponDialog.OnUpgradeClick));
        return Dialogs.Frame(UpgradeWeaponDialog.ObjectName, "", Width, 200, hasCross: true).With(menu).Holding(title, upgrade);
    }

    static SceneObject Title() => Kit.Text("title", "", 0, 52, Theme.LargeText, width: Inner);
    static SceneObject Price(string name, string text) => PriceButtons.Money(name, 0, -48, Inner, 50, text: text);
}
