using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>"profile_menu" and "other_profile_menu": who a player is at the left, his battles at the right, his figure between them.</summary>
static class ProfileScreen
{
    const int Width = 300, Inner = Width - 40, Top = Page.Height / 2, Step = 34;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(bool own)
    {
        const int badgeSide = 64;
        var nick = Kit.Text("nick", "", -Inner / 2f, Top - 34, Theme.TitleText, pivot: Pivot.Left, width: Inner);
        var badge = Kit.At("league", (badgeSide - Inner) / 2f, Top - 92).With(new Picture { Width = badgeSide, Height = badgeSide, KeepsAspect = true });
        var rank = Kit.Text("rank", "", badgeSide + 12 - Inner / 2f, Top - 82, Theme.NormalText, pivot: Pivot.Left, width: Inner - badgeSide - 12);
        var level = Kit.Text("level", "", badgeSide + 12 - Inner / 2f, Top - 106, Theme.SmallText, Theme.QuietText, Pivot.Left);
        var progress = Rows.Quantity("experience", "BCS_exp", 0, Top - 158, Inner);
        SceneObject clan = Line("ui_profileclan", 204), id = Line("ui_profileid", 204 + Step), playTime = Line("ui_profile_played", 204 + 2 * Step);
        SceneObject kills = Line("ui_stata_kills", 40), deaths = Line("ui_stata_dead", 40 + Step);
        var ratio = Rows.Quantity("ratio", "ui_statacompet_kd", 0, Top - 126, Inner);
        SceneObject battles = Line("ui_statacompet_battles", 186), wins = Line("ui_statacompet_wins", 186 + Step), lost = Line("ui_profilelosing", 186 + 2 * Step);
        var share = Rows.Quantity("share", "ui_statacompet_percentwins", 0, Top - 306, Inner, Theme.Go);
        var stage = Page.Stage(Width, Width);
        var loading = Spinner.Sign();
        var menu = new ProfileMenu
        {
            IsLocalStatistic = own,
            stage = stage.GetBelow<StageRoom>()!, rangIcon = badge.Part<Picture>(), loadingGO = loading,
            nickLabel = nick.Part<Label>(), rangLabel = rank.Part<Label>(), lvlLabel = level.Part<Label>(),
            clanLabel = Value(clan), playtimeLabel = Value(playTime), idLabel = Value(id),
            killsLabel = Value(kills), deathsLabel = Value(deaths), battlesLabel = Value(battles), winsLabel = Value(wins), losesLabel = Value(lost),
            level = progress.Part<NamedBar>(), killsPerDeath = ratio.Part<NamedBar>(), winShare = share.Part<NamedBar>(),
        };
        SceneObject person = Kit.At("person", 0, 0).Holding(badge, rank, level, progress, clan, id, playTime);
        SceneObject record = Kit.At("record", 0, 0).Holding(kills, deaths, ratio, battles, wins, lost, share);
        menu.facts = [person, record];
        var career = Kit.Button("career", "ui_career", 0, 44 - Top, Inner, 52, Theme.Go, new Callback(menu, nameof(ProfileMenu.onCareerClick)));
        career.ActiveSelf = own;
        return Page.Build(own ? ProfileMenu.OwnPage : ProfileMenu.OtherPage, stage, loading,
            Page.Side("who", Pivot.Left, Width, nick, person),
            Page.Side("battles", Pivot.Right, Width, record, career)).With(menu);
    }

    /// <param name="below">The panel's upper edge.</param>
    static SceneObject Line(string title, int below) => Rows.Fact(title, 0, Top - below, Inner);

    static Label Value(SceneObject line) => line.Children[^1].Part<Label>();
}
