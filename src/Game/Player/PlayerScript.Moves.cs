using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Where the local avatar's body wants to go and how it gets there, and how every avatar is seen to go.
partial class PlayerScript
{
    const float runSpeed = 5, climbSpeed = 6, liftSpeed = 5, sinkSpeed = 5;
    const float SlopeShare = 0.5f;               // in water and on ladders the way is steeper, not slower
    const float BodyMiddle = 0.5f, BelowFeet = 0.5f;
    const float stepDeltaTime = 0.3f, LeastStep = 0.1f;
    const float BottomOfWorld = -100;
    const short FatalFall = 1000;
    const int NobodysTeam = 10;

    /// <summary>The way the local avatar wants to go, as its sticks have it, and how fast it falls.</summary>
    Vector3 moveDir;

    protected bool grounded = true;
    float nextStepTime;

    /// <summary>Always full: nothing that a player can do here costs stamina.</summary>
    public float stamina => maxStamina;
    public float maxStamina = 10;

    public float getHeight() => playerConfig.height;

    public override Vector3 getVelocity() => isLocal ? controller?.Velocity ?? Vector3.Zero : worldMoveDir;

    /// <summary>Moves the body in this frame: always at the same speed, also when part of the way leads down.</summary>
    void PhyUpdate(BattleControllerScript battle)
    {
        if (freezed || controller is not { } body) return;
        var way = moveDir == Vector3.Zero ? Vector3.Zero : Vector3.Transform(Vector3.Normalize(moveDir) * Speed, Angles.Rotation(0, teamTurn));
        Go(body, way * Time.Delta);
        Steer(myTransform.Position, myTransform.Rotation, way);
        DieBelowWorld();
        var around = Zolt.WHS?.GetCubePhysType(myTransform.Position + new Vector3(0, BodyMiddle, 0)) ?? CubePhys.air;
        if (around is CubePhys.air or CubePhys.solid)
        {
            if (grounded) moveDir.Y = 0;
            moveDir.Y += battle.gravity * Time.Delta;
        }
        Animate(DirectionToBody(body.Velocity));
    }

    void Go(CharacterController body, Vector3 step)
    {
        body.Move(step);
        grounded = body.Grounded;
    }

    void LeaveGround() => grounded = false;

    /// <summary>On the client that steers it.</summary>
    public void DieBelowWorld()
    {
        if (!dead && myTransform.Position.Y < BottomOfWorld)
            Object.Send(Messages.Damage, new DamageMessage(this, FatalFall, WeaponType.Gravity) { attacker = this, team = NobodysTeam, damagePos = myTransform.Position });
    }

    // ---- the way ----

    /// <summary>
    /// Works out where the body wants to go by what it is in: falling goes on below a walk, water and ladders have their own ways up and
    /// down.
    /// </summary>
    void WantToGo()
    {
        var way = paused ? Vector2.Zero : analogMove * runSpeed;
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

    /// <summary>A lift carries the body up, ever faster.</summary>
    public void Rise(float more, float fastest) => moveDir.Y = MathF.Min(moveDir.Y + more, fastest);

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

    // ---- what is seen of it ----

    Vector3 DirectionToBody(Vector3 direction) => myTransform.DirectionToLocal(direction) with { Y = 0 };

    /// <param name="way">How fast it goes, as the body has it.</param>
    void Animate(Vector3 way)
    {
        if (anim is not { } moves) return;
        if (freezed || !grounded) way = Vector3.Zero;
        moves.Set("speed", way.Length());
        moves.Set("X", way.X);
        moves.Set("Z", way.Z);
        foreach (var jet in jets) jet.PlayStop(way.Length() > LeastStep);
    }

    protected void StepSound()
    {
        if (Zolt.ASS4 is { footStep: { Length: > 0 } steps }) Zolt.PlayClipAtObject(Chance.OneOf(steps), myTransform);
    }

    // ---- leaps ----

    /// <summary>Sets it down somewhere else; it keeps looking the same way.</summary>
    public void MoveTo(Vector3 place)
    {
        myTransform.Position = place;
        moveDir = Vector3.Zero;
        Steer(place, myTransform.Rotation, Vector3.Zero);
    }

    /// <summary>Sets the avatar down somewhere else for everybody, in game types that do that.</summary>
    public void Teleport(Vector3 position, Vector3 rotation) => view?.Send(nameof(_Teleport), Receivers.All, position, rotation);

    [RoomMessage(From.Owner)]
    void _Teleport(Vector3 position, Vector3 rotation)
    {
        if (Zolt.BCS is not { gameTypeController.SetsDownAnywhere: true }) return;
        myTransform.LocalAngles = rotation;
        Turn(rotation.Y);
        MoveTo(position);
    }
}
