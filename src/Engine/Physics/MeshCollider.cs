using System.Numerics;

namespace Vantor.Engine;

/// <summary>The triangles of a mesh, hollow as they are. Assigning the mesh again takes up its new shape.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh { get; set; }

    public override Bounds Bounds => throw new NotImplementedException();
}
