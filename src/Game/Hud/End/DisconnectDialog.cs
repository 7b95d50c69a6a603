using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The link to the battle has broken: says so while it is being mended, and what the battle brought if it can't be.</summary>
public class DisconnectDialog : Component
{
    public static void ShowReconnect() => Zolt.GPS?.printMessage(Localize.BCS_endGame_lostConnection, Color.White);

    public static void ShowScore(EndGameStats stats, int endGameTime, string endGameCapture) =>
        EndBattleMenu.ShowScore(stats, endGameTime, endGameCapture);
}
