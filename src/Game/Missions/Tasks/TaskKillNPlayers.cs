using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Defeat so many players; with a weapon, a family of weapons or explosions, or by headshots only, where the task says so.</summary>
public class TaskKillNPlayers : TaskBase
{
    const int Any = -1;

    int playersKilled;

    int weaponId => Setting(1, Any);
    int weaponGroup => taskDesc.config.ElementAtOrDefault(1) is string { Length: > 1 } family ? TryConvert.ToInt32(family[1..]) : Any;
    bool headshot => Setting(2) == 1;

    [Hears(Messages.VictimKilled)]
    void PlayerDeadByMe(object[] what)
    {
        if (what is not [_, short weapon, bool hitHead] || headshot && !hitHead) return;
        if (weaponId != Any && weapon != weaponId || weaponGroup != Any && InventoryScript.FamilyOf(weapon) != weaponGroup) return;
        playersKilled++;
    }

    /// <summary>Shows the count, except where all players are friends.</summary>
    protected override void OnUpdate()
    {
        if (Played is { rules.Mode: not GameMode.cooperative } battle) battle.hud?.tasks.Count(taskDesc, playersKilled);
    }

    [Hears(Messages.BattleEnded)]
    void EndGame()
    {
        Advance(playersKilled);
        playersKilled = 0;
        TaskBox.Report(taskDesc);
    }
}
