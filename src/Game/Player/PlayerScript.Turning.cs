using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Where the avatar looks: to its player's pointer, or to the foe to whom a key or a tap turns it.
partial class PlayerScript
{
    const float HalfTurn = 180;
    const float StillHand = 12;                  // pixels that the pointer trembles while one clicks

    /// <summary>Where the body looks, and how high it aims, in degrees.</summary>
    public float rotationX { get; private set; }
    public float rotationY { get; private set; }

    /// <summary>The player has pressed the key that turns him to a foe between two shots, when nobody can turn.</summary>
    bool wantsFoe;

    /// <summary>Where the pointer was when a key turned him to a foe: he looks there until it moves.</summary>
    Vector2? pointerAtTurn;

    /// <summary>Degrees by which the player's view is turned: the other teams see the world from the other side.</summary>
    float teamTurn => team == 0 ? 0 : HalfTurn;

    public void Turn(float to) => rotationX = to;

    public void Raise(float to) => rotationY = to;

    // ---- to the pointer ----

    /// <summary>With a mouse he always faces the pointer; a finger's stick turns him while it is held, and otherwise his way does.</summary>
    void Aim(TouchStick stick)
    {
        if (pointerAtTurn is { } then && Vector2.Distance(then, Input.Pointer) < StillHand) return;
        pointerAtTurn = null;
        var aim = stick.GetVec();
        if (aim.Length() <= playerConfig.manualAimDist) aim = PointerAim.Way(this) ?? analogMove;
        if (aim == Vector2.Zero) return;
        Raise(0);
        Turn(teamTurn + MathF.Atan2(aim.X, aim.Y) * Angles.ToDegrees);
    }

    // ---- to a foe ----

    /// <summary>Turns to the nearest foe at a key, or at a mere tap of the fire stick.</summary>
    void TurnToFoe(BattleControllerScript battle)
    {
        var stick = battle.tc?.GetStick(ZoltInput.STICK_FIRE);
        var isTap = trigger.IsFirst && Zolt.OH is { autofire: true } && stick is { } fire && fire.Pressed() && fire.GetVec().Length() < playerConfig.deltaAutoAim;
        wantsFoe |= ZoltInput.GetKeyDown(BattleKeys.AimAtFoe);
        var isKey = wantsFoe && !trigger.IsBusy;
        if (!isTap && !isKey) return;
        wantsFoe = false;
        var before = rotationX;
        DoAutoAim(360, skipObstacle: true);
        if (isKey && rotationX != before) pointerAtTurn = Input.Pointer;
    }

    /// <summary>Turns to the nearest foe.</summary>
    /// <param name="maxAngleOfRotation">degrees; from 360 on the whole way at once</param>
    /// <param name="skipObstacle">leaves out whoever stands behind a wall</param>
    public void DoAutoAim(float maxAngleOfRotation, bool skipObstacle)
    {
        if (trigger.IsBusy || hand.Weapon is not { Loaded: true }) return;
        if (Targets.Near(this, myTransform.Forward, 360, playerConfig.autoFireDist, skipObstacle) is not { } target) return;
        TurnBy(WayToFace(target), maxAngleOfRotation);
    }

    /// <summary>Turns to the foe for whom it has to turn least, also behind a wall.</summary>
    public void PredictAim(float maxAngleOfRotation)
    {
        var turns = Targets.Within(this, playerConfig.autoFireDist).Select(WayToFace).ToArray();
        if (turns.Length > 0) TurnBy(turns.MinBy(MathF.Abs), maxAngleOfRotation);
    }

    void TurnBy(float way, float most) => Turn(rotationX + (most >= 360 ? way : Math.Clamp(way, -most, most)));

    /// <summary>The degrees to the right by which the avatar must turn to face somebody.</summary>
    float WayToFace(Pawn target) =>
        Angles.Difference(rotationX, Angles.YawOf(target.Transform.Position + Lead(target) - myTransform.Position));

    /// <summary>How far a foe goes on while the bullet flies.</summary>
    Vector3 Lead(Pawn target)
    {
        if (hand.Record is not { flySpeed: > 0 } weapon) return Vector3.Zero;
        var flight = Vector3.Distance(target.Transform.Position, myTransform.Position) / weapon.flySpeed;
        return flight < playerConfig.maxBulletTime ? target.getVelocity() * flight : Vector3.Zero;
    }
}
