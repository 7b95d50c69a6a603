using System.Numerics;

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

    internal override Vector3 Nearest(Vector3 point)
    {
        if (tree is null || worldBounds.Empty) return point;
        return Vector3.Transform(tree.Closest(Vector3.Transform(point, toLocal)), toWorld);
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
