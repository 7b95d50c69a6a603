using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Whom the avatar aims at, and the closer look that aiming gives.
partial class PlayerScript
{
    const float AimHeight = 0.9f;                // the chest of whoever is aimed at, above his feet
    const float HeadAim = 1.55f;                 // above the feet, for a shot at the head: so low that the bullet still meets it from below
    const float BodyToBody = 0.2f;
    const float Faced = 40;                      // degrees to either side: after a key has turned him to a foe, the player doesn't face what he points at
    const float ReplayTurn = 15;                 // degrees by which another client's shot may be turned to somebody
    const float fieldOfView = 60, fieldOfViewAim = 64, fieldOfViewZoom = 68;         // wider: one sees farther, and not less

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
        set
        {
            if (_aimMode == value) return;
            _aimMode = value && weaponGOScript is not null;
            _sniperMode = _aimMode && weaponGOScript is { sniper: true };
            zoom_value = fieldOfView;
            if (_aimMode && hand.Record is { UsingBullets: > 0 }) zoom_value = _sniperMode ? fieldOfViewZoom : fieldOfViewAim;
        }
    }

    /// <summary>Turns to the nearest foe.</summary>
    /// <param name="maxAngleOfRotation">degrees; from 360 on the whole way at once</param>
    /// <param name="skipObstacle">leaves out whoever stands behind a wall</param>
    public void DoAutoAim(float maxAngleOfRotation, bool skipObstacle)
    {
        if (Time.Now < nextShotTime || weaponGOScript is not { Loaded: true }) return;
        if (Targets.Near(this, myTransform.Forward, 360, playerConfig.autoFireDist, skipObstacle) is not { } target) return;
        Turn(TurnTo(target), maxAngleOfRotation);
    }

    /// <summary>Turns to the foe for whom it has to turn least, also behind a wall.</summary>
    public void PredictAim(float maxAngleOfRotation)
    {
        var turns = Targets.Within(this, playerConfig.autoFireDist).Select(TurnTo).ToArray();
        if (turns.Length > 0) Turn(turns.MinBy(MathF.Abs), maxAngleOfRotation);
    }

    /// <summary>The degrees to the right by which the avatar must turn to face somebody.</summary>
    float TurnTo(Pawn target) =>
        Angles.Difference(rotationX, Angles.YawOf(target.Transform.Position + Lead(target) - myTransform.Position));

    void Turn(float way, float most) => rotationX += most >= 360 ? way : Math.Clamp(way, -most, most);

    /// <summary>How far a foe goes on while the bullet flies.</summary>
    Vector3 Lead(Pawn target)
    {
        if (hand.Record is not { flySpeed: > 0 } weapon) return Vector3.Zero;
        var flight = Vector3.Distance(target.Transform.Position, myTransform.Position) / weapon.flySpeed;
        return flight < playerConfig.maxBulletTime ? target.getVelocity() * flight : Vector3.Zero;
    }
}
