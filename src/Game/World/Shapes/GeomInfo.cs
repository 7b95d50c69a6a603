namespace Vantor.Game;

/// <summary>One shape in one rotation: the parts in the six sides of the cell (top, bottom, +z, -z, +x, -x) and the part inside it.</summary>
public sealed class GeomInfo(GeomPart[] parts)
{
    public const int Inner = 6;

    /// <summary>Which part of the unturned shape stands in each side after a quarter turn.</summary>
    static readonly int[] source = [0, 1, 5, 4, 2, 3, Inner];

    public readonly GeomPart[] parts = parts;

    /// <summary>Turned by a quarter so that +z comes to +x; the texture turns with the solid.</summary>
    /// <param name="level">A full level face that keeps its texture as it lies, or -1.</param>
    public GeomInfo Turned(int level = -1)
    {
        var turned = new GeomPart[parts.Length];
        for (var part = 0; part < turned.Length; part++)
            turned[part] = part == level ? parts[part] : parts[source[part]].Turned();
        return new GeomInfo(turned);
    }
}
