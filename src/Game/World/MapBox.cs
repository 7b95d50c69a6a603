namespace Vantor.Game;

/// <summary>A box of cells from its lowest to its highest corner, both included.</summary>
public readonly record struct MapBox(int X0, int Y0, int Z0, int X1, int Y1, int Z1)
{
    public IEnumerable<(int X, int Y, int Z)> Cells
    {
        get
        {
            for (var x = X0; x <= X1; x++)
                for (var y = Y0; y <= Y1; y++)
                    for (var z = Z0; z <= Z1; z++)
                        yield return (x, y, z);
        }
    }
}
