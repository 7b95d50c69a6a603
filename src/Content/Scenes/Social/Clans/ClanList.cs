using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A list of clans with a heading over its columns: for those who look for one, and for the best.</summary>
static class ClanList
{
    public const int RowHeight = 44, HeadHeight = 22;

    const int Tag = 250, Players = 150, Rating = 16;         // the columns' ends, from the right

    static Theme Theme => Theme.Current;

    /// <param name="rows">So many are seen at once.</param>
    /// <param name="tab">Makes the list's component.</param>
    public static SceneObject Build<T>(string name, float y, int width, int rows, Func<RowList, Template, SceneObject, T> tab) where T : ClansListTab
    {
        var height = rows * RowHeight;
        var list = Kit.List("list", Page.ListBar / 2, 0, width + Page.ListBar, height, RowHeight, emptyText: "ui_clans_none");
        var loading = Spinner.Sign();
        var head = Kit.At("head", 0, (height + HeadHeight) / 2f).Holding(
            Heading("ui_clan_name", 16 - width / 2f, Pivot.Left), Heading("ui_clan_tag", width / 2f - Tag, Pivot.Center),
            Heading("ui_clan_players", width / 2f - Players, Pivot.Center), Heading("ui_clan_rating", width / 2f - Rating, Pivot.Right));
        return Kit.At(name, 0, y).Holding(head, list, loading).With(tab(list.Part<RowList>(), new Template(Row(width)), loading));

        static SceneObject Heading(string text, float x, Pivot side) => Kit.Text(text, text, x, 0, Theme.SmallText - 1, Theme.QuietText, side);
    }

    static SceneObject Row(int width)
    {
        const int height = RowHeight - 4;
        var row = Kit.Box("clan", 0, 0, width, height, Theme.Raised, depth: 1, sprite: "flat");
        var own = Kit.Box("own", -width / 2f, 0, 5, height, Theme.Accent, Pivot.Left, 2, "mark");
        own.ActiveSelf = false;
        var title = Kit.Text("title", "", 16 - width / 2f, 0, pivot: Pivot.Left, width: width - Tag - 60);
        var tag = Kit.Text("tag", "", width / 2f - Tag, 0, Theme.SmallText, Theme.Accent);
        var players = Kit.Text("players", "", width / 2f - Players, 0, Theme.SmallText);
        var rating = Kit.Text("rating", "", width / 2f - Rating, 0, pivot: Pivot.Right);
        return row.Holding(own, title, tag, players, rating).With(new HitBox(), new Button { Style = Theme.QuietButton(Theme.Raised) }, new ClickSound(), new ClanItem
        {
            titleLabel = title.Part<Label>(), tagLabel = tag.Part<Label>(), playersLabel = players.Part<Label>(), ratingLabel = rating.Part<Label>(), own = own,
        });
    }
}
