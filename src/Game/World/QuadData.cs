namespace Vantor.Game;

/// <summary>A value from 0 to 15 for each cell, in chunks that exist only where something was written.</summary>
public sealed class QuadData(int x, int y, int z)
{
    readonly byte[]?[,,] chunks = new byte[x / 16 + 1, y / 16 + 1, z / 16 + 1][];

    public byte this[int x, int y, int z]
    {
        get => chunks[x >> 4, y >> 4, z >> 4] is { } chunk ? (byte)(chunk[Index(x, y, z)] >> Shift(x) & 15) : (byte)0;
        set
        {
            ref var chunk = ref chunks[x >> 4, y >> 4, z >> 4];
            if (chunk is null && value == 0) return;
            chunk ??= new byte[2048];
            ref var pair = ref chunk[Index(x, y, z)];
            pair = (byte)(pair & 0xF0 >> Shift(x) | (value & 15) << Shift(x));
        }
    }

    static int Index(int x, int y, int z) => (y & 15) << 7 | (z & 15) << 3 | (x & 15) >> 1;
    static int Shift(int x) => (x & 1) * 4;
}
