using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"EndRoundPVP": a round is over. Where nobody has won, the next map comes by itself.</summary>
public class EndRoundMenu : Component
{
    const string Name = "EndRoundPVP";

    EndGameStats stats;
    int time;
    string capture = "";

    public required Label title;
    public required SecondsTimer timer;

    /// <summary>Shown while it counts down.</summary>
    public required SceneObject waiting;

    public static void ShowScore(EndGameStats stats, int endGameTime, string endGameCapture) =>
        TeskUI.FindAndOpenDialog<EndRoundMenu>(Name)?.EndRound(stats, endGameTime, endGameCapture);

    void EndRound(EndGameStats result, int endGameTime, string endGameCapture)
    {
        (stats, time, capture) = (result, endGameTime, endGameCapture);
        title.Text = capture;
        var goesOn = stats.endGameType is not (EndGameType.win or EndGameType.lose) && stats.gameType != GameType.dominating;
        waiting.ActiveSelf = goesOn;
        if (!goesOn) return;
        timer.timersecond = Zolt.GPS?.SecondsToStartNewRound ?? 0;
        timer.label.Text = $"{timer.timersecond}";
        Call(nameof(AutoStart), timer.timersecond);
    }

    void AutoStart() => Zolt.OH?.AutoNextMap();

    /// <summary>Leads to the result. A battle among friends changes no rating, so its page shows none.</summary>
    public void onContionue()
    {
        CancelCall(nameof(AutoStart));
        Object.ActiveSelf = false;
        if (Zolt.OH is { tempMap.privateRoom: true }) EndRoundNewDialog.Open(stats, time, capture);
        else EndRoundCompetitiveDialog.Open(stats, time, capture);
    }
}
