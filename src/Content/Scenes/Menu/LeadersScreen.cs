using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"leaders_menu": the boards of the season, of each league and of all time, and the best clans.</summary>
static class LeadersScreen
{
    const int Width = 700, Inner = Width - 40, RowHeight = 44, SeenRows = 9;

    static readonly (string Mode, string Text)[] boards =
        [("season", "ui_board_season"), ("l0", "ui_board_silver"), ("l1", "ui_board_gold"), ("l2", "ui_board_diamond"), ("xp", "ui_board_all"), (Top10Tab.ClansMode, "ui_board_clans")];

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const float top = Page.Height / 2f;
        var tabs = Kit.At("tabs", -Inner / 2f, top - 28).With(new WordTabRow());
        foreach (var (mode, text) in boards) tabs.Add(WordTab.Build(mode, text, "boards"));
        foreach (var tab in tabs.Children.Where(tab => tab.Name[0] == 'l'))
            tab.Add(Kit.At(WordTabRow.SignName, 0, 0).With(new Picture { Width = 22, Height = 22, Depth = 2, KeepsAspect = true }));
        var list = Kit.List("list", Page.ListBar / 2, -12, Inner + Page.ListBar, SeenRows * RowHeight, RowHeight, emptyText: "ui_board_empty");
        var reset = Rows.Countdown("reset", Inner / 2f, 20 - top, Theme.SmallText, Pivot.Right, "ui_board_reset");
        var clans = ClanList.Build("clans", -30, Inner, SeenRows,
            static (list, row, loading) => new TopClansTab { list = list, itemPrefab = row, loadingGO = loading });
        clans.ActiveSelf = false;
        var loading = Spinner.Sign();
        var menu = new Top10Tab
        {
            toggle = [.. tabs.Children.Select(tab => tab.Part<Toggle>())],
            leagues = [.. tabs.AllBelow<Picture>(inactiveToo: true)],
            modes = [.. boards.Select(board => board.Mode)],
            list = list.Part<RowList>(), loadingGO = loading, clans = clans,
            itemPrefab = new Template(Rows.Person(Inner, RowHeight - 4)),
            reset = reset.Part<Countdown>(),
        };
        return Page.Build(Top10Tab.PageName, Kit.Box("box", 0, -Page.BarHeight / 2, Width, Page.Height).Holding(tabs, list, clans, loading, reset)).With(menu);
    }
}
