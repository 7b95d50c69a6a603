using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A mission in which so many monsters are to fall before the time is up; those of all players count.</summary>
public class MissionKillMonstersInTime : MissionBase
{
    readonly MonsterCount killed = new(Setting(0));
    readonly MissionClock clock = new(Setting(1));
    readonly MonsterRefill monsters = new();

    protected override bool HasPanel => true;

    [Hears(Messages.MonsterKilled)]
    void KilledMonster()
    {
        if (IsOn) killed.Add();
    }

    public override void InternalUpdate()
    {
        if (!IsOn) return;
        killed.Show(hud);
        clock.Show(hud);
        if (clock.IsOver) End(win: false);
        if (killed.IsReached) End(win: true);
    }

    public override void Lead()
    {
        if (IsOn) monsters.Look(battle);
    }

    public override void GoOn() => clock.Restart();
}
