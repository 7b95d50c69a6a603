using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The player's own numbers, and at the right the deeds that were rewarded.</summary>
static class OwnPage
{
    const int Left = 40 - EndMenu.Width / 2, ColumnWidth = 340, RowHeight = 36, Top = 96;

    static Theme Theme => Theme.Current;

    public static SceneObject Build(EndBattleMenu menu)
    {
        var badge = Kit.At("badge", Left + 32, 166).With(new Picture { Width = 64, Height = 64, Depth = 3, KeepsAspect = true });
        var nick = Kit.Text("nick", "", Left + 78, 182, Theme.TitleText, pivot: Pivot.Left, width: ColumnWidth - 80);
        var rank = Kit.Text("rank", "", Left + 78, 152, Theme.SmallText, Theme.QuietText, Pivot.Left, 100);
        var rating = Kit.Text("rating", "", Left + ColumnWidth, 152, Theme.SmallText, pivot: Pivot.Right, width: 160);
        var page = Kit.At("own", 0, 0).Holding(badge, nick, rank, rating);
        var row = 0;
        var (kills, deaths, ratio) = (Row("ui_stata_kills"), Row("ui_stata_dead"), Row("ui_statacompet_kd"));
        var (victim, enemy, money) = (Row("ui_end_victim"), Row("ui_end_enemy"), Row("ui_end_money"));
        return page.Holding(Deeds.Build(42, 182, rows: 7)).With(new EndBattlePageStatistic
        {
            menu = menu,
            nickLabel = nick.Part<Label>(), rangLabel = rank.Part<Label>(), ratingLabel = rating.Part<Label>(), rangTex = badge.Part<Picture>(),
            killsLabel = kills, deathLabel = deaths, kdLabel = ratio, victimLabel = victim, enemyLabel = enemy, bucksLabel = money,
        });

        Label Row(string title)
        {
            var y = Top - row++ * RowHeight;
            var value = Kit.Text(title, "", Left + ColumnWidth, y, pivot: Pivot.Right, width: 170);
            page.Parts.Add([Kit.Text($"{title} name", title, Left, y, color: Theme.QuietText, pivot: Pivot.Left, width: 165), value]);
            return value.Part<Label>();
        }
    }
}
