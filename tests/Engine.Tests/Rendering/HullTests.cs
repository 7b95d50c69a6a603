using System.Numerics;

namespace Vantor.Engine.Tests;

public class HullTests
{
    static readonly int[][] sides = [[0, 4, 6, 2], [1, 3, 7, 5], [0, 1, 5, 4], [2, 6, 7, 3], [0, 2, 3, 1], [4, 5, 7, 6]];

    /// <summary>Or the outline of a rifle would be thin at its ends.</summary>
    [Fact]
    public void The_corners_of_a_long_box_move_as_far_along_it_as_across()
    {
        var box = new Mesh
        {
            Vertices = [.. Enumerable.Range(0, 8).Select(static corner => new Vector3((corner & 1) * 10, corner >> 1 & 1, corner >> 2))],
            Triangles = [.. sides.SelectMany(static side => new[] { side[0], side[1], side[2], side[0], side[2], side[3] })],
        };
        Assert.All(Hull.Of(box).Normals, static normal => Assert.Equal(1 / MathF.Sqrt(3), MathF.Abs(normal.X), 4));
    }
}
