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
            var (_, indexes, vertices) = parts[side];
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
