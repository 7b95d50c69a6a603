using System.Numerics;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Simulation = Jitter2.World;

namespace Vantor.Engine;

/// <summary>Decides which rigid bodies meet, and finds the contacts between a body and the triangles of a mesh.</summary>
sealed class Encounters(Simulation world) : IBroadPhaseFilter
{
    const float Thickness = 0.5f;        // a body this deep behind a triangle is still pushed out at its front
    const float Sunk = 0.1f;             // shallower than this a body lies on a surface and cannot stand at the edge of one

    readonly List<(int Number, Triangle Triangle)> near = [];

    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        if (b is MeshProxy) (a, b) = (b, a);
        if (a is MeshProxy mesh)
        {
            if (b is PlacedShape shape && !Passages.Open(mesh.Collider, shape.Collider)) Meet(mesh, shape);
            return false;
        }
        if (a is not PlacedShape one || b is not PlacedShape other) return true;
        if (StepsAside(one.Collider, other.Collider) || StepsAside(other.Collider, one.Collider)) return false;
        return !Passages.Open(one.Collider, other.Collider) && !AreJoined(one.Collider.Body, other.Collider.Body);
    }

    /// <summary>A figure gets out of a car's way by itself, and doesn't stop it.</summary>
    static bool StepsAside(Collider figure, Collider other) => figure is CharacterController && other.Body is not null && CharacterController.YieldsTo(other);

    /// <summary>A limb overlaps what it hangs on.</summary>
    static bool AreJoined(Body? a, Body? b) =>
        a is not null && b is not null && (a.Object.Get<Joint>()?.Carrier == b || b.Object.Get<Joint>()?.Carrier == a);

    void Meet(MeshProxy mesh, PlacedShape shape)
    {
        if (shape.RigidBody is not { MotionType: MotionType.Dynamic, IsActive: true } body) return;
        var box = shape.WorldBoundingBox;
        near.Clear();
        mesh.Collider.Touching(new Bounds(box.Min.ToNumerics(), box.Max.ToNumerics()), near);
        foreach (var (number, triangle) in near) Meet(mesh, number, triangle, shape, body);
    }

    void Meet(MeshProxy mesh, int number, in Triangle triangle, PlacedShape shape, RigidBody body)
    {
        var (turn, position) = (body.Orientation, body.Position);
        var deepest = Deepest(shape, turn, position, triangle.Normal);
        var depth = Vector3.Dot(triangle.A - deepest, triangle.Normal);
        if (depth <= 0) return;
        var side = new Convex(triangle);
        if (!NarrowPhase.MprEpa(side, shape, JQuaternion.Identity, turn, JVector.Zero, position,
            out var onSide, out var onBody, out var normal, out _)) return;

        var front = triangle.Normal.ToJitter();
        var straight = JVector.Dot(normal, front);
        if (straight < 0 && depth > Thickness) return;
        if (straight < 0 || depth < Sunk)
        {
            // Seen alone, a triangle ends at its edges and pushes sideways or backwards there; the surface that it belongs to does not.
            normal = front;
            onBody = deepest.ToJitter();
            onSide = (deepest + triangle.Normal * depth).ToJitter();
        }
        CollisionManifold manifold = default;
        manifold.BuildManifold(side, shape, JQuaternion.Identity, turn, JVector.Zero, position, onSide, onBody, normal);
        world.RegisterContact(mesh.IdOf(number), shape.ShapeId, mesh.Body, body, normal, ref manifold);
        (body.Tag as Body)?.Graze(shape.Collider, new Hit(onSide.ToNumerics(), normal.ToNumerics(), 0, mesh.Collider));
    }

    static Vector3 Deepest(PlacedShape shape, JQuaternion turn, JVector position, Vector3 normal)
    {
        var rotation = turn.ToNumerics();
        shape.SupportMap(Vector3.Transform(-normal, Quaternion.Inverse(rotation)).ToJitter(), out var local);
        return Vector3.Transform(local.ToNumerics(), rotation) + position.ToNumerics();
    }
}
