using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// How the local avatar's body goes, and how every avatar is seen to go.
partial class PlayerScript
{
    const float BottomOfWorld = -100;
    const short FatalFall = 1000;
    const int NobodysTeam = 10;

    /// <summary>The way the local avatar wants to go, as its sticks have it, and how fast it falls.</summary>
    public Vector3 moveDir;

    /// <summary>Where the body looks, and how high it aims, in degrees.</summary>
    public float rotationX, rotationY;

    protected bool grounded = true;

    public float getHeight() => playerConfig.height;

    public override Vector3 getVelocity() => isLocal ? controller?.Velocity ?? Vector3.Zero : worldMoveDir;

    /// <summary>Moves the body in this frame: always at the same speed, also when part of the way leads down.</summary>
    void PhyUpdate(BattleControllerScript battle)
    {
        if (freezed || controller is not { } body) return;
        var way = moveDir == Vector3.Zero ? Vector3.Zero : Vector3.Transform(Vector3.Normalize(moveDir) * Speed, Angles.Rotation(0, teamTurn));
        body.Move(way * Time.Delta);
        Steer(myTransform.Position, myTransform.Rotation, way);
        grounded = body.Grounded;
        DieBelowWorld();
        var around = Zolt.WHS?.GetCubePhysType(myTransform.Position + new Vector3(0, BodyMiddle, 0)) ?? CubePhys.air;
        if (around is CubePhys.air or CubePhys.solid)
        {
            if (grounded) moveDir.Y = 0;
            moveDir.Y += battle.gravity * Time.Delta;
        }
        Animate(DirectionToBody(body.Velocity));
    }

    /// <summary>On the client that steers it.</summary>
    public void DieBelowWorld()
    {
        if (!dead && myTransform.Position.Y < BottomOfWorld) HurtByFall(FatalFall, NobodysTeam);
    }

    void HurtByFall(short damage, int team) => Object.Send(Messages.Damage, new DamageMessage(this, damage, WeaponType.Gravity)
    {
        attacker = this,
        team = team,
        damagePos = myTransform.Position,
    });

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
        if (Zolt.ASS4 is { footStep: { Length: > 0 } steps }) Zolt.PlayClipAtObject(steps[Random.Shared.Next(steps.Length)], myTransform, 1, 1);
    }

    // ---- leaps ----

    /// <summary>Sets the avatar down somewhere else for everybody, in game types that do that.</summary>
    public void Teleport(Vector3 position, Vector3 rotation) => view?.Send(nameof(_Teleport), Receivers.All, position, rotation);

    [RoomMessage(From.Owner)]
    void _Teleport(Vector3 position, Vector3 rotation)
    {
        if (Zolt.BCS is not { gameTypeController.SetsDownAnywhere: true }) return;
        myTransform.LocalAngles = rotation;
        rotationX = rotation.Y;
        MoveTo(position);
    }
}
