using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The end of a round that another one follows: a word with the countdown, the rating, and what it brought.</summary>
static class RoundEnd
{
    const int Width = 440, Inner = Width - 64, Step = 34, ButtonHeight = 48;

    static Theme Theme => Theme.Current;

    public static SceneObject Word()
    {
        var title = Kit.Text("caption", "", 0, 56, Theme.TitleText, Theme.Accent, width: Inner);
        var seconds = Kit.Text("seconds", "", Inner / 2, 0, Theme.LargeText, pivot: Pivot.Right);
        var waiting = Kit.At("waiting", 0, 10).Holding(Kit.Text("next map", "ui_round_next", -Inner / 2, 0, pivot: Pivot.Left, width: Inner - 60), seconds);
        var timer = new SecondsTimer { label = seconds.Part<Label>() };
        var menu = new EndRoundMenu { title = title.Part<Label>(), timer = timer, waiting = waiting.With(timer) };
        return Frame("EndRoundPVP", 210).With(menu).Holding(title, waiting, Next(-56, menu, nameof(EndRoundMenu.onContionue)));
    }

    public static SceneObject Rated()
    {
        var badge = Kit.At("rank", 0, 110).With(new Picture { Width = 80, Height = 80, KeepsAspect = true });
        var rank = Kit.Text("league", "", 0, 54, Theme.LargeText, width: Inner);
        var rating = Kit.Text("rating", "", 0, 28, Theme.SmallText, Theme.QuietText, width: Inner);
        var (kills, deaths, ratio) = (Fact("ui_stata_kills", -10), Fact("ui_stata_dead", -10 - Step), Fact("ui_statacompet_kd", -10 - 2 * Step));
        var menu = new EndRoundCompetitiveDialog
        {
            rankTex = badge.Part<Picture>(), rankLabel = rank.Part<Label>(), ratingLabel = rating.Part<Label>(),
            killsLabel = ValueOf(kills), deathsLabel = ValueOf(deaths), kDLabel = ValueOf(ratio),
        };
        return Frame("konec_raunda_COMPETITIVE", 340).With(menu)
            .Holding(badge, rank, rating, kills, deaths, ratio, Next(-130, menu, nameof(EndRoundCompetitiveDialog.exitDialog)));
    }

    public static SceneObject Result()
    {
        const int width = 740, left = 32 - width / 2;
        var title = Kit.Text("caption", "", 0, 176, Theme.TitleText, Theme.Accent, width: width - 64);
        var gained = Kit.Text("gained", "", left + Inner / 2, 116, Theme.HugeText, Theme.Accent);
        var level = Kit.Text("level", "", left, 68, pivot: Pivot.Left, width: Inner - 100);
        var value = Kit.Text("value", "", left + Inner, 68, Theme.SmallText, Theme.QuietText, Pivot.Right, 96);
        var bar = Kit.Bar("bar", left + Inner / 2, 46, Inner, 14);
        var (kills, time, money) = (Fact("ui_stata_kills", 0), Fact("ui_round_time", -Step), Fact("ui_end_money", -2 * Step));
        var facts = Kit.At("facts", left + Inner / 2, 8).Holding(kills, time, money);
        var twice = Kit.Button("twice", "ui_round_double", 0, -116, 300, 44, Theme.Accent);
        var menu = new EndRoundNewDialog
        {
            TitleLable = title.Part<Label>(), gained = gained.Part<Label>(), value = value.Part<Label>(), slider = bar.Part<ProgressBar>(),
            yourLevelLabel = level.Part<Label>(), fragLabel = ValueOf(kills), timeLabel = ValueOf(time), moneyLabel = ValueOf(money), x2 = twice.Part<Button>(),
        };
        menu.x2.Clicked.Add(menu, nameof(EndRoundNewDialog.exitDoubled));
        var frame = Frame("konec_raunda_NEW", 430, width);
        return frame.With(menu).Holding(title, gained, level, value, bar, facts, Deeds.Build(left + Inner + 48, 130, rows: 4), twice,
            Next(-172, menu, nameof(EndRoundNewDialog.exitDialog)));
    }

    /// <summary>The frame of these windows. Escape doesn't close it, since that would lead nowhere.</summary>
    static SceneObject Frame(string name, int height, int width = Width)
    {
        var frame = Dialogs.Frame(name, "", width, height);
        frame.Part<ModalChild>().closeOnEsc = false;
        return frame;
    }

    static SceneObject Fact(string title, float y) => Rows.Fact(title, 0, y, Inner);

    static Label ValueOf(SceneObject fact) => fact.Children[^1].Part<Label>();

    static SceneObject Next(float y, Component menu, string method) =>
        Kit.Button("next", "ui_continue", 0, y, 300, ButtonHeight, Theme.Go, new Callback(menu, method)).With(new Shortcut());
}
