using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"customizechar_menu": skins and clothes at the left, the figure in them on the stage, what they give at the right.</summary>
static class CustomCharScreen
{
    const int Width = WeaponsScreen.PanelWidth, Inner = WeaponsScreen.Inner, PiecesOfSet = 3, PieceSide = 56;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const float top = Page.Height / 2f;
        var shelf = Shelf.Build("clothes", [.. Tabs()], parts => new CharItem { tx = parts.Picture, title = parts.Title, cnt = parts.Count });
        var stage = Page.Stage(Shelf.Width, Width);
        var title = Kit.Text("title", "", -Inner / 2f, top - 30, Theme.TitleText, pivot: Pivot.Left, width: Inner);
        var rarity = Kit.Text("rarity", "", -Inner / 2f, top - 58, Theme.SmallText, pivot: Pivot.Left, width: Inner);
        var armour = Armour(top - 90);
        var onlyLooks = Kit.Paragraph("only looks", "ui_only_looks", -Inner / 2f, top - 82, Inner);
        var note = Kit.Paragraph("note", "", -Inner / 2f, top - 240, Inner);
        SceneObject find = WeaponsScreen.Foot("find", "ui_finditem"), apply = WeaponsScreen.Foot("apply", "ui_put_on", Theme.Go), buy = WeaponsScreen.Price("buy", "ui_buy");
        var buttons = WeaponsScreen.Buttons(find, apply, buy);
        var menu = new CustomCharMenu
        {
            stage = stage.GetBelow<StageRoom>()!, list = shelf.List, heading = shelf.Heading, grid = shelf.Grid, filters = shelf.Tabs,
            title = title.Part<Label>(), rareLabel = rarity.Part<Label>(), infoprice = note.Part<Label>(), _infoArmor = armour.Part<InfoArmor>(),
            onlyLooks = onlyLooks, apply = apply, findCase = find, price = buy.Part<PriceButton>(), buttons = buttons.Part<Grid>(),
        };
        find.Part<Button>().Clicked.Add(menu, nameof(CustomCharMenu.onFindClick));
        apply.Part<Button>().Clicked.Add(menu, nameof(CustomCharMenu.onApplyClick));
        buy.Part<Button>().Clicked.Add(menu, nameof(CustomCharMenu.onBuyClick));
        var turn = Kit.At("turn", Pivot.Bottom, (Shelf.Width - Width) / 2f, 40,
            Kit.IconButton("turn_left", "left", -70, 0, click: new Callback(menu, nameof(CustomCharMenu.CharLeft))),
            Kit.IconButton("turn_right", "right", 70, 0, click: new Callback(menu, nameof(CustomCharMenu.CharRight))));
        return Page.Build(CustomCharMenu.PageName, stage, shelf.Panel, turn, Page.Side("details", Pivot.Right, Width, title, rarity, armour, onlyLooks, note, buttons)).With(menu);
    }

    /// <summary>The tabs for skins and for the parts of the body; a part's tab shows the first piece that is made for it.</summary>
    static IEnumerable<(SceneObject, string)> Tabs()
    {
        yield return (Shelf.Icon("Icons/Characters/finn.png"), "ClothesType[0]");
        foreach (var (place, group) in InventoryDressDesc.drawItemsOrder.Index())
        {
            var first = Table.Read("clothes").Rows.First(row => row["group"] == $"{group}");
            yield return (Shelf.Icon($"Icons/Clothes/{first["icon"]}.png"), $"ClothesType[{place + 1}]");
        }
    }

    static SceneObject Armour(float y)
    {
        var stops = Kit.Text("stops", "", -Inner / 2f, 0, Theme.SmallText, pivot: Pivot.Left, width: Inner);
        var set = Kit.Paragraph("set", "", -Inner / 2f, -16, Inner);
        var pieces = Enumerable.Range(0, PiecesOfSet).Select(place => Entries.Picture($"piece {place}", place * (PieceSide + 6) - Inner / 2f + PieceSide / 2f, -88, PieceSide)).ToArray();
        return Kit.At("armour", 0, y).With(new InfoArmor { armor = stops.Part<Label>(), setArmor = set.Part<Label>(), iconsset = [.. pieces.Select(piece => piece.Part<EntryPicture>())] })
            .Holding([stops, set, .. pieces]);
    }
}
