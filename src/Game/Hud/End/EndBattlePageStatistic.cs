using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The player's own numbers: whom he beat most, who beat him most, what it did to his rating.</summary>
public class EndBattlePageStatistic : Component
{
    public required EndBattleMenu menu;
    public required Label nickLabel, killsLabel, deathLabel, kdLabel, victimLabel, enemyLabel, bucksLabel, rangLabel, ratingLabel;
    public required Picture rangTex;

    protected override void OnEnable()
    {
        var stats = menu.endGameStats;
        nickLabel.Text = Markup.Strip(Zolt.GPS?.playerName ?? "");
        killsLabel.Text = $"{stats.Victims}";
        deathLabel.Text = $"{stats.deadTimes}";
        kdLabel.Text = KillsToDeaths(stats);
        bucksLabel.Text = $"+{stats.deltaMoney}";
        var rivals = Zolt.BCS?.deadTab;
        victimLabel.Text = Name(rivals?.victimName);
        enemyLabel.Text = Name(rivals?.enemyName);
        ratingLabel.Text = Rating(stats);
        rangTex.Texture = Zolt.RM.ligaTexForRating(stats.newRating);
        rangLabel.Text = Zolt.GPS?.ligaTextForRating(stats.newRating);
    }

    static string Name(string? name) => string.IsNullOrEmpty(name) ? "-" : name;

    public static string KillsToDeaths(EndGameStats stats) =>
        (stats.deadTimes >= 1 ? (float)stats.Victims / stats.deadTimes : 0).ToString("0.00");

    public static string Rating(EndGameStats stats) =>
        $"{Localize.T("ui_playerRating")} {stats.newRating} ({(stats.deltaRating >= 1 ? "+" : "")}{stats.deltaRating})";
}
