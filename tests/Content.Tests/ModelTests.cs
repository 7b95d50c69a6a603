using System.Numerics;

namespace Vantor.Content.Tests;

public class ModelTests
{
    /// <summary>Colours of many sizes side by side, an edge that two blocks share, a hole and a dent.</summary>
    const string Speckled = """
        paint R E5544B
        paint G 57C26B
        part block 4 4 6
        slab 1
        RRRRRR
        RGRRRR
        RR..RR
        RRRRRR
        slab 2
        RRRRR.
        RRGGRR
        RR..GR
        RRRRRR
        slab 1
        R.....
        .GR...
        ......
        RRRRRG
        """;

    /// <summary>Where the edge of a face has nothing just like it beside it, the card leaves pinholes.</summary>
    [Fact]
    public void Faces_of_a_model_cover_it_and_meet_along_whole_edges()
    {
        var part = new VoxelModel(Speckled, static _ => null).Parts[0];
        var mesh = part.Mesh(1);
        var edges = new Dictionary<(Vector3, Vector3), int>();
        var covered = 0f;
        foreach (var corners in mesh.Triangles.Chunk(3))
        {
            Vector3 a = mesh.Vertices[corners[0]], b = mesh.Vertices[corners[1]], c = mesh.Vertices[corners[2]];
            var facing = Vector3.Dot(Vector3.Cross(b - a, c - a), mesh.Normals[corners[0]]) / 2;
            Assert.True(facing > 0);
            covered += facing;
            foreach (var edge in new[] { (a, b), (b, c), (c, a) }) edges[edge] = edges.GetValueOrDefault(edge) + 1;
        }
        Assert.All(edges, edge => Assert.Equal(edge.Value, edges.GetValueOrDefault((edge.Key.Item2, edge.Key.Item1))));
        Assert.Equal(VisibleSides(part), covered);
    }

    static int VisibleSides(VoxelPart part)
    {
        var sides = 0;
        for (var x = 0; x < part.Cells.GetLength(0); x++)
            for (var y = 0; y < part.Cells.GetLength(1); y++)
                for (var z = 0; z < part.Cells.GetLength(2); z++)
                    if (part.At(x, y, z).A > 0)
                        sides += new[] { part.At(x - 1, y, z), part.At(x + 1, y, z), part.At(x, y - 1, z), part.At(x, y + 1, z), part.At(x, y, z - 1), part.At(x, y, z + 1) }.Count(beside => beside.A == 0);
        return sides;
    }
}
