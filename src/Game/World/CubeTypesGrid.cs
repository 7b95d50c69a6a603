namespace Vantor.Game;

/// <summary>The block types of a store; writing leaves the data byte as it was.</summary>
public readonly struct CubeTypesGrid(CubeGrid grid)
{
    public int this[int x, int y, int z]
    {
        get => grid.get(x, y, z);
        set => grid.set(x, y, z, value);
    }
}
