using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// What the local player does in a frame, once his input is read: where the body wants to go, and whether it shoots, throws or uses
// something.
partial class PlayerScript
{
    const float runSpeed = 5, climbSpeed = 6, liftSpeed = 5, sinkSpeed = 5;
    const float SlopeShare = 0.5f;               // in water and on ladders the way is steeper, not slower
    const float BodyMiddle = 0.5f, BelowFeet = 0.5f;
    const float stepDeltaTime = 0.3f, LeastStep = 0.1f;

    /// <summary>Always full: nothing that a player can do here costs stamina.</summary>
    public float stamina => maxStamina;
    public float maxStamina = 10;

    float nextStepTime;

    /// <summary>Runs between the reading of the input and the body's move.</summary>
    protected void PlayerReact()
    {
        if (freezed || Zolt.BCS is not { startFreeze: false })
        {
            anim?.Set("speed", 0);
            return;
        }
        if (!dead && !paused && !Input.Typing) TurnToFoe();
        myTransform.LocalRotation = Angles.Rotation(0, rotationX);
        WantToGo();
        if (dead || paused || Zolt.OH is { isMenu: true }) return;
        UseWhatIsAhead();
        UseWeapon();
    }

    /// <summary>Does what the player asks of the hands, on foot or in a seat.</summary>
    void UseWeapon()
    {
        Steady();
        TendItem();
        ShowSpread();
        if (controlFire1Up) firstShot = true;
        if (controlFire1 && !controlGranade1) Fire();
        if (ZoltInput.GetKeyDown(BattleKeys.Reload)) ReloadGun();
    }

    // ---- shooting ----

    const float RestBeforeSteady = 0.2f, AfterEmpty = 1;

    /// <summary>The player has pressed the key that turns him to a foe between two shots, when nobody can turn.</summary>
    bool wantsFoe;

    /// <summary>Turns to the nearest foe at a key, or at a mere tap of the fire stick.</summary>
    void TurnToFoe()
    {
        var stick = Zolt.BCS?.tc?.GetStick(1);
        var isTap = firstShot && Zolt.OH is { autofire: true } && stick is { } fire && fire.Pressed() && fire.GetVec().Length() < playerConfig.deltaAutoAim;
        wantsFoe |= ZoltInput.GetKeyDown(BattleKeys.AimAtFoe);
        var isKey = wantsFoe && Time.Now >= nextShotTime;
        if (!isTap && !isKey) return;
        wantsFoe = false;
        var before = rotationX;
        DoAutoAim(360, skipObstacle: true);
        if (isKey && rotationX != before) pointerAtTurn = Input.Pointer;
    }

    /// <summary>The spread that shots have caused wears off in a pause.</summary>
    void Steady()
    {
        if (hand.Record is { } record && accuracyOffset > 0 && Time.Now > nextShotTime + RestBeforeSteady)
            accuracyOffset = Blend.Lerp(accuracyOffset, 0, record.AccuracyRestore * Time.Delta);
    }

    void Fire()
    {
        if (weaponGOScript is not { } weapon || rechargingWeapon || isStriking || Time.Now < nextShotTime || !weapon.canShoot()) return;
        if (!weapon.Loaded)
        {
            nextShotTime = Time.Now + AfterEmpty;
            weapon.WeaponEmptyClip();
            ReloadGun();
            return;
        }
        weapon.SubtractBullets();
        (lastShotTime, nextShotTime) = (Time.Now, Time.Now + weapon.DeltaShot + Pause);
        CreateShot(Muzzle, AimedWay(weapon.distance));
        firstShot = false;
    }

    // ---- the way ----

    /// <summary>
    /// Works out where the body wants to go by what it is in: falling goes on below a walk, water and ladders have their own ways up and
    /// down.
    /// </summary>
    void WantToGo()
    {
        var way = paused || dead ? Vector2.Zero : analogMove * runSpeed;
        var around = Zolt.WHS?.GetCubePhysType(myTransform.Position + new Vector3(0, BodyMiddle, 0)) ?? CubePhys.air;
        moveDir = around switch
        {
            CubePhys.water => new Vector3(way.X * SlopeShare, grounded ? 0 : -sinkSpeed, way.Y * SlopeShare),
            CubePhys.ledder => new Vector3(way.X * SlopeShare, Climb(way), way.Y * SlopeShare),
            CubePhys.liftOn => new Vector3(way.X * SlopeShare, liftSpeed, way.Y * SlopeShare),
            _ => new Vector3(way.X, moveDir.Y, way.Y),
        };
        if (way.Length() > LeastStep) Step();
    }

    /// <summary>Up while the player walks against what the ladder leans on, otherwise slowly down.</summary>
    float Climb(Vector2 way) => way != Vector2.Zero && controller is { HitSides: true } ? climbSpeed : grounded ? 0 : -climbSpeed * SlopeShare;

    void Step()
    {
        if (Time.Now < nextStepTime) return;
        var floor = Zolt.WHS?.GetCubePhysType(myTransform.Position - new Vector3(0, BelowFeet, 0)) ?? CubePhys.air;
        if (!grounded && floor == CubePhys.air) return;
        nextStepTime = Time.Now + stepDeltaTime;
        StepSound();
    }
}
