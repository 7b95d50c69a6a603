using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"epicshop_menu": the gift of the day, then cases and boxes side by side; below them what else is sold.</summary>
static class EpicShopScreen
{
    const int Cases = 5, CardWidth = 150, CardHeight = 330, Gap = 10, Inner = CardWidth - 20;
    const int FootHeight = 64, FootWidth = (Cases + 1) * (CardWidth + Gap) - Gap;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        var row = Kit.At("goods", 0, 34).With(new Grid { CellWidth = CardWidth + Gap, Pivot = Pivot.Center });
        var cells = Enumerable.Range(0, Cases).Select(_ => Case()).ToArray();
        row.Parts.Add([Gift(), .. cells]);
        var menu = new EpicShopMenu { cells = [.. cells.Select(cell => cell.Part<BoxSpecItem>())], row = row.Part<Grid>() };
        var foot = Kit.Box("more", 0, -CardHeight / 2f - FootHeight / 2f + 34 - 14, FootWidth, FootHeight).Holding(
            OpeningParts.KeysHeld(30 - FootWidth / 2f, 0),
            Kit.Text("note", "ui_keys_hint", 90 - FootWidth / 2f, 0, Theme.SmallText, Theme.QuietText, Pivot.Left, FootWidth - 480),
            Kit.Button("items", "ui_shop_items", FootWidth / 2f - 280, 0, 170, 44, click: new Callback(menu, nameof(EpicShopMenu.onItemsClick))),
            Kit.Button("vip", "ui_shop_vip", FootWidth / 2f - 100, 0, 170, 44, click: new Callback(menu, nameof(EpicShopMenu.onVipClick))));
        return Page.Build(EpicShopMenu.PageName, Kit.At("middle", 0, -Page.BarHeight / 2f).Holding(row, foot)).With(menu);
    }

    static SceneObject Card(string name, Color color) => Kit.Box(name, 0, 0, CardWidth, CardHeight, color);

    static SceneObject Case()
    {
        const float top = CardHeight / 2f, foot = 28 - top;
        var picture = Entries.Picture("picture", 0, top - 78, 110);
        var title = Kit.Text("title", "", 0, top - 150, Theme.NormalText, width: Inner);
        var count = Kit.Text("count", "", CardWidth / 2f - 12, top - 18, pivot: Pivot.Right);
        var text = Kit.Paragraph("description", "", -Inner / 2f, top - 168, Inner, Theme.SmallText - 1);
        var rarity = Kit.Box("rarity", 0, 4 - top, Inner, 3, depth: 2, sprite: "pill");
        SceneObject keys = PriceButtons.Keys("keys", 0, foot, Inner, 40, text: "ui_open", color: Theme.Go), open = Kit.Button("open", "ui_open", 0, foot, Inner, 40, Theme.Go);
        var earn = Kit.Button("earn", "ui_earn_one", 0, foot, Inner, 40);
        var cell = new BoxSpecItem
        {
            tx = picture.Part<EntryPicture>(), title = title.Part<Label>(), cnt = count.Part<Label>(), rareSprite = rarity.Part<Sprite>(), description = text.Part<Label>(),
            keyBtn = keys.Part<KeyButton>(), openBtn = open.Part<Button>(), addsButton = earn,
        };
        earn.Part<Button>().Clicked.Add(cell, nameof(BoxSpecItem.OnBuyClick));
        return Card("case", Theme.Panel).Holding(picture, title, count, text, rarity, keys, open, earn)
            .With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Panel.WithAlpha(1)) }, cell);
    }

    static SceneObject Gift()
    {
        const float top = CardHeight / 2f, foot = 28 - top;
        var picture = Entries.Picture("picture", 0, top - 78, 110);
        var name = Kit.Text("name", "", 0, top - 150, Theme.NormalText, width: Inner);
        var count = Kit.Text("count", "", CardWidth / 2f - 12, top - 18, pivot: Pivot.Right);
        var later = Kit.Text("later", "ui_come_back", 0, foot, Theme.SmallText, Theme.QuietText, width: Inner);
        SceneObject free = Kit.Button("free", "ui_daily_take", 0, foot, Inner, 40, Theme.Go), read = Kit.Button("read", "ui_read_advice", 0, foot, Inner, 40);
        return Card("gift", Color.Lerp(Theme.Panel, Theme.Accent, 0.16f))
            .Holding(picture, name, count, later, free, read, Kit.Paragraph("description", "ui_free_gift_note", -Inner / 2f, top - 168, Inner, Theme.SmallText - 1))
            .With(new RevardedOrFreeStaff
            {
                icoTx = picture.Part<EntryPicture>(), nameLabel = name.Part<Label>(), countLabel = count.Part<Label>(), comeBackLaterLabel = later.Part<Label>(),
                takeFreeButton = free, takeVideoButton = read,
            });
    }
}
