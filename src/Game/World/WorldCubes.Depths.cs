using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    /// <summary>
    /// The view often comes from behind a wall and reaches through it, where the floor below the wall has no upper side: there
    /// one looks onto this dark ground instead of the sky.
    /// </summary>
    void ShowDepths()
    {
        const string name = "depths";
        Object.Child(name)?.DestroyNow();
        float[] columns = DepthLines(sizeX), rows = DepthLines(sizeZ);
        var mesh = new Mesh
        {
            Vertices = [.. rows.SelectMany(z => columns.Select(x => new Vector3(x, -0.5f, z)))],
            Triangles =
            [
                .. from row in Enumerable.Range(0, rows.Length - 1)
                   from column in Enumerable.Range(0, columns.Length - 1)
                   let corner = row * columns.Length + column
                   from step in (int[])[0, columns.Length, columns.Length + 1, 0, columns.Length + 1, 1]
                   select corner + step,
            ],
        };
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        var dark = new Material(MaterialKind.Unlit) { Color = Color.Hex(0x2A2F38) };
        Object.Add(new SceneObject(name) { Layer = Layers.World, Parts = { new MeshRenderer { Mesh = mesh, Material = dark } } });
    }

    /// <summary>As far as the fog lets one see. The fog is worked out at corners, so they stand close together where one is near.</summary>
    static float[] DepthLines(int size)
    {
        float[] beyond = [32, 80, 200, 500];
        return
        [
            .. beyond.Reverse().Select(distance => -distance),
            .. Enumerable.Range(0, size / blockSize + 1).Select(line => (float)line * blockSize),
            .. beyond.Select(distance => size + distance),
        ];
    }
}
