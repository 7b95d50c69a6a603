using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A small model made of coloured boxes.</summary>
public sealed class BoxMesh
{
    readonly List<Vector3> vertices = [], normals = [];
    readonly List<Color32> colours = [];
    readonly List<int> triangles = [];

    public void Add(Vector3 centre, Vector3 size, Color colour)
    {
        foreach (var side in BlockShapes.Get(BlockShapes.Cube).parts)
        {
            foreach (var index in side.Indexes) triangles.Add(vertices.Count + index);
            for (var i = 0; i < side.Vertices.Length; i++)
            {
                vertices.Add(centre + side.Vertices[i].Point * size);
                normals.Add(side.Normals[i]);
                colours.Add(colour);
            }
        }
    }

    public MeshRenderer Renderer(MaterialKind kind = MaterialKind.Lit)
    {
        var mesh = new Mesh { Vertices = [.. vertices], Normals = [.. normals], Colors = [.. colours], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        return new MeshRenderer { Mesh = mesh, Material = new Material(kind) };
    }
}
