using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the player reads after a battle.</summary>
public class EndBattleMenu : Component
{
    public static void ShowScore(EndGameStats stats, int endGameTime, string endGameCapture)
    {
        if (TeskUI.instance is null) return;
        TeskUI.MessageBox($"{endGameCapture}\n\n{Localize.BCS_exp}: +{stats.deltaExp}", static () => Zolt.BCS?.ExitGame());
    }
}
