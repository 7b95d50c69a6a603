namespace Vantor.Game;

/// <summary>A flag for each cell, in chunks that exist only where one was set.</summary>
public sealed class BitData(int x, int y, int z)
{
    readonly uint[]?[,,] areas = new uint[x / 16 + 1, y / 16 + 1, z / 16 + 1][];

    public bool this[int x, int y, int z]
    {
        get => areas[x >> 4, y >> 4, z >> 4] is { } area && (area[Word(y, z)] & Bit(x, z)) != 0;
        set
        {
            ref var area = ref areas[x >> 4, y >> 4, z >> 4];
            if (area is null && !value) return;
            area ??= new uint[128];
            if (value) area[Word(y, z)] |= Bit(x, z);
            else area[Word(y, z)] &= ~Bit(x, z);
        }
    }

    static int Word(int y, int z) => (y & 15) << 3 | (z & 15) >> 1;
    static uint Bit(int x, int z) => 1u << ((z & 1) << 4 | x & 15);
}
