using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A mission in which players find the way out.</summary>
public class MissionReachTheExit : MissionBase
{
    readonly MonsterRefill monsters = new(Setting(0));

    public override void Lead()
    {
        if (IsOn) monsters.Look(battle);
    }

    [Hears(Messages.ExitReached)]
    void TriggerExitReached()
    {
        if (battle.ps is { dead: false }) End(win: true);
    }

    /// <summary>The place to begin that is farthest from the exit.</summary>
    public override Vector3 respawnPlace() =>
        Scenes.First<MissionExit>() is { } exit ? ByDistance(exit.Transform.Position).LastOrDefault(Nowhere) : base.respawnPlace();

    /// <summary>The place to begin that is nearest to where the player fell, so that he keeps the way that he has come.</summary>
    public override Vector3 PlaceToGoOn(Vector3 from) => ByDistance(from).FirstOrDefault(Nowhere);

    IEnumerable<Vector3> ByDistance(Vector3 from) => Places().Select(static place => place.Transform.Position).OrderBy(place => Vector3.Distance(place, from));
}
