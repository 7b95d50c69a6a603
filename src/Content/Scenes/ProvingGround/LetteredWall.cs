using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A brick wall with a name painted on it: whoever mirrors the world by mistake can read it here.</summary>
static class LetteredWall
{
    const int BrickWidth = 8, BrickHeight = 4, Scale = 2;

    static readonly string[] name =
    [
        "#...#..###..#...#.#####..###..####.",
        "#...#.#...#.##..#...#...#...#.#...#",
        "#...#.#...#.#.#.#...#...#...#.#...#",
        "#...#.#####.#..##...#...#...#.####.",
        ".#.#..#...#.#...#...#...#...#.#..#.",
        "..#...#...#.#...#...#....###..#...#",
    ];

    /// <summary>The front of the wall, which faces -z.</summary>
    public static MeshRenderer Front(float width, float height)
    {
        var (x, y) = (width / 2, height / 2);
        var mesh = new Mesh
        {
            Vertices = [new(-x, -y, 0), new(-x, y, 0), new(x, y, 0), new(x, -y, 0)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        return new MeshRenderer { Mesh = mesh, Material = new Material(MaterialKind.Lit, Picture((int)(width * 16), (int)(height * 16))) };
    }

    static Texture Picture(int width, int height)
    {
        Color32 brick = Color.Hex(0xA9503B), other = Color.Hex(0xB85F45), joint = Color.Hex(0x7A4436), paint = Color.Hex(0xF3E9D6);
        var pixels = new Color32[width * height];
        var (left, top) = ((width - name[0].Length * Scale) / 2, (height + name.Length * Scale) / 2);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                pixels[y * width + x] = IsPainted(x - left, top - 1 - y) ? paint : Brickwork(x, y);
        return new Texture(width, height, pixels) { Name = "lettered wall" };

        Color32 Brickwork(int x, int y)
        {
            var row = y / BrickHeight;
            var along = x + row % 2 * BrickWidth / 2;
            if (y % BrickHeight == 0 || along % BrickWidth == 0) return joint;
            return (along / BrickWidth * 7 + row * 3) % 5 < 2 ? other : brick;
        }
    }

    /// <summary>Counted in pixels from the upper left of the name.</summary>
    static bool IsPainted(int x, int y)
    {
        if (x < 0 || y < 0) return false;
        var (column, line) = (x / Scale, y / Scale);
        return line < name.Length && column < name[0].Length && name[line][column] == '#';
    }
}
