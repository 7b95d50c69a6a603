namespace Vantor.Game;

/// <summary>The data bytes of a store: the shape of a block.</summary>
public readonly struct CubeDataGrid(CubeGrid grid)
{
    public byte this[int x, int y, int z]
    {
        get => grid.getdata(x, y, z);
        set => grid.setdata(x, y, z, value);
    }
}
