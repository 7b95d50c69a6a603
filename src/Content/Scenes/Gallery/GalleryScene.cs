using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Every widget in every state and size, to look at after a change of the theme: <c>./play --scene gallery</c>.</summary>
public static partial class GalleryScene
{
    const int ColumnWidth = 304, ColumnHeight = 480, BarHeight = 46;
    const int Inner = ColumnWidth - 32, Left = -Inner / 2, Right = Inner / 2;      // a column without its margins

    static Theme Theme => Theme.Current;

    /// <summary>Another colour for each thing of a row.</summary>
    static Color RarityOf(int place) => GameTheme.Rarity[place % GameTheme.Rarity.Length].rareColor;

    public static SceneObject Build()
    {
        const int tabWidth = 112;
        (string Title, SceneObject Page)[] pages =
            [("Controls", Controls()), ("Lists", Lists()), ("Text", Texts()), ("Parts", Parts()), ("Windows", Windows())];
        var tabs = new List<SceneObject>();
        foreach (var (place, (title, page)) in pages.Index())
        {
            var x = (place - (pages.Length - 1) / 2f) * tabWidth;
            tabs.Add(Kit.Tab(title, title, "pages", x, 0, tabWidth, 46, on: place == 0).With(new ShownWithToggle { Page = page }));
            page.ActiveSelf = place == 0;
        }
        var screens = new SceneObject("ui")
        {
            Parts = { new TeskUI(), Backdrop(), TopBar(tabs), pages.Select(page => page.Page), Dialogs.Message(), Dialogs.Find() },
        };
        return new SceneObject("gallery") { Parts = { screens.Localized() } };
    }

    static SceneObject Backdrop() => new("backdrop")
    {
        Parts =
        {
            new Panel { Depth = -10 },
            new SceneObject("sky") { Parts = { new Picture { Texture = Sky() }, new Anchor { FillsWidth = true, FillsHeight = true } } },
        },
    };

    static Texture Sky()
    {
        Color low = Color.Hex(0x3E5670), high = Color.Hex(0x8DB4DA);
        var rows = Enumerable.Range(0, 64).Select(row => (Color32)Color.Lerp(low, high, row / 63f));
        return new Texture(1, 64, [.. rows]) { Name = "sky", Smooth = true };
    }

    static SceneObject TopBar(IEnumerable<SceneObject> tabs) => new("head")
    {
        Parts =
        {
            Kit.Cover("bar", Theme.Panel, Pivot.Top, BarHeight),
            Kit.At("tabs", Pivot.Top, 0, -BarHeight / 2, tabs),
            Kit.At("name", Pivot.TopLeft, 22, -BarHeight / 2,
                Kit.Text("text", "VANTOR", 0, 0, Theme.TitleText, Theme.Accent, Pivot.Left)),
            Kit.At("money", Pivot.TopRight, -78, -BarHeight / 2,
                Kit.Box("box", 0, 0, 120, 32, Theme.Raised, depth: 1),
                Kit.Icon("coin", "circle", -42, 1, 18, 18, Theme.Accent),
                Kit.Text("sum", "12 450", 48, 1, pivot: Pivot.Right)),
        },
    };

    /// <summary>Three columns: at the left, in the middle and at the right of any window.</summary>
    static SceneObject Page(string name, SceneObject left, SceneObject middle, SceneObject right) => new(name)
    {
        Parts =
        {
            Kit.At("left", Pivot.Left, ColumnWidth / 2 + 22, -BarHeight / 2, left),
            Kit.At("middle", Pivot.Center, 0, -BarHeight / 2, middle),
            Kit.At("right", Pivot.Right, -ColumnWidth / 2 - 22, -BarHeight / 2, right),
        },
    };

    static SceneObject Column(string title) => Kit.TitledBox(title, title, 0, 0, ColumnWidth, ColumnHeight);
}
