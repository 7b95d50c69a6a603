using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

public static partial class GalleryScene
{
    static SceneObject Lists() => Page("lists", Players(), Shop(), Friends());

    static SceneObject Players()
    {
        var box = Column("Players");
        box.Add(Kit.Text("count", "1 000", Right, 216, Theme.SmallText, Theme.QuietText, Pivot.Right));
        var list = Kit.List("list", 0, -18, Inner, 410, 41);
        list.Add(new GalleryRows { List = list.Get<RowList>() });
        box.Add(list);
        return box;
    }

    static SceneObject Shop()
    {
        var box = Column("Shop");
        var list = Kit.List("list", 0, -18, Inner, 410, 140, columns: 2);
        if (list.Child("view/rows") is { } rows)
        {
            for (var i = 0; i < 9; i++) rows.Add(Item(i));
            rows.Part<Grid>().Reposition();
        }
        if (list.Child("empty") is { } empty) empty.ActiveSelf = false;
        box.Add(list);
        return box;
    }

    static SceneObject Item(int place)
    {
        var color = RarityOf(place);
        string[] pictures = ["plus", "ring", "check", "cross", "circle"];
        var card = Kit.Box("item " + place, 0, 0, 122, 132, Theme.Raised, depth: 1);
        card.Add(Kit.Box("rarity", 0, 62, 110, 4, color, depth: 2, sprite: "pill"));
        card.Add(Kit.Icon("picture", pictures[place % pictures.Length], 0, 26, 48, 48, color, 2));
        card.Add(Kit.Text("name", "Item " + (place + 1), 0, -14, Theme.SmallText, width: 110));
        card.Add(Kit.Button("buy", $"{(place + 1) * 150}", 0, -42, 102, 32, place == 3 ? Theme.Accent : Theme.Control, depth: 2));
        return card;
    }

    static SceneObject Friends()
    {
        var box = Column("Friends");
        var list = Kit.List("list", 0, 62, Inner, 246, 41, emptyText: "Nobody is online.");
        list.Add(new GalleryRows { List = list.Get<RowList>(), Count = 0 });
        box.Add(list);
        box.Add(Kit.Text("pages title", "A row of cards", Left, -92, Theme.SmallText, Theme.QuietText, Pivot.Left));
        box.Add(Strip());
        return box;
    }

    /// <summary>Scrolls sideways, with soft edges.</summary>
    static SceneObject Strip()
    {
        var bar = Kit.ScrollBar("bar", 0, -50, Inner, 8);
        var cards = Kit.At("cards", 0, 0);
        cards.Add(new Grid { CellWidth = 116 });
        for (var day = 1; day <= 8; day++)
            cards.Add(Kit.Choice($"card {day}", $"Day {day}", $"{day * 50} coins", "day", 0, 0, 108, 60, on: day == 2));
        cards.Part<Grid>().Reposition();
        var scroll = new ScrollView { Horizontal = true, Vertical = false, HorizontalBar = bar.Get<ScrollBar>() };
        var view = Kit.View("view", 0, 0, new Rect(-148, -34, 296, 68), scroll);
        view.Part<Panel>().SoftEdge = new Vector2(12, 0);
        view.Add(cards);
        var strip = Kit.At("strip", 0, -146);
        strip.Parts.Add([view, bar]);
        return strip;
    }
}
