using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The left panel of a page that sells: a column of tabs with pictures, and beside them the cells of the chosen one.</summary>
sealed record Shelf(SceneObject Panel, CellList List, Label Heading, Grid Grid, Toggle[] Tabs)
{
    public const int Width = 360;

    const int TabWidth = 48, TabHeight = 50, Pad = 8, Columns = 3, HeadingHeight = 34, CellHeight = 108;

    static Theme Theme => Theme.Current;

    /// <summary>The page itself lights the first tab, and fills the list when one is lit.</summary>
    /// <param name="tabs">What each shows, and the key of its name.</param>
    /// <param name="make">Makes the component of a cell.</param>
    public static Shelf Build(string group, (SceneObject Face, string Hint)[] tabs, Func<Entries.CellParts, UIInventoryItem> make)
    {
        const int listHeight = Page.Height - HeadingHeight - 2 * Pad;
        var hasTabs = tabs.Length > 0;
        var listWidth = ListWidth(hasTabs);
        var left = hasTabs ? Width / 2f - Pad - listWidth : (Page.ListBar - listWidth) / 2f;
        var grid = new Grid { CellHeight = TabHeight, Arrangement = Arrangement.Columns };
        var column = Kit.At("tabs", -Width / 2f + Pad + TabWidth / 2f, Page.Height / 2f - Pad - TabHeight / 2f).With(grid);
        var buttons = tabs.Select((tab, number) => Tab($"tab {number}", tab.Face, tab.Hint, group)).ToArray();
        column.Parts.Add(buttons);
        var heading = Kit.Text("heading", "", left + 2, Page.Height / 2f - Pad - HeadingHeight / 2f, Theme.LargeText, pivot: Pivot.Left, width: listWidth - Pad);
        var list = Kit.List("list", left + listWidth / 2f, -HeadingHeight / 2f, listWidth, listHeight, CellHeight + 6, Columns);
        var cells = new CellList { rows = list.Part<RowList>(), cell = new Template(Entries.Cell(make, CellWidth(hasTabs), CellHeight)) };
        return new(Page.Side("shelf", Pivot.Left, Width, column, heading, list.With(cells)), cells, heading.Part<Label>(), grid, [.. buttons.Select(tab => tab.Part<Toggle>())]);
    }

    static int ListWidth(bool hasTabs) => hasTabs ? Width - 3 * Pad - TabWidth : Width - 5 * Pad + Page.ListBar;
    public static int CellWidth(bool hasTabs) => (ListWidth(hasTabs) - Page.ListBar) / Columns - 6;

    static SceneObject Tab(string name, SceneObject face, string hint, string group)
    {
        var mark = Kit.Box("mark", -TabWidth / 2f, 0, 4, TabHeight - 6, Theme.Accent, Pivot.Left, 3, "mark");
        return Kit.Box(name, 0, 0, TabWidth, TabHeight - 4, Theme.Raised, sprite: "flat").Holding(face, mark).With(new HitBox(), new Button(), new Toggle
        {
            Mark = mark, Group = group,
            LitStyle = Theme.QuietButton(Theme.Control), UnlitStyle = Theme.QuietButton(Theme.Sunk),
        }, new ClickSound(), new Hint { Text = hint });
    }

    /// <summary>A drawn shape of those that come with the program.</summary>
    public static SceneObject Shape(string name) => Kit.At("face", 0, 0).With(new Picture
    {
        Texture = Assets.Load<Texture>(GameContent.Shapes + name), Width = TabWidth - 8, Height = TabWidth - 16, Depth = 2, KeepsAspect = true, Color = Theme.QuietText,
    });

    public static SceneObject Icon(string file)
    {
        var face = Entries.Picture("face", 0, 0, TabWidth - 10, 2);
        face.Part<EntryPicture>().file = file;
        return face;
    }

    public static SceneObject Word(string text) => Kit.Text("face", text, 0, 0, Theme.SmallText, width: TabWidth - 6);
}
