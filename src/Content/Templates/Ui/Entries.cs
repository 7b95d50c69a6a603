using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What shows entries of the catalogue: reward icons, cells of a list, and the prize cards.</summary>
public static class Entries
{
    const int GlowWidth = 36;                    // of both sides together, half of it beyond the card's edge
    const int CountRoom = 20, NameRoom = 28;     // in a cell, above and below the picture

    static Theme Theme => Theme.Current;

    /// <summary>The square picture of an entry; it turns a spinner until it is there.</summary>
    public static SceneObject Picture(string name, float x, float y, int side, int depth = 3) =>
        Kit.At(name, x, y).With(new Picture { Width = side, Height = side, Depth = depth, KeepsAspect = true }, new EntryPicture());

    /// <summary>An <see cref="ItemDescIcon"/>: picture, count and name over a line in the colour of its rarity.</summary>
    public static SceneObject Icon(string name, float x, float y, int width = 84, int height = 92, int depth = 1)
    {
        var icon = Kit.Box(name, x, y, width, height, Theme.Raised, depth: depth);
        var picture = Picture("picture", 0, 10, height - 34, depth + 2);
        var rarity = Kit.Box("rarity", 0, -height / 2f + 4, width - 12, 3, Theme.QuietText, depth: depth + 1, sprite: "pill");
        var title = Kit.Text("name", "", 0, -height / 2f + 19, Theme.SmallText - 2, width: width - 10, depth: depth + 4);
        title.Part<Label>().Height = 2 * Theme.SmallText - 4;            // a long one takes two lines
        var count = Kit.Text("count", "", width / 2f - 7, height / 2f - 13, Theme.SmallText - 1, pivot: Pivot.Right, depth: depth + 4).Outlined();
        icon.Parts.Add([picture, rarity, title, count]);
        return icon.With(new HitBox(), new ItemDescIcon
        {
            tx = picture.Part<EntryPicture>(),
            nameLabel = title.Part<Label>(),
            countLabel = count.Part<Label>(),
            rareSprite = rarity.Part<Sprite>(),
        });
    }

    /// <summary>
    /// A cell of a list. Its component is given, so that a list can bring a kind of its own: take its widgets from
    /// <see cref="CellParts"/>.
    /// </summary>
    /// <param name="priced">With a button for its price at the foot, and one that opens a case.</param>
    public static SceneObject Cell(Func<CellParts, UIInventoryItem> make, int width = 96, int height = 92, bool priced = false)
    {
        var foot = priced ? 34 : 0;
        var cell = Kit.Box("cell", 0, 0, width, height + foot, Theme.Raised, depth: 1);
        var (top, low) = ((height + foot) / 2f, (foot - height) / 2f);
        var picture = Picture("picture", 0, (top - CountRoom + low + NameRoom) / 2, height - CountRoom - NameRoom);
        var rarity = Kit.Box("rarity", 0, low + 4, width - 10, 3, Theme.QuietText, depth: 2, sprite: "pill");
        var title = Kit.Text("title", "", 0, low + 19, Theme.SmallText - 2, width: width - 6);
        title.Part<Label>().Height = 2 * Theme.SmallText - 4;            // a long one takes two lines
        var count = Kit.Text("count", "", width / 2f - 8, top - 13, Theme.SmallText - 1, pivot: Pivot.Right).Outlined();
        var level = Kit.Text("level", "", -width / 2f + 8, top - 13, Theme.SmallText - 2, Theme.QuietText, Pivot.Left);
        var cost = Kit.Text("cost", "", 26 - width / 2f, top - 13, Theme.SmallText - 1, Theme.Accent, Pivot.Left).Outlined();
        var frame = Kit.Box("checkmark", 0, 0, width, height + foot, Theme.Accent, depth: 6, sprite: "frame");
        var inUse = Kit.Icon("currentmark", "check", 14 - width / 2f, top - 13, 18, 18, Theme.Go, 6);
        cell.Parts.Add([picture, rarity, title, count, cost, level, frame, inUse]);
        foreach (var hidden in (SceneObject[])[level, frame, inUse]) hidden.ActiveSelf = false;
        SceneObject? price = null, open = null;
        if (priced)
        {
            price = PriceButtons.Money("price", 0, -top + 19, width - 12, 30, depth: 2);
            open = Kit.Button("open", "ui_open", 0, -top + 19, width - 12, 30, Theme.Accent, depth: 2);
            open.ActiveSelf = false;
            cell.Parts.Add([price, open]);
        }
        var parts = new CellParts(picture.Part<EntryPicture>(), title.Part<Label>(), count.Part<Label>(), cost.Part<Label>());
        var item = make(parts);
        (item.checkmark, item.currentmark, item.rangLock, item.lockLevel) = (frame, inUse, level, level.Part<Label>());
        (item.rareSprite, item.btn, item.openBtn) = (rarity.Part<Sprite>(), price?.Part<PriceButton>(), open?.Part<Button>());
        return cell.With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(), item);
    }

    /// <summary>What every cell's component must be given, and a place for the price of what is had by number.</summary>
    public readonly record struct CellParts(EntryPicture Picture, Label Title, Label Count, Label Cost);

    /// <summary>A <see cref="CardPrize"/>, face down.</summary>
    public static SceneObject PrizeCard(string name, float x, float y, int width = 130, int height = 180)
    {
        var back = Kit.Box("Back", 0, 0, width, height, Theme.Control, depth: 1);
        var empty = Kit.Icon("lock", "cross", 0, 0, 44, 44, Theme.QuietText, 3);
        var closed = Kit.Text("closed", "?", 0, 0, 60, Theme.Accent, depth: 3);
        empty.ActiveSelf = false;
        back.Parts.Add([empty, closed]);
        var face = Kit.Box("Face", 0, 0, width, height, Theme.Raised, depth: 1);
        face.ActiveSelf = false;
        var frame = Kit.Box("frame", 0, 0, width, height, Theme.QuietText, depth: 4, sprite: "frame");
        var glow = Kit.Box("rarity", 0, 0, width + GlowWidth, height + GlowWidth, Theme.QuietText, depth: 0, sprite: "soft");
        var picture = Picture("picture", 0, 22, width - 20);
        var title = Kit.Text("name", "", 0, -height / 2f + 42, Theme.NormalText, width: width - 14);
        var info = Kit.Text("info", "", 0, -height / 2f + 20, Theme.SmallText - 2, Theme.QuietText, width: width - 14);
        var count = Kit.Text("count", "", width / 2f - 10, height / 2f - 16, Theme.NormalText, pivot: Pivot.Right);
        face.Parts.Add([frame, glow, picture, title, info, count]);
        return Kit.At(name, x, y).With(new HitBox { Size = new(width, height) }, new CardPrize
        {
            back = back, face = face,
            lockSprite = empty.Part<Sprite>(), activeSprite = glow.Part<Sprite>(), ramkaSprite = frame.Part<Sprite>(),
            iconPrize = picture.Part<EntryPicture>(),
            namePrize = title.Part<Label>(), infoPrize = info.Part<Label>(), countPrize = count.Part<Label>(),
        }).Holding(back, face);
    }
}
