using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Builds the solid parts of doors and force fields from unit cubes that look like the world's blocks.</summary>
static class SlabMesh
{
    /// <summary>The six sides of a cell: outward, and up on the tile.</summary>
    static readonly (Vector3 Out, Vector3 Up)[] sides =
    [
        (Vector3.UnitY, Vector3.UnitZ), (-Vector3.UnitY, Vector3.UnitZ), (Vector3.UnitZ, Vector3.UnitY),
        (-Vector3.UnitZ, Vector3.UnitY), (Vector3.UnitX, Vector3.UnitY), (-Vector3.UnitX, Vector3.UnitY),
    ];

    static readonly (int Right, int Up)[] corners = [(-1, -1), (-1, 1), (1, 1), (1, -1)];
    static readonly int[] twoTriangles = [0, 1, 2, 2, 3, 0];

    /// <param name="low">Its first cell in the world.</param>
    public static SceneObject Build(Component area, Vector3 low, Vector3 size, int block)
    {
        var look = BlockWorld.ASS?.blockTypes.ElementAtOrDefault(block) ?? default;
        var slab = new SceneObject("slab")
        {
            Layer = Layers.World,
            Parts =
            {
                new MeshRenderer { Mesh = Shape(size, look), Material = BlockWorld.ASS?.cubesMat[Math.Max(0, look.atlas)] },
                new BoxCollider { Center = (size - Vector3.One) / 2, Size = size },
            },
        };
        area.Object.Add(slab);
        (slab.Transform.Position, slab.Transform.Rotation) = (low, Quaternion.Identity);
        return slab;
    }

    /// <summary>Only what is seen from outside.</summary>
    static Mesh Shape(Vector3 size, BlockType look)
    {
        var tile = look.itemId >= 0 ? look.itemId : WorldCubes.cubesSidesTex[-look.itemId, 0];
        var (vertices, normals, places, triangles) = (new List<Vector3>(), new List<Vector3>(), new List<Vector2>(), new List<int>());
        for (var x = 0; x < size.X; x++)
            for (var y = 0; y < size.Y; y++)
                for (var z = 0; z < size.Z; z++)
                    foreach (var (outward, up) in sides)
                        if (IsOuter(new Vector3(x, y, z) + outward)) AddSide(new Vector3(x, y, z), outward, up);
        var mesh = new Mesh { Vertices = [.. vertices], Normals = [.. normals], Uvs = [.. places], Triangles = [.. triangles] };
        mesh.RecalculateBounds();
        return mesh;

        bool IsOuter(Vector3 next) => next.X < 0 || next.Y < 0 || next.Z < 0 || next.X >= size.X || next.Y >= size.Y || next.Z >= size.Z;

        void AddSide(Vector3 cell, Vector3 outward, Vector3 up)
        {
            var right = Vector3.Cross(outward, up);
            foreach (var corner in twoTriangles) triangles.Add(vertices.Count + corner);
            foreach (var (number, (aside, above)) in corners.Index())
            {
                vertices.Add(cell + (outward + right * aside + up * above) / 2);
                normals.Add(outward);
                places.Add(WorldCubes.cubesTexUV[tile, number]);
            }
        }
    }
}
