using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"wskins_menu": what can be put on a weapon at the left, the weapon with it on the stage, what that changes at the right.</summary>
static class WSkinsScreen
{
    const int Width = WeaponsScreen.PanelWidth, Inner = WeaponsScreen.Inner;

    /// <summary>A module for each place on a weapon.</summary>
    static readonly string[] icons = ["WeaponSkins/pistol-forest", "Modules/red-dot", "Modules/silencer", "Modules/lamp", "Modules/quick-magazine", "Modules/charm"];

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var tabs = icons.Select((icon, place) => (Shelf.Icon($"Icons/{icon}.png"), $"ui_parts_{(WeaponUpgradeGroup)place}")).ToArray();
        var shelf = Shelf.Build("weapon parts", tabs, parts => new WSkinItem { tx = parts.Picture, title = parts.Title, cnt = parts.Count });
        var stage = Page.Stage(Shelf.Width, Width);
        const float top = Page.Height / 2f, firstBar = 176, barStep = 36;
        var title = Kit.Text("title", "", -Inner / 2f, top - 30, Theme.LargeText, pivot: Pivot.Left, width: Inner);
        var rarity = Kit.Text("rarity", "", -Inner / 2f, top - 56, Theme.SmallText, pivot: Pivot.Left, width: Inner);
        var description = Kit.Paragraph("description", "", -Inner / 2f, top - 76, Inner);
        var bars = Enumerable.Range(0, WeaponUpgradeData.Count)
            .Select(row => Rows.Comparison($"bar {row}", $"weapon_upgrade_name[{row}]", 0, top - firstBar - row * barStep, Inner)).ToArray();
        var note = Kit.Paragraph("note", "", -Inner / 2f, top - firstBar - 5 * barStep + 10, Inner);
        SceneObject find = WeaponsScreen.Foot("find", "ui_finditem"), use = WeaponsScreen.Foot("use", "ui_fit_on", Theme.Go), buy = WeaponsScreen.Price("buy", "ui_buy");
        var buttons = WeaponsScreen.Buttons(find, use, buy);
        var menu = new WSkinsMenu
        {
            list = shelf.List, heading = shelf.Heading, grid = shelf.Grid, filters = shelf.Tabs, room = stage.GetBelow<WeaponsRoom>()!,
            prms = [.. bars.Select(bar => bar.Part<WeaponUpgradeParams>())], title = title.Part<Label>(), rareLabel = rarity.Part<Label>(),
            infoUpgrage = description.Part<Label>(), rangLock = note.Part<Label>(), findBtn = find, useButton = use, buyBtn = buy.Part<PriceButton>(),
            buttons = buttons.Part<Grid>(),
        };
        find.Part<Button>().Clicked.Add(menu, nameof(WSkinsMenu.onFindClick));
        use.Part<Button>().Clicked.Add(menu, nameof(WSkinsMenu.onUseClick));
        buy.Part<Button>().Clicked.Add(menu, nameof(WSkinsMenu.onBuyClick));
        var details = Page.Side("details", Pivot.Right, Width, [title, rarity, description, .. bars, note, buttons]).With(new Panel());
        menu.room.Object.Add(new MakesWay { panel = details });
        return Page.Build(WSkinsMenu.PageName, stage, shelf.Panel, details).With(menu);
    }
}
