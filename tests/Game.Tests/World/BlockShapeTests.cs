using System.Numerics;

namespace Vantor.Game.Tests;

public class BlockShapeTests
{
    public static TheoryData<int, double> Volumes()
    {
        // The part of the cell that each shape fills, the same in all its turns.
        (int Shape, int Turns, double Volume)[] all =
        [
            (BlockShapes.Cube, 1, 1), (BlockShapes.UpperSlab, 1, 0.5), (BlockShapes.LowerSlab, 1, 0.5), (BlockShapes.Post, 1, 0.25),
            (BlockShapes.Slope, 4, 0.5), (BlockShapes.CeilingSlope, 4, 0.5), (BlockShapes.Wall, 4, 0.5), (BlockShapes.Corner, 4, 0.75),
            (BlockShapes.Prism, 4, 0.5), (BlockShapes.LowRamp, 4, 0.25), (BlockShapes.HighRamp, 4, 0.75), (BlockShapes.Wedge, 4, 0.25),
            (BlockShapes.Step, 4, 0.75), (BlockShapes.CeilingStep, 4, 0.75), (BlockShapes.Stairs, 4, 0.33 + 0.34 * 0.67 + 0.33 * 0.33),
        ];
        var data = new TheoryData<int, double>();
        foreach (var (shape, turns, volume) in all)
            for (var turn = 0; turn < turns; turn++) data.Add(shape + turn, volume);
        return data;
    }

    [Theory, MemberData(nameof(Volumes))]
    public void A_shape_is_closed_wound_outward_and_of_the_right_volume(int shape, double volume)
    {
        // The faces of a closed surface cancel out; wound outward, its corners span the volume with the origin.
        var (area, sum) = (Vector3.Zero, 0.0);
        var parts = BlockShapes.Get(shape).parts;
        for (var side = 0; side < parts.Length; side++)
        {
            var (indexes, vertices) = parts[side];
            for (var i = 0; i < indexes.Length; i += 3)
            {
                var (a, b, c) = (vertices[indexes[i]].Point, vertices[indexes[i + 1]].Point, vertices[indexes[i + 2]].Point);
                var normal = Vector3.Cross(b - a, c - a);
                area += normal;
                sum += Vector3.Dot(a, normal) / 6;
                if (side == GeomInfo.Inner) continue;
                var (x, y, z) = GeometryGenerator.neighbors[side];
                Assert.Equal(new Vector3(x, y, z), Vector3.Normalize(normal));
                Assert.All([a, b, c], corner => Assert.Equal(0.5f, Vector3.Dot(corner, new Vector3(x, y, z))));
            }
        }
        Assert.True(area.Length() < 1e-5, $"open by {area}");
        Assert.Equal(volume, sum, 4);
    }

    /// <summary>Every two shapes side by side, in every direction: whoever looks at them never sees a face from behind.</summary>
    [Fact]
    public void Two_blocks_leave_no_hole_between_them()
    {
        const int room = 4, row = 60, stone = 1;
        (int X, int Y, int Z)[] ahead = [(1, 0, 0), (0, 1, 0), (0, 0, 1)];
        var world = TestWorld.Load(row * room, 2 * room, row * room, cells =>
        {
            for (var pair = 0; pair < BlockShapes.Count * BlockShapes.Count * ahead.Length; pair++)
            {
                var (x, y, z) = (pair % row * room + 1, pair / row / row * room + 1, pair / row % row * room + 1);
                var (dx, dy, dz) = ahead[pair % ahead.Length];
                cells.set(x, y, z, stone, (byte)(pair / ahead.Length % BlockShapes.Count));
                cells.set(x + dx, y + dy, z + dz, stone, (byte)(pair / ahead.Length / BlockShapes.Count));
            }
        });
        var faces = Enumerable.Range(0, row * row * 2).Select(_ => new List<(Vector3 A, Vector3 B, Vector3 C)>()).ToArray();
        foreach (var block in world.Object.AllBelow<Engine.MeshCollider>())
        {
            if (block.Mesh is not { } mesh) continue;
            for (var i = 0; i < mesh.Triangles.Length; i += 3)
            {
                Vector3 Corner(int at) => mesh.Vertices[mesh.Triangles[i + at]] + block.Transform.Position;
                var (a, b, c) = (Corner(0), Corner(1), Corner(2));
                var at = (a + b + c) / 3 + new Vector3(0.5f);
                faces[(int)at.X / room + (int)at.Z / room * row + (int)at.Y / room * row * row].Add((a, b, c));
            }
        }
        var random = new Random(4);
        for (var pair = 0; pair < BlockShapes.Count * BlockShapes.Count * ahead.Length; pair++)
            for (var look = 0; look < 40; look++)
            {
                var middle = new Vector3(pair % row * room + 1.5f, pair / row / row * room + 1.5f, pair / row % row * room + 1.5f);
                var from = middle + 3 * Vector3.Normalize(Any());
                var way = middle + Any() - from;
                var (nearest, behind) = (float.MaxValue, false);
                foreach (var (a, b, c) in faces[pair])
                    if (Distance(from, way, a, b, c) is { } distance && distance < nearest)
                        (nearest, behind) = (distance, Vector3.Dot(Vector3.Cross(b - a, c - a), way) > 0);
                Assert.False(behind, $"shapes {pair / 3 % BlockShapes.Count} and {pair / 3 / BlockShapes.Count} along {ahead[pair % 3]}");
            }

        Vector3 Any() => new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * 2 - Vector3.One;
    }

    /// <summary>How far along a way it meets a triangle, whichever side that shows.</summary>
    static float? Distance(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(way, ac);
        var scale = Vector3.Dot(ab, across);
        if (MathF.Abs(scale) < 1e-7f) return null;
        var u = Vector3.Dot(from - a, across) / scale;
        var turned = Vector3.Cross(from - a, ab);
        var v = Vector3.Dot(way, turned) / scale;
        var distance = Vector3.Dot(ac, turned) / scale;
        return u >= 0 && v >= 0 && u + v <= 1 && distance > 0 ? distance : null;
    }

    [Fact]
    public void A_quarter_turn_takes_the_far_side_to_the_right()
    {
        // The slope's high side: -z, then -x, +x, +z in the order of the shape numbers.
        int[] high = [3, 5, 4, 2];
        for (var turn = 0; turn < 4; turn++)
        {
            var parts = BlockShapes.Get(BlockShapes.Slope + turn).parts;
            Assert.Equal(4, parts[high[turn]].Vertices.Length);
            Assert.Same(BlockShapes.Get(BlockShapes.Slope).parts[1], parts[1]);
        }
        Assert.Equal(new ShapeVertex(0.5f, -0.5f, 0.5f, 0, 0), BlockShapes.Get(BlockShapes.Stairs + 1).parts[4].Vertices[0]);
    }
}
