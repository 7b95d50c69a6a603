using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"items_menu": items by kind at the left, the chosen one on the stage, what it does and costs at the right.</summary>
static class Items3DScreen
{
    const int Width = WeaponsScreen.PanelWidth, Inner = WeaponsScreen.Inner;

    static readonly (int Page, string Icon, string Hint)[] pages =
    [
        (Items3DMenu.Throwing, "grenade", "ItemsTypes[0]"), (Items3DMenu.Health, "health", "ItemsTypes[1]"),
        (Items3DMenu.Traps, "mine", "ItemsTypes[4]"), (Items3DMenu.Special, "turret", "ui_items_special"),
    ];

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const float top = Page.Height / 2f;
        var shelf = Shelf.Build("items", [.. pages.Select(page => (Shelf.Icon($"Icons/Items/{page.Icon}.png"), page.Hint))],
            parts => new UIInventoryItem { tx = parts.Picture, title = parts.Title, cnt = parts.Count, cost = parts.Cost });
        var stage = Page.Stage(Shelf.Width, Width);
        var title = Kit.Text("title", "", -Inner / 2f, top - 30, Theme.TitleText, pivot: Pivot.Left, width: Inner);
        var amount = Kit.Text("amount", "", -Inner / 2f, top - 58, Theme.SmallText, Theme.Accent, Pivot.Left, Inner);
        var description = Kit.Paragraph("description", "", -Inner / 2f, top - 84, Inner, color: Theme.Text);
        var note = Kit.Paragraph("note", "", -Inner / 2f, top - 200, Inner);
        SceneObject find = WeaponsScreen.Foot("find", "ui_finditem"), unlock = WeaponsScreen.Foot("unlock", "Unlock"), rent = WeaponsScreen.Foot("rent", "ui_rent", Theme.Go);
        SceneObject buy = WeaponsScreen.Price("buy", "ui_buy"), use = WeaponsScreen.Foot("use", "ui_put_into_slot", Theme.Go);
        var buttons = WeaponsScreen.Buttons(find, unlock, rent, buy, use);
        var menu = new Items3DMenu
        {
            list = shelf.List, heading = shelf.Heading, grid = shelf.Grid, filters = shelf.Tabs, pages = [.. pages.Select(page => page.Page)],
            room = stage.GetBelow<WeaponsRoom>()!,
            itemname = title.Part<Label>(), amount = amount.Part<Label>(), description = description.Part<Label>(), rangLock = note.Part<Label>(),
            findBtn = find, unlock = unlock, rent = rent, useBtn = use, buyBtn = buy.Part<PriceButton>(), buttons = buttons.Part<Grid>(),
        };
        buy.Part<Button>().Clicked.Add(menu, nameof(Items3DMenu.onBuyClick));
        rent.Part<Button>().Clicked.Add(menu, nameof(Items3DMenu.onRentClick));
        unlock.Part<Button>().Clicked.Add(menu, nameof(Items3DMenu.onUnlockClick));
        find.Part<Button>().Clicked.Add(menu, nameof(Items3DMenu.onFindClick));
        use.Part<Button>().Clicked.Add(menu, nameof(Items3DMenu.onUseClick));
        return Page.Build(Items3DMenu.PageName, stage, shelf.Panel, Page.Side("details", Pivot.Right, Width, title, amount, description, note, buttons)).With(menu);
    }
}
