using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantor.Engine;

/// <summary>The triangles of a mesh, hollow as they are. Assigning the mesh again takes up its new shape.</summary>
public sealed class MeshCollider : Collider
{
    static readonly List<int> near = [];

    Mesh? mesh;
    TriangleTree? tree;
    Matrix4x4 toWorld, toLocal;
    bool mirrored;

    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            tree = null;
            Reshape();
        }
    }

    private protected override Bounds Settle()
    {
        if (mesh is null) return Bounds.None;
        tree ??= TriangleTree.Of(mesh);
        toWorld = Transform.ToWorld;
        toWorld.Translation = Transform.PointToWorld(Center);
        mirrored = toWorld.GetDeterminant() < 0;
        return Matrix4x4.Invert(toWorld, out toLocal) ? tree.Bounds.Moved(toWorld) : Bounds.None;
    }

    internal int TriangleCount => tree?.Count ?? 0;

    Vector3 HalfBox => tree is null || worldBounds.Empty ? default : Vector3.Abs(tree.Bounds.Size * Transform.Scale) / 2;

    internal override Convex Solid => new(Pose.Middle, HalfBox, Transform.Rotation);

    internal override (Vector3 Middle, Quaternion Turn) Pose =>
        (tree is null || worldBounds.Empty ? Transform.Position : Vector3.Transform(tree.Bounds.Center, toWorld), Transform.Rotation);

    /// <summary>On a loose body a mesh counts as the box around it.</summary>
    internal override RigidBodyShape MakeShape() => new BoxShape(Vector3.Max(HalfBox * 2, new Vector3(Fixture.Thinnest)).ToJitter());

    /// <summary>The triangles whose boxes touch the given one, as they stand in the world, with their numbers.</summary>
    internal void Touching(in Bounds box, List<(int Number, Triangle Triangle)> found)
    {
        if (tree is null || worldBounds.Empty) return;
        near.Clear();
        tree.Touching(box.Moved(toLocal), near);
        foreach (var index in near) found.Add((index, tree[index].Moved(toWorld, mirrored)));
    }

    internal override bool Touches(in Convex other)
    {
        if (tree is null || worldBounds.Empty) return false;
        near.Clear();
        tree.Touching(other.Bounds.Moved(toLocal), near);
        foreach (var index in near)
            if (other.Touches(new Convex(tree[index].Moved(toWorld, mirrored)))) return true;
        return Trigger && Contains(other.Middle);
    }

    /// <summary>Closed meshes serve as trigger volumes: a point is inside if it lies behind the nearest side.</summary>
    bool Contains(Vector3 point)
    {
        var local = Vector3.Transform(point, toLocal);
        if (tree is null || !tree.Bounds.Contains(local)) return false;
        var side = tree.Closest(local, out var on);
        return side >= 0 && Vector3.Dot(local - on, tree[side].Normal) < 0;
    }

    internal override Vector3 Nearest(Vector3 point)
    {
        if (tree is null || worldBounds.Empty || Trigger && Contains(point)) return point;
        return tree.Closest(Vector3.Transform(point, toLocal), out var on) < 0 ? point : Vector3.Transform(on, toWorld);
    }

    internal override bool Meets(Vector3 from, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        (distance, normal) = (length, default);
        if (tree is null || worldBounds.Empty) return false;
        // The direction keeps its length in the world, so that distances stay what they are there.
        var found = tree.Ray(Vector3.Transform(from, toLocal), Vector3.TransformNormal(direction, toLocal), ref distance);
        if (found < 0) return false;
        normal = tree[found].Moved(toWorld, mirrored).Normal;
        return true;
    }

    internal override void AddTo(Surroundings surroundings, in Bounds box)
    {
        if (tree is null || worldBounds.Empty) return;
        near.Clear();
        tree.Touching(box.Moved(toLocal), near);
        foreach (var index in near) surroundings.Add(tree[index].Moved(toWorld, mirrored), this);
    }
}
