using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Where the avatar's shots go, and the wider view that taking aim gives.
partial class PlayerScript
{
    public const float AimHeight = 0.9f;         // the chest of whoever is aimed at, above his feet

    const float HeadAim = 1.55f;                 // above the feet, for a shot at the head: so low that the bullet still meets it from below
    const float BodyToBody = 0.2f;
    const float Faced = 40;                      // degrees to either side: after a key has turned him to a foe, the player doesn't face what he points at
    const float ReplayTurn = 15;                 // degrees by which another client's shot may be turned to somebody
    const float fieldOfView = 60, fieldOfViewAim = 64, fieldOfViewZoom = 68;         // wider: one sees farther, and not less
    const float ReachOfObstacle = 2, AheadOfMiddle = 0.1f;

    bool _aimMode, _sniperMode;

    /// <summary>The angle that the camera eases to.</summary>
    public float zoom_value = fieldOfView;

    Vector3 Muzzle => shotPoint?.Transform.Position ?? myTransform.Position + new Vector3(0, AimHeight, 0);

    static Vector3 Chest(Pawn other) => At(other, AimHeight);
    static Vector3 At(Pawn other, float height) => other.Transform.Position + new Vector3(0, height, 0);

    /// <summary>No wall stands between the avatar's muzzle and the other's chest.</summary>
    public bool Sees(Pawn other) => !Physics.Blocked(Muzzle, Chest(other), GameLayerMask.solid);

    /// <summary>
    /// Where a shot goes: to the very point that the pointer meets of a monster or a foe's mine, which may be low and small. Otherwise it rises
    /// or falls to whoever stands on the line, to his head if the pointer is on it, else to his chest.
    /// </summary>
    public Vector3 AimedWay(float reach)
    {
        var ahead = myTransform.Forward;
        var pointed = PointerAim.Part(this);
        if (pointed is { } exact && IsSmall(exact.Collider.Object) && Angles.Between(ahead, (exact.Point - Muzzle) with { Y = 0 }) < Faced)
            return WayTo(exact.Point, ahead);
        if (Targets.OnLine(this, ahead, reach) is not { } target) return ahead;
        var isHead = pointed is { } part && part.Collider.Object.GetAbove<Pawn>() == target && part.Point.Y - target.Transform.Position.Y > playerConfig.headHeight;
        return WayTo(At(target, isHead ? HeadAim : AimHeight), ahead);
    }

    /// <summary>A rocket meets no monster's head, only its body.</summary>
    bool IsSmall(SceneObject thing) =>
        thing.GetAbove<MonsterScript>() is { dead: false } && weaponGOScript is not WeaponRPGScript || thing.GetAbove<MinaScript>()?.IsVictim(this) == true;

    /// <summary>
    /// The way of a shot to a place. Avatars pass each other: the chest of one who stands in this one lies behind its muzzle, and then the
    /// shot goes straight ahead.
    /// </summary>
    Vector3 WayTo(Vector3 place, Vector3 ahead)
    {
        var way = place - Muzzle;
        return Vector3.Dot(way, ahead) > BodyToBody ? Vector3.Normalize(way) : ahead;
    }

    /// <summary>Taking aim: the player looks farther along the weapon, and shoots straighter.</summary>
    public bool aimMode
    {
        get => _aimMode;
        private set
        {
            if (_aimMode == value) return;
            _aimMode = value && weaponGOScript is not null;
            _sniperMode = _aimMode && weaponGOScript is { sniper: true };
            zoom_value = fieldOfView;
            if (_aimMode && hand.Record is { UsingBullets: > 0 }) zoom_value = _sniperMode ? fieldOfViewZoom : fieldOfViewAim;
        }
    }

    void SwitchAim() => aimMode = !aimMode;

    void StopAiming() => aimMode = false;

    /// <summary>Where shots leave, and where they go if nothing turns them.</summary>
    public (Vector3 Origin, Vector3 Direction) getCamRay() => (Muzzle, myTransform.Forward);

    /// <summary>Somebody or something is so near that no projectile has room.</summary>
    public bool CheckShootingAbutsObstacle(out Hit hit, float distance)
    {
        var ahead = myTransform.Forward;
        var from = myTransform.Position with { Y = Muzzle.Y } + new Vector3(ahead.X, 0, ahead.Z) * AheadOfMiddle;
        var others = GameLayerMask.all | GameLayerMask.this_player;
        return GameUtils.RaycastOther(this, from, ahead, out hit, ReachOfObstacle, others) && hit.Distance < distance;
    }
}
