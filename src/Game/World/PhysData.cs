namespace Vantor.Game;

/// <summary>What it is to move through the cells that are neither air nor solid, kept in areas of 16 x 16 x 16 cells.</summary>
public sealed class PhysData
{
    readonly Dictionary<(int, int, int), CubePhys[]> areas = [];

    public CubePhys this[int x, int y, int z]
    {
        get => areas.TryGetValue((x >> 4, y >> 4, z >> 4), out var area) ? area[CubeGrid.Index(x, y, z)] : CubePhys.air;
        set
        {
            var key = (x >> 4, y >> 4, z >> 4);
            if (!areas.TryGetValue(key, out var area)) areas[key] = area = new CubePhys[CubeGrid.ChunkCells];
            area[CubeGrid.Index(x, y, z)] = value;
        }
    }
}
