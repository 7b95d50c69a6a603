using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantor.Engine;

public sealed class BoxCollider : Collider
{
    Vector3 size = Vector3.One;
    Vector3 middle, half;
    Quaternion turn, back;

    public Vector3 Size
    {
        get => size;
        set
        {
            size = value;
            Reshape();
        }
    }

    private protected override Bounds Settle()
    {
        middle = Transform.PointToWorld(Center);
        half = Vector3.Abs(size * Transform.Scale) / 2;
        turn = Transform.Rotation;
        back = Quaternion.Inverse(turn);
        var reach = Reach(new Vector3(half.X, 0, 0)) + Reach(new Vector3(0, half.Y, 0)) + Reach(new Vector3(0, 0, half.Z));
        return new Bounds(middle - reach, middle + reach);

        Vector3 Reach(Vector3 edge) => Vector3.Abs(Vector3.Transform(edge, turn));
    }

    internal override Convex Solid => new(middle, half, turn);

    internal override (Vector3 Middle, Quaternion Turn) Pose => (middle, turn);

    internal override RigidBodyShape MakeShape() => new BoxShape(Vector3.Max(half * 2, new Vector3(Fixture.Thinnest)).ToJitter());

    internal override Vector3 Nearest(Vector3 point)
    {
        var local = Vector3.Transform(point - middle, back);
        var inside = Vector3.Clamp(local, -half, half);
        return inside == local ? point : middle + Vector3.Transform(inside, turn);
    }

    internal override bool Meets(Vector3 from, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        var start = Vector3.Transform(from - middle, back);
        var way = Vector3.Transform(direction, back);
        if (!Geometry.RayMeetsBox(start, way, half, out distance, out normal) || distance > length) return false;
        normal = Vector3.Transform(normal, turn);
        return true;
    }

    internal override void AddTo(Surroundings surroundings, in Bounds box)
    {
        for (var axis = 0; axis < 3; axis++)
        {
            AddSide(surroundings, axis, 1);
            AddSide(surroundings, axis, -1);
        }
    }

    void AddSide(Surroundings surroundings, int axis, int sign)
    {
        Vector3 outward = default, across = default, along = default;
        outward[axis] = sign * half[axis];
        across[(axis + 1) % 3] = sign * half[(axis + 1) % 3];
        along[(axis + 2) % 3] = half[(axis + 2) % 3];
        Vector3 a = Corner(outward - across - along), b = Corner(outward + across - along);
        Vector3 c = Corner(outward + across + along), d = Corner(outward - across + along);
        surroundings.Add(new Triangle(a, b, c), this);
        surroundings.Add(new Triangle(a, c, d), this);

        Vector3 Corner(Vector3 local) => middle + Vector3.Transform(local, turn);
    }
}
