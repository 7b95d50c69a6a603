using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A monster that is gone when it has been hurt enough, and stands beside somebody else.</summary>
public class GhostScript : MonsterScript
{
    /// <summary>Health that it loses from leap to leap, and how far from somebody it lands.</summary>
    public float damageToTeleport = 40, teleportDistance = 5;

    /// <summary>The part of it that bobs up and down, by so much.</summary>
    public SceneObject? waveTranform;
    public float bobFreq = 10, bobAmp = 0.02f;

    float nextDamageTeleport;
    Vector3 _origPos;

    protected override void OnStart()
    {
        base.OnStart();
        nextDamageTeleport = health - damageToTeleport;
        _origPos = waveTranform?.Transform.LocalPosition ?? default;
    }

    protected override void OnLateUpdate()
    {
        if (waveTranform is { Transform: var wave })
            wave.LocalPosition = wave.LocalPosition with { Y = _origPos.Y + MathF.Sin(Time.Now * bobFreq) * bobAmp };
    }

    protected override void Think(BattleControllerScript battle)
    {
        if (health >= nextDamageTeleport) return;
        nextDamageTeleport = health - damageToTeleport;
        var living = Array.FindAll(battle.playersInfo, static entry => entry.ps is { IsAlive: true, dead: false });
        if (living.Length == 0) return;
        var beside = Chance.OneOf(living).ps?.Transform.Position ?? default;
        mover.SetPosition(beside + new Vector3(Chance.Between(0, teleportDistance), 0, Chance.Between(0, teleportDistance)));
        monsterBhv = MonsterBhv.idle;
        Tell(nameof(_Teleport), Receivers.Others, Transform.Position);
    }

    [RoomMessage(From.Owner)] void _Teleport(Vector3 place) => Transform.Position = correctPlayerPos = place;
}
