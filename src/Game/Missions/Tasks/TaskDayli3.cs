using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The three parts of a daily task, each of which counts kills of its own sort.</summary>
public class TaskDayli3 : TaskBase
{
    readonly int[] gained = new int[3];

    [Hears(Messages.VictimKilled)]
    void PlayerDeadByMe(object[] what)
    {
        if (what is not [_, short weapon, bool headshot]) return;
        foreach (var (place, part) in taskDesc.subtasks.Index())
            if (Counts(part, weapon, headshot && weapon >= 0)) gained[place]++;
    }

    static bool Counts(SubTaskDesc part, short weapon, bool headshot) => part.type switch
    {
        SubTaskType.kill => true,
        SubTaskType.killBy => InventoryScript.FamilyOf(weapon) == part.kind,
        SubTaskType.killHead => headshot,
        SubTaskType.killHeadBy => headshot && InventoryScript.FamilyOf(weapon) == part.kind,
        SubTaskType.killGren => weapon == (short)WeaponType.Grenade,
        _ => false,
    };

    [Hears(Messages.BattleEnded)]
    void EndGame()
    {
        for (var part = 0; part < gained.Length; part++) Advance(gained[part], part);
        Array.Clear(gained);
        TaskBox.Report(taskDesc);
    }
}
