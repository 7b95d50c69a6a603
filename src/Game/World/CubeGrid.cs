namespace Vantor.Game;

/// <summary>
/// The cells of one map: a 12-bit block type and a data byte each. Chunks of 16 x 16 x 16 cells, and each of their arrays, exist
/// only once something other than 0 was written into them.
/// </summary>
public sealed class CubeGrid
{
    public const int ChunkSide = 16, ChunkCells = ChunkSide * ChunkSide * ChunkSide, MostTypes = 4096;

    const byte HasType = 1, HasData = 2, HasHighType = 4;

    sealed class Chunk
    {
        public byte[]? type, data;
        public byte[]? xtype;            // the upper four bits of each type
    }

    readonly Chunk?[,,] chunks;

    /// <summary>Takes the size in cells.</summary>
    public CubeGrid(int x, int y, int z) => chunks = new Chunk?[ChunksFor(x), ChunksFor(y), ChunksFor(z)];

    static int ChunksFor(int cells) => (cells + ChunkSide - 1) / ChunkSide;

    public int get(int x, int y, int z) => get(x, y, z, out _);

    /// <summary>The block type and its data byte.</summary>
    public int get(int x, int y, int z, out byte data)
    {
        data = 0;
        if (chunks[x >> 4, y >> 4, z >> 4] is not { } chunk) return 0;
        var at = Index(x, y, z);
        if (chunk.data is { } bytes) data = bytes[at];
        if (chunk.type is not { } types) return 0;
        return chunk.xtype is { } high ? types[at] | HalfBytes.Get(high, at) << 8 : types[at];
    }

    public byte getdata(int x, int y, int z) => chunks[x >> 4, y >> 4, z >> 4]?.data?[Index(x, y, z)] ?? 0;

    /// <summary>False where a whole chunk of cells is air.</summary>
    public bool HasChunk(int x, int y, int z) => chunks[x >> 4, y >> 4, z >> 4] is not null;

    public void set(int x, int y, int z, int type, byte data)
    {
        set(x, y, z, type);
        setdata(x, y, z, data);
    }

    /// <summary>Leaves the data byte as it was.</summary>
    public void set(int x, int y, int z, int type)
    {
        if (ChunkFor(x, y, z, type) is not { } chunk) return;
        var at = Index(x, y, z);
        if (type != 0) chunk.type ??= new byte[ChunkCells];
        if (type > 255) chunk.xtype ??= new byte[ChunkCells / 2];
        if (chunk.type is { } types) types[at] = (byte)type;
        if (chunk.xtype is { } high) HalfBytes.Set(high, at, type >> 8);
    }

    /// <summary>Leaves the block type as it was.</summary>
    public void setdata(int x, int y, int z, byte data)
    {
        if (ChunkFor(x, y, z, data) is not { } chunk) return;
        if (data != 0) chunk.data ??= new byte[ChunkCells];
        if (chunk.data is { } bytes) bytes[Index(x, y, z)] = data;
    }

    /// <summary>The chunk to write into; none where a 0 goes into one that does not exist.</summary>
    Chunk? ChunkFor(int x, int y, int z, int value)
    {
        ref var chunk = ref chunks[x >> 4, y >> 4, z >> 4];
        if (chunk is null && value != 0) chunk = new Chunk();
        return chunk;
    }

    /// <summary>The place of a cell in its chunk.</summary>
    internal static int Index(int x, int y, int z) => (y & 15) << 8 | (z & 15) << 4 | x & 15;

    // ---- the chunks as they stand in a map file ----

    public void load(BinaryReader file)
    {
        ForEachSlot((x, y, z) =>
        {
            var flags = file.ReadByte();
            if (flags == 0) return;
            file.ReadByte();             // the chunk's own y, which its place tells as well
            var chunk = new Chunk();
            if ((flags & HasType) != 0) chunk.type = Read(ChunkCells);
            if ((flags & HasHighType) != 0) chunk.xtype = Read(ChunkCells / 2);
            if ((flags & HasData) != 0) chunk.data = Read(ChunkCells);
            chunks[x, y, z] = chunk;
        });

        byte[] Read(int length)
        {
            var bytes = new byte[length];
            file.BaseStream.ReadExactly(bytes);
            return bytes;
        }
    }

    public void save(BinaryWriter file)
    {
        ForEachSlot((x, y, z) =>
        {
            var chunk = chunks[x, y, z];
            var flags = (chunk?.type is null ? 0 : HasType) | (chunk?.data is null ? 0 : HasData) | (chunk?.xtype is null ? 0 : HasHighType);
            file.Write((byte)flags);
            if (flags == 0) return;
            file.Write((byte)y);
            file.Write(chunk!.type ?? []);
            file.Write(chunk.xtype ?? []);
            file.Write(chunk.data ?? []);
        });
    }

    void ForEachSlot(Action<int, int, int> act)
    {
        for (var z = 0; z < chunks.GetLength(2); z++)
            for (var x = 0; x < chunks.GetLength(0); x++)
                for (var y = 0; y < chunks.GetLength(1); y++)
                    act(x, y, z);
    }
}
