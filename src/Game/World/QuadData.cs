namespace Vantor.Game;

/// <summary>A value from 0 to 15 for each cell, in chunks that exist only where something was written.</summary>
public sealed class QuadData(int x, int y, int z)
{
    readonly byte[]?[,,] chunks = new byte[x / 16 + 1, y / 16 + 1, z / 16 + 1][];

    public byte this[int x, int y, int z]
    {
        get => chunks[x >> 4, y >> 4, z >> 4] is { } chunk ? (byte)HalfBytes.Get(chunk, CubeGrid.Index(x, y, z)) : (byte)0;
        set
        {
            ref var chunk = ref chunks[x >> 4, y >> 4, z >> 4];
            if (chunk is null && value == 0) return;
            chunk ??= new byte[CubeGrid.ChunkCells / 2];
            HalfBytes.Set(chunk, CubeGrid.Index(x, y, z), value);
        }
    }
}
