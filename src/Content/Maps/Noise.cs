namespace Vantor.Content;

/// <summary>Smooth chance that is the same on every machine: 0 to 1 at each place.</summary>
public static class Noise
{
    public static float At(float x, float z, int seed = 0)
    {
        var (x0, z0) = ((int)MathF.Floor(x), (int)MathF.Floor(z));
        var (u, v) = (Ease(x - x0), Ease(z - z0));
        var near = Dot(x0, z0, seed) * (1 - u) + Dot(x0 + 1, z0, seed) * u;
        var far = Dot(x0, z0 + 1, seed) * (1 - u) + Dot(x0 + 1, z0 + 1, seed) * u;
        return near * (1 - v) + far * v;
    }

    /// <summary>Large forms with smaller ones on them.</summary>
    public static float Hills(float x, float z, int seed = 0) =>
        At(x, z, seed) * 0.55f + At(x * 2.1f, z * 2.1f, seed + 1) * 0.28f + At(x * 4.3f, z * 4.3f, seed + 2) * 0.17f;

    /// <summary>A value of its own for each whole place.</summary>
    public static float Dot(int x, int z, int seed = 0)
    {
        var h = (uint)(x * 374761393 + z * 668265263 + seed * 974634777);
        h = (h ^ h >> 13) * 1274126177;
        return ((h ^ h >> 16) & 0xFFFF) / 65535f;
    }

    static float Ease(float t) => t * t * (3 - 2 * t);
}
