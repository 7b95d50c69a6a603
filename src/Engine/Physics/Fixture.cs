using System.Numerics;
using Jitter2.Dynamics;
using Simulation = Jitter2.World;

namespace Vantor.Engine;

/// <summary>What loose bodies bump into: a collider that stands still or is moved by the game.</summary>
sealed class Fixture
{
    public const float Thinnest = 0.01f;
    const float FarthestPush = 1;        // whatever went farther in one step has jumped and pushes nothing

    readonly Simulation world;
    readonly Collider collider;
    readonly RigidBody rigid;
    readonly MeshProxy? mesh;
    Vector3 middle;
    Quaternion turn;

    /// <summary>Listed to follow its collider in the next step.</summary>
    public bool Moved { get; set; }

    public Fixture(Simulation world, Collider collider)
    {
        (this.world, this.collider) = (world, collider);
        collider.Place();
        rigid = world.CreateRigidBody();
        rigid.MotionType = MotionType.Static;
        rigid.Friction = 0;              // of two things the larger friction counts: it is the body's own
        rigid.Tag = collider;
        Stand();
        if (collider is MeshCollider source) world.DynamicTree.AddProxy(mesh = new MeshProxy(source, rigid), false);
        else rigid.AddShape(new PlacedShape(collider, collider.MakeShape(), default, Quaternion.Identity), MassInertiaUpdateMode.Preserve);
    }

    /// <summary>Slabs and doors push what lies in their way during the step; figures only stand in the way.</summary>
    public void Push(float seconds)
    {
        collider.Place();
        var (newMiddle, newTurn) = collider.Pose;
        var way = newMiddle - middle;
        if (collider is CharacterController || way.LengthSquared() > FarthestPush * FarthestPush) return;
        if (rigid.MotionType != MotionType.Kinematic) rigid.MotionType = MotionType.Kinematic;
        rigid.Velocity = (way / seconds).ToJitter();
        rigid.AngularVelocity = (Spin(turn, newTurn) / seconds).ToJitter();
    }

    /// <summary>Puts the fixture exactly where its collider is, once the step is over.</summary>
    public void Stand()
    {
        (middle, turn) = collider.Pose;
        if (rigid.MotionType == MotionType.Kinematic) rigid.Velocity = rigid.AngularVelocity = default;
        rigid.Position = middle.ToJitter();
        rigid.Orientation = turn.ToJitter();
        if (mesh is not null) world.DynamicTree.Update(mesh);
    }

    public void Remove()
    {
        if (mesh is not null) world.DynamicTree.RemoveProxy(mesh);
        world.Remove(rigid);
    }

    /// <summary>The turn from one rotation to another as an axis whose length is the angle.</summary>
    static Vector3 Spin(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Inverse(from);
        if (turn.W < 0) turn = -turn;
        return new Vector3(turn.X, turn.Y, turn.Z) * 2;   // exact enough for what turns in one step
    }
}
