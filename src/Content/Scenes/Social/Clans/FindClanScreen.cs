using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"findclan_menu": the clans that one could join, and the way to found one.</summary>
static class FindClanScreen
{
    const int Width = 680, Inner = Width - 40, Top = Page.Height / 2;
    const int LineHeight = 40, FoundHeight = 50;

    static Theme Theme => Theme.Current;

    public static SceneObject Build()
    {
        const int search = 270, filter = 230;
        var input = Kit.Input("search", "ui_clan_search", (search - Inner) / 2f, Top - 36, search, LineHeight);
        input.Part<TextInput>().Limit = ClanInfo.LongestName;
        var find = Kit.Button("find", "ui_find", search + 8 + 45 - Inner / 2f, Top - 36, 90, LineHeight);
        var type = Selector.Build("type", (Inner - filter) / 2f, Top - 36, filter, LineHeight);
        var found = Kit.Button("found", "ui_clan_found", 0, 40 - Top, 300, FoundHeight, Theme.Go);
        const int below = 74, rows = 8;
        var list = ClanList.Build("clans", below + rows * ClanList.RowHeight / 2 - Top, Inner, rows,
            static (list, row, loading) => new ClansListTab { list = list, itemPrefab = row, loadingGO = loading });
        var menu = new FindClanMenu
        {
            findInput = input.Part<TextInput>(), findButton = find.Part<Button>(), createClanButton = found.Part<Button>(),
            typeFilter = type.Part<LRButton>(), clansTab = list.Part<ClansListTab>(),
        };
        return Page.Build(FindClanMenu.PageName, Kit.Box("box", 0, -Page.BarHeight / 2, Width, Page.Height).Holding(input, find, type, list, found)).With(menu);
    }
}
