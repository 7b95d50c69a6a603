using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the game still does once its player has closed it.</summary>
public sealed class Departure
{
    /// <summary>Seconds; then the server is given up.</summary>
    const float Patience = 3;

    readonly BattleControllerScript? battle = Zolt.BCS;
    readonly float end = Time.Real + Patience;

    /// <summary>Leaves a battle as its menu does: it is paid, and costs the same.</summary>
    public Departure()
    {
        if (battle is { ps: not null }) battle.ExitToMainMenu();
    }

    /// <summary>Nothing is left to be done: the server has heard of the battle.</summary>
    public bool IsOver => battle is null or { ps: null } or { StatsSent: true } || Time.Real >= end;
}
