using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Build;

/// <summary>Takes the picture of a model for the shop and the quick slots: in bright light, with a dark edge around it.</summary>
static class IconPainter
{
    const int Finer = 4;                 // pixels in each direction that become one
    static readonly Vector3 sun = Vector3.Normalize(new Vector3(0.35f, 1, -0.45f));

    public static Texture Paint(VoxelModel model, int size, Quaternion turned, Color? paint = null) =>
        Outlined(Photograph(model, size, turned, paint), size);

    /// <summary>Its white shape, cut to where there is something. What is round keeps its dark parts, or it would be a blob.</summary>
    public static Texture Shape(VoxelModel model, int size, Quaternion turned, bool keepsShade)
    {
        var seen = Photograph(model, size, turned, null);
        var filled = Enumerable.Range(0, seen.Length).Where(at => seen[at].A > 0).ToArray();
        int left = filled.Min(at => at % size), right = filled.Max(at => at % size), foot = filled[0] / size, top = filled[^1] / size;
        var white = new List<Color32>();
        for (var y = foot; y <= top; y++)
            for (var x = left; x <= right; x++) white.Add(Pale(seen[y * size + x]));
        return new Texture(right - left + 1, top - foot + 1, [.. white]) { Smooth = true };

        Color32 Pale(Color32 color)
        {
            var shade = keepsShade ? (byte)Math.Min(255, 40 + Math.Max(color.R, Math.Max(color.G, color.B)) * 5 / 4) : (byte)255;
            return new Color32(shade, shade, shade, color.A);
        }
    }

    static Color32[] Photograph(VoxelModel model, int size, Quaternion turned, Color? paint)
    {
        var triangles = Triangles(model, turned).ToArray();
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var (a, b, c, _, _) in triangles)
            foreach (var point in new[] { a, b, c }) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        var fine = size * Finer;
        var scale = fine * 0.88f / Math.Max(max.X - min.X, max.Y - min.Y);
        var shift = new Vector3(fine / 2f, fine / 2f, 0) - (min + max) / 2 * scale;
        var colors = new Color32[fine * fine];
        var depths = new float[fine * fine];
        Array.Fill(depths, float.MaxValue);
        foreach (var (a, b, c, normal, color) in triangles)
        {
            var lit = Lit(color * (paint ?? Color.White), normal);
            Fill(colors, depths, fine, a * scale + shift, b * scale + shift, c * scale + shift, lit);
        }
        return Shrink(colors, fine, size);
    }

    static IEnumerable<(Vector3 A, Vector3 B, Vector3 C, Vector3 Normal, Color32 Color)> Triangles(VoxelModel model, Quaternion turned)
    {
        var joints = new Dictionary<string, Vector3>();
        foreach (var part in model.Parts)
        {
            var joint = joints[part.Name] = part.Joint + (part.Parent is null ? Vector3.Zero : joints[part.Parent]);
            var mesh = part.Mesh(cell: 1);
            for (var i = 0; i < mesh.Triangles.Length; i += 3)
            {
                int a = mesh.Triangles[i], b = mesh.Triangles[i + 1], c = mesh.Triangles[i + 2];
                yield return (At(a), At(b), At(c), Vector3.Transform(mesh.Normals[a], turned), mesh.Colors[a]);
            }

            Vector3 At(int vertex) => Vector3.Transform(mesh.Vertices[vertex] + joint, turned);
        }
    }

    static Color32 Lit(Color color, Vector3 normal) => (color * (0.92f + 0.3f * Math.Max(0, Vector3.Dot(normal, sun)))).WithAlpha(1);

    /// <summary>Looks along +z: what has the smaller z hides the rest.</summary>
    static void Fill(Color32[] colors, float[] depths, int side, Vector3 a, Vector3 b, Vector3 c, Color32 color)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        if (MathF.Abs(area) < 1e-6f) return;
        int left = (int)Math.Max(0, Min(a.X, b.X, c.X)), right = (int)Math.Min(side - 1, -Min(-a.X, -b.X, -c.X) + 1);
        int bottom = (int)Math.Max(0, Min(a.Y, b.Y, c.Y)), top = (int)Math.Min(side - 1, -Min(-a.Y, -b.Y, -c.Y) + 1);
        for (var y = bottom; y <= top; y++)
            for (var x = left; x <= right; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                var u = ((b.X - px) * (c.Y - py) - (c.X - px) * (b.Y - py)) / area;
                var v = ((c.X - px) * (a.Y - py) - (a.X - px) * (c.Y - py)) / area;
                if (u < 0 || v < 0 || u + v > 1) continue;
                var depth = u * a.Z + v * b.Z + (1 - u - v) * c.Z;
                if (depth >= depths[y * side + x]) continue;
                depths[y * side + x] = depth;
                colors[y * side + x] = color;
            }

        static float Min(float x, float y, float z) => Math.Min(x, Math.Min(y, z));
    }

    static Color32[] Shrink(Color32[] colors, int fine, int size)
    {
        var result = new Color32[size * size];
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                int r = 0, g = 0, b = 0, covered = 0;
                for (var i = 0; i < Finer * Finer; i++)
                {
                    var from = colors[(y * Finer + i / Finer) * fine + x * Finer + i % Finer];
                    if (from.A == 0) continue;
                    (r, g, b, covered) = (r + from.R, g + from.G, b + from.B, covered + 1);
                }
                if (covered == 0) continue;
                var alpha = (byte)(covered * 255 / (Finer * Finer));
                result[y * size + x] = new Color32((byte)(r / covered), (byte)(g / covered), (byte)(b / covered), alpha);
            }
        return result;
    }

    /// <summary>A soft dark edge lets an icon stand on any ground.</summary>
    static Texture Outlined(Color32[] icon, int size)
    {
        var reach = Math.Max(1, size / 48);
        var pixels = new Color32[icon.Length];
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                var own = icon[y * size + x];
                var below = MostAlphaAround(x, y) * 0.75f * (255 - own.A) / 255;
                var alpha = own.A + below;
                var share = alpha == 0 ? 0 : own.A / alpha;
                pixels[y * size + x] = new Color32(Mix(own.R, 16), Mix(own.G, 22), Mix(own.B, 31), (byte)MathF.Round(alpha));

                byte Mix(byte over, byte under) => (byte)MathF.Round(over * share + under * (1 - share));
            }
        return new Texture(size, size, pixels) { Smooth = true };

        int MostAlphaAround(int x, int y)
        {
            var most = 0;
            for (var atY = Math.Max(0, y - reach); atY <= Math.Min(size - 1, y + reach); atY++)
                for (var atX = Math.Max(0, x - reach); atX <= Math.Min(size - 1, x + reach); atX++)
                    most = Math.Max(most, icon[atY * size + atX].A);
            return most;
        }
    }
}
