using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The scores: one column where everybody fights for himself, else one for each side.</summary>
static class ScorePanel
{
    public const int Width = 780, Height = 434;

    const int Depth = 20;
    const int ColumnWidth = 372, SingleWidth = Width - 40, Top = Height / 2, HeadHeight = 34;

    static Theme Theme => Theme.Current;

    /// <summary>Over the battle, while Tab is held.</summary>
    /// <param name="covered">What gives way to it meanwhile.</param>
    public static SceneObject Overlay(params SceneObject[] covered)
    {
        var box = Kit.Box("box", 0, 0, Width, Height, Theme.Panel.WithAlpha(0.97f), depth: -10);
        var panel = Build("score", Depth).With(new Panel { Depth = Depth }).Holding(box);
        panel.ActiveSelf = false;
        panel.Part<ScoreBoard>().covered = covered;
        return panel;
    }

    /// <param name="depth">Of the panel that holds it.</param>
    public static SceneObject Build(string name, int depth, bool hasClock = true)
    {
        var rows = new[] { Rows(), Rows(), Rows() };
        var dm = Single("dm", hasClock, "ui_tab_deaths", rows[0], new DmTab { rows = List(), container = rows[0] });
        var survival = Single("survival", hasClock, "ui_tab_deaths", rows[1], new SurvTab { rows = List(), container = rows[1] });
        var royale = Single("royale", hasClock, "ui_tab_place", LongList(rows[2], depth + 1),
            new BRTab { rows = List(), container = rows[2], scroll = rows[2].Part<CenterOnChild>() });
        var team = Team(hasClock);
        return Kit.At(name, 0, 0).Holding(dm, survival, team, royale).With(new ScoreBoard
        {
            dm = dm.Part<Tab>(), survival = survival.Part<Tab>(), team = team.Part<Tab>(), battleRoyale = royale.Part<Tab>(),
        });

        static SceneObject Rows() => Kit.At("rows", 0, Top - 82).With(new CenterOnChild());
        static PlayerRows List() => new(PlayerRow.Build(SingleWidth), PlayerRow.Distance);
    }

    static SceneObject Single(string name, bool hasClock, string number, SceneObject list, Tab tab)
    {
        var tree = Kit.At(name, 0, 0);
        tree.ActiveSelf = false;
        tree.Parts.Add(Titles(hasClock));
        tree.Parts.Add(PlayerRow.Heads(SingleWidth, Top - 58, "ui_tab_kills", number));
        return tree.Holding(list).With(WithTitles(tree, tab));
    }

    /// <summary>A scrolling list for more players than there is room for; it shows whole rows.</summary>
    static SceneObject LongList(SceneObject rows, int depth)
    {
        const int top = Top - 68, height = 11 * PlayerRow.Distance;
        return Kit.View("view", 0, 0, new Rect(-SingleWidth / 2, top - height, SingleWidth, height), new ScrollView { WheelFactor = 2 * PlayerRow.Distance }, depth).Holding(rows);
    }

    /// <summary>The own side stands at the left.</summary>
    static SceneObject Team(bool hasClock)
    {
        const float middle = ColumnWidth / 2f + 8;
        float[] places = [middle, -middle];
        var columns = places.Select(x => Kit.At("rows", x, Top - 128)).ToArray();
        var heads = places.Select(Head).ToArray();
        var tab = Kit.At("teams", 0, 0);
        tab.ActiveSelf = false;
        tab.Parts.Add(Titles(hasClock));
        tab.Parts.Add(heads);
        tab.Parts.Add(columns);
        foreach (var x in places)
            tab.Add(Kit.At("heads", x, 0).Holding(PlayerRow.Heads(ColumnWidth, Top - 104, "ui_tab_kills", "ui_tab_deaths")));
        return tab.With(WithTitles(tab, new TeamTab
        {
            rows = new PlayerRows(PlayerRow.Build(ColumnWidth), PlayerRow.Distance),
            containers = columns,
            _headrows = [.. heads.Select(head => head.Part<TabHead>())],
            colors = [GameTheme.RedTeam, GameTheme.BlueTeam],
        }));
    }

    static SceneObject Head(float x)
    {
        var title = Kit.Text("side", "", 12 - ColumnWidth / 2f, 1, pivot: Pivot.Left, width: ColumnWidth - 90);
        var score = Kit.Text("score", "", ColumnWidth / 2f - 14, 1, Theme.TitleText, pivot: Pivot.Right);
        var head = Kit.Box("head", x, Top - 72, ColumnWidth, HeadHeight, Theme.Control, sprite: "flat");
        return head.With(new TabHead { bg = head.Part<Sprite>(), title = title.Part<Label>(), info = score.Part<Label>() }).Holding(title, score);
    }

    static SceneObject[] Titles(bool hasClock) =>
    [
        Kit.Text("title", "", 20 - Width / 2f, Top - 28, Theme.LargeText, pivot: Pivot.Left, width: 300),
        Kit.Text("map", "", 0, Top - 28, Theme.NormalText, Theme.QuietText, width: 160),
        .. hasClock ? [Kit.Text("time", "", Width / 2f - 20, Top - 28, Theme.LargeText, pivot: Pivot.Right)] : Array.Empty<SceneObject>(),
    ];

    static Tab WithTitles(SceneObject tree, Tab tab)
    {
        (tab.title, tab.mapname, tab.timer) = (tree.Child("title")?.Part<Label>(), tree.Child("map")?.Part<Label>(), tree.Child("time")?.Part<Label>());
        return tab;
    }
}
