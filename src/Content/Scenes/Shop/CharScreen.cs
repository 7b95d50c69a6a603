using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"char_menu": the characters at the left, the chosen one on the stage, what he can do at the right.</summary>
static class CharScreen
{
    const int Width = WeaponsScreen.PanelWidth, Inner = WeaponsScreen.Inner;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const float top = Page.Height / 2f;
        var shelf = Shelf.Build("characters", [], parts => new CharItem { tx = parts.Picture, title = parts.Title, cnt = parts.Count });
        shelf.Heading.Text = "ui_characters";
        var stage = Page.Stage(Shelf.Width, Width);
        var title = Kit.Text("title", "", -Inner / 2f, top - 30, Theme.TitleText, pivot: Pivot.Left, width: Inner);
        var armour = Kit.Text("armour", "", -Inner / 2f, top - 62, Theme.SmallText, Theme.QuietText, Pivot.Left, Inner);
        var talent = Kit.Paragraph("talent", "", -Inner / 2f, top - 78, Inner, color: Theme.Text);
        var health = Rows.Quantity("health", "", 0, top - 150, Inner, Theme.Go);
        var pieces = Kit.Text("pieces", "", -Inner / 2f, top - 186, Theme.NormalText, Theme.Accent, Pivot.Left, Inner);
        SceneObject clothes = WeaponsScreen.Foot("clothes", "ui_skins_and_clothes"), find = WeaponsScreen.Foot("find", "ui_finditem"), train = WeaponsScreen.Price("train", "ui_train", Theme.Control);
        SceneObject apply = WeaponsScreen.Foot("apply", "ui_choose", Theme.Go), buy = WeaponsScreen.Price("buy", "ui_buy");
        var buttons = WeaponsScreen.Buttons(find, clothes, train, apply, buy);
        var menu = new CharMenu
        {
            stage = stage.GetBelow<StageRoom>()!, list = shelf.List, title = title.Part<Label>(), persArmorLabel = armour.Part<Label>(), persPerkLabel = talent.Part<Label>(),
            countLabel = pieces.Part<Label>(), health = health.Part<NamedBar>(), clothes = clothes, applyButton = apply, findButton = find,
            buyButton = buy.Part<PriceButton>(), upgradeBtn = train.Part<PriceButton>(), buttons = buttons.Part<Grid>(),
        };
        foreach (var (button, method) in ((SceneObject, string)[])
        [
            (clothes, nameof(CharMenu.onClothesClick)), (find, nameof(CharMenu.onFindClick)), (train, nameof(CharMenu.onUpgradeClick)),
            (apply, nameof(CharMenu.onApplyClick)), (buy, nameof(CharMenu.onBuyClick)),
        ]) button.Part<Button>().Clicked.Add(menu, method);
        return Page.Build(CharMenu.PageName, stage, shelf.Panel, Page.Side("details", Pivot.Right, Width, title, armour, talent, health, pieces, buttons)).With(menu);
    }
}
