using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"konec_raunda_COMPETITIVE": what a round did to the player's rating.</summary>
public class EndRoundCompetitiveDialog : Component
{
    const string Name = "konec_raunda_COMPETITIVE";

    EndGameStats stats;
    int time;
    string capture = "";

    public required Picture rankTex;
    public required Label rankLabel, ratingLabel, killsLabel, deathsLabel, kDLabel;

    public static void Open(EndGameStats stats, int endGameTime, string endGameCapture) =>
        TeskUI.FindAndOpenDialog<EndRoundCompetitiveDialog>(Name)?.Show(stats, endGameTime, endGameCapture);

    void Show(EndGameStats result, int endGameTime, string endGameCapture)
    {
        (stats, time, capture) = (result, endGameTime, endGameCapture);
        rankTex.Texture = Zolt.RM.ligaTexForRating(stats.newRating);
        rankLabel.Text = Zolt.GPS?.ligaTextForRating(stats.newRating);
        ratingLabel.Text = EndBattlePageStatistic.Rating(stats);
        killsLabel.Text = $"{stats.Victims}";
        deathsLabel.Text = $"{stats.deadTimes}";
        kDLabel.Text = EndBattlePageStatistic.KillsToDeaths(stats);
    }

    public void exitDialog()
    {
        Object.ActiveSelf = false;
        EndRoundNewDialog.Open(stats, time, capture);
    }
}
