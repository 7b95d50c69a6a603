namespace Vantor.Game;

/// <summary>The block types of a store; writing leaves the data byte as it was.</summary>
public readonly struct CubeTypesGrid(CubeGrid grid)
{
    public int this[int x, int y, int z]
    {
        get => grid.Get(x, y, z);
        set => grid.Set(x, y, z, value);
    }
}
