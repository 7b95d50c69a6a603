namespace Vantor.Engine;

/// <summary>Two triangles for each quad of four corners.</summary>
static class QuadIndexes
{
    static ReadOnlySpan<byte> Corners => [0, 1, 2, 0, 2, 3];

    public static ushort[] For(int quads)
    {
        var indexes = new ushort[quads * 6];
        for (var i = 0; i < indexes.Length; i++) indexes[i] = (ushort)(i / 6 * 4 + Corners[i % 6]);
        return indexes;
    }
}
