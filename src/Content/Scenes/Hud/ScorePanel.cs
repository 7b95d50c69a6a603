using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The scores: one column where everybody fights for himself, else one for each side.</summary>
static class ScorePanel
{
    public const int Width = 780, Height = 434;

    const int ColumnWidth = 372, SingleWidth = 560, Top = Height / 2, HeadHeight = 34;

    static Theme Theme => Theme.Current;

    /// <summary>Over the battle, while Tab is held.</summary>
    /// <param name="covered">What gives way to it meanwhile.</param>
    public static SceneObject Overlay(params SceneObject[] covered)
    {
        var box = Kit.Box("box", 0, 0, Width, Height, Theme.Panel.WithAlpha(0.94f), depth: -10);
        var panel = Build("score").With(new Panel { Depth = 20 }).Holding(box);
        panel.ActiveSelf = false;
        panel.Part<ScoreBoard>().covered = covered;
        return panel;
    }

    public static SceneObject Build(string name, bool hasClock = true)
    {
        var (dm, survival, team) = (Single<DmTab>("dm", hasClock), Single<SurvTab>("survival", hasClock), Team(hasClock));
        var board = new ScoreBoard { dm = dm.Part<DmTab>(), survival = survival.Part<SurvTab>(), team = team.Part<TeamTab>() };
        return Kit.At(name, 0, 0).With(board).Holding(dm, survival, team);
    }

    static SceneObject Single<T>(string name, bool hasClock) where T : DmTab
    {
        var rows = Kit.At("rows", 0, Top - 82);
        var tab = Kit.At(name, 0, 0);
        tab.ActiveSelf = false;
        tab.Parts.Add(Titles(hasClock));
        tab.Parts.Add(PlayerRow.Heads(SingleWidth, Top - 58, "ui_tab_kills", "ui_tab_deaths"));
        tab.Add(rows);
        return tab.With(WithTitles(tab, Make()));

        DmTab Make()
        {
            var list = new PlayerRows(PlayerRow.Build(SingleWidth), PlayerRow.Distance);
            return typeof(T) == typeof(SurvTab) ? new SurvTab { rows = list, container = rows } : new DmTab { rows = list, container = rows };
        }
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
