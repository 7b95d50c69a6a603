namespace Vantor.Game;

/// <summary>The light of each cell in 16 levels: read back as 0, 16, 32 to 240.</summary>
public sealed class LightData(int x, int y, int z)
{
    readonly QuadData levels = new(x, y, z);

    public byte this[int x, int y, int z]
    {
        get => (byte)(levels[x, y, z] << 4);
        set => levels[x, y, z] = (byte)(value >> 4);
    }
}
