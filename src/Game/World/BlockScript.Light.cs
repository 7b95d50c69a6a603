using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

partial class BlockScript
{
    /// <summary>The direction in which sun light falls.</summary>
    static readonly Vector3 sunDef = Vector3.Normalize(new Vector3(-0.2f, -0.5f, -0.2f));

    const float JustInFront = 0.05f;

    /// <summary>The share of each of the three cells that meet at the corner of a face, beside the one in front of it.</summary>
    const float CornerShare = 0.33f;

    Vector3 nowSun;

    /// <summary>A face by the cell that it looks into.</summary>
    /// <param name="Ahead">
    /// The share of its light that comes from one cell further on: half for a face in the middle of a cell, none for one at its edge.
    /// </param>
    /// <param name="Foot">Where what is seen of a wall begins, from the middle of that cell: at its own lower edge, or on the ground before it.</param>
    /// <param name="Height">From there to its upper edge. The shade at its foot is gone there, however low it is.</param>
    readonly record struct Face(int X, int Y, int Z, Vector3 Normal, float Ahead, float Foot = -0.5f, float Height = 1);

    /// <summary>Gives every vertex the light of the cells in front of its face.</summary>
    public void RecountLight(WorldCubes world)
    {
        nowSun = world.SunColour;
        for (var atlas = 0; atlas < meshFiltersSolid.Length; atlas++)
            if (meshFiltersSolid[atlas]?.Mesh is { } mesh) Light(world, mesh, smooth: atlas != BlockAssets.TransparentAtlas && Screen.Quality > 0);
        if (meshFilterWater?.Mesh is { } water) Light(world, water, smooth: false);
    }

    /// <param name="smooth">Each corner gets its own light, and faces towards the sun a little more; else a face has one colour.</param>
    void Light(WorldCubes world, Mesh mesh, bool smooth)
    {
        var colours = new Color32[mesh.Vertices.Length];
        var (vertices, triangles, origin) = (mesh.Vertices, mesh.Triangles, Transform.Position);
        Span<Vector3> corners = stackalloc Vector3[4];
        var last = default(Face);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            var normal = mesh.Normals[a];
            var at = (vertices[a] + vertices[b] + vertices[c]) / 3 + origin;
            var face = FaceAt(at, normal);
            if (normal.Y == 0) face = Upright(world, face, vertices[a].Y + origin.Y, vertices[b].Y + origin.Y, vertices[c].Y + origin.Y);
            if (face != last)
            {
                last = face;
                if (smooth && IsStraight(normal)) CornerLights(world, face, corners);
                else corners.Fill(CellLight(world, face.X, face.Y, face.Z, normal, facing: smooth) * (smooth ? 3 * CornerShare : 1));
            }
            colours[a] = At(vertices[a], corners);
            colours[b] = At(vertices[b], corners);
            colours[c] = At(vertices[c], corners);
        }
        mesh.Colors = colours;
        if (smooth) mesh.Triangles = FoldAlongShade(triangles, colours);

        Color32 At(Vector3 vertex, ReadOnlySpan<Vector3> corners)
        {
            var (u, s) = Plane(last.Normal);
            var place = vertex + origin - new Vector3(last.X, last.Y, last.Z);
            place.Y = (place.Y - last.Foot) / last.Height - 0.5f;
            var (alongU, alongS) = (Math.Clamp(Vector3.Dot(place, u) + 0.5f, 0, 1), Math.Clamp(Vector3.Dot(place, s) + 0.5f, 0, 1));
            var light = Vector3.Lerp(Vector3.Lerp(corners[0], corners[1], alongU), Vector3.Lerp(corners[3], corners[2], alongU), alongS);
            return new Color32((byte)light.X, (byte)light.Y, (byte)light.Z);
        }
    }

    /// <summary>A face of two triangles folds where its light bends least, or the shade in a corner would have a notch.</summary>
    static int[] FoldAlongShade(int[] triangles, Color32[] colours)
    {
        for (var i = 0; i + 5 < triangles.Length; i += 3)
        {
            var quad = triangles.AsSpan(i, 6);
            var (a, b, c, d) = (quad[0], quad[1], quad[2], quad[4]);
            if (quad[3] != c || quad[5] != a) continue;
            var bendsMore = Math.Abs(colours[a].G - colours[c].G) > Math.Abs(colours[b].G - colours[d].G);
            if (bendsMore) ((ReadOnlySpan<int>)[b, c, d, d, a, b]).CopyTo(quad);
            i += 3;
        }
        return triangles;
    }

    static Face FaceAt(Vector3 middle, Vector3 normal)
    {
        const int steps = 16;            // rounded, so that both triangles of a face agree on it
        var before = middle + normal * JustInFront;
        var (x, y, z) = (Round(before.X), Round(before.Y), Round(before.Z));
        if (!IsStraight(normal)) return new Face(x, y, z, normal, 0);
        var toMiddle = Vector3.Dot(new Vector3(x, y, z) - middle, normal);
        var ahead = MathF.Round((0.5f - toMiddle) * steps) / steps;
        return new Face(x, y, z, normal, ahead);
    }

    /// <summary>A wall that reaches from the lowest to the highest of these corners.</summary>
    static Face Upright(WorldCubes world, Face face, float a, float b, float c)
    {
        const float leastHeight = 1 / 16f;
        var foot = Math.Min(a, Math.Min(b, c)) - face.Y;
        if (face.Ahead == 0 && HasHalfBlock(world, face.X, face.Y, face.Z)) foot = Math.Max(foot, 0);
        return face with { Foot = foot, Height = Math.Max(Math.Max(a, Math.Max(b, c)) - face.Y - foot, leastHeight) };
    }

    static bool HasHalfBlock(WorldCubes world, int x, int y, int z) =>
        world.IsInWorld(x, y, z) && world.cubePhys[world._cubegrid.get(x, y, z, out var shape)] == CubePhys.solid && shape == BlockShapes.LowerSlab;

    static int Round(float value) => (int)MathF.Round(value);
    static bool IsStraight(Vector3 normal) => MathF.Abs(normal.X) == 1 || MathF.Abs(normal.Y) == 1 || MathF.Abs(normal.Z) == 1;

    /// <summary>Two axes in the plane of a straight face.</summary>
    static (Vector3 U, Vector3 S) Plane(Vector3 normal) =>
        MathF.Abs(normal.X) == 1 ? (Vector3.UnitY, Vector3.UnitZ) :
        MathF.Abs(normal.Y) == 1 ? (Vector3.UnitZ, Vector3.UnitX) : (Vector3.UnitY, Vector3.UnitX);

    /// <summary>
    /// The light at (-u, -s), (+u, -s), (+u, +s), (-u, +s): each the mean of the three cells that meet there beside the face's own.
    /// </summary>
    void CornerLights(WorldCubes world, in Face face, Span<Vector3> corners)
    {
        var (u, s) = Plane(face.Normal);
        Vector3 lowU = Beside(-u, face), highU = Beside(u, face), lowS = Beside(-s, face), highS = Beside(s, face);
        corners[0] = CornerShare * (lowU + lowS + Beside(-u - s, face));
        corners[1] = CornerShare * (highU + lowS + Beside(u - s, face));
        corners[2] = CornerShare * (highU + highS + Beside(u + s, face));
        corners[3] = CornerShare * (lowU + highS + Beside(s - u, face));

        Vector3 Beside(Vector3 offset, in Face face)
        {
            var cell = new Vector3(face.X, face.Y, face.Z) + offset;
            var light = In(cell, face);
            return face.Ahead > 0 ? Vector3.Lerp(light, In(cell + face.Normal, face), face.Ahead) : light;
        }

        Vector3 In(Vector3 cell, in Face face) => CellLight(world, (int)cell.X, (int)cell.Y, (int)cell.Z, face.Normal, facing: true);
    }

    /// <summary>
    /// Sun light and the light of lamps in a cell, 0 to 255 a channel; faces towards the sun get a little more. Outside the world it is
    /// dark.
    /// </summary>
    Vector3 CellLight(WorldCubes world, int x, int y, int z, Vector3 normal, bool facing)
    {
        if (!world.IsInWorld(x, y, z)) return Vector3.Zero;
        float sun = world.sunLight[x, y, z];
        if (facing) sun += 0.1f * Vector3.Dot(normal, -sunDef) * sun;
        var lamps = new Vector3(world.lightR[x, y, z], world.lightG[x, y, z], world.lightB[x, y, z]);
        return Vector3.Truncate(Vector3.Min(sun * nowSun + lamps, new Vector3(255)));
    }
}
