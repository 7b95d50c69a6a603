namespace Vantor.Game;

/// <summary>The water levels of a store: the data bytes of air and water; any other cell has level 0 and takes none.</summary>
public readonly struct CubeWaterGrid(CubeGrid grid)
{
    public byte this[int x, int y, int z]
    {
        get => grid.get(x, y, z, out var data) is 0 or BlockType.Water ? data : (byte)0;
        set
        {
            if (grid.get(x, y, z) is 0 or BlockType.Water) grid.setdata(x, y, z, value);
        }
    }
}
