using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes
{
    /// <summary>
    /// Tells the world holder where one swims, climbs or burns. Air is what it answers anyway, and solid cells stop everybody
    /// through their colliders.
    /// </summary>
    void CalcPhys()
    {
        CalcItemPhys();
        var areas = new PhysData();
        for (var x = 0; x < sizeX; x++)
            for (var y = 0; y < sizeY; y++)
                for (var z = 0; z < sizeZ; z++)
                    if (cubes[x, y, z] is not (CubePhys.air or CubePhys.solid) and var kind) areas[x, y, z] = kind;
        if (Scenes.First<WorldHolderScript>() is { } holder) holder.physAreas = areas;
    }

    /// <summary>The air below water becomes water too, down to the first cell that is neither.</summary>
    void PourWaterDown()
    {
        for (var x = 0; x < sizeX; x++)
            for (var z = 0; z < sizeZ; z++)
                for (var y = sizeY - 2; y >= 0; y--)
                    if (cubes[x, y, z] == CubePhys.air && cubes[x, y + 1, z] == CubePhys.water) cubes[x, y, z] = CubePhys.water;
    }

    /// <summary>An item gives its kind to its cell; of two in one cell the first that is not air decides.</summary>
    void CalcItemPhys()
    {
        foreach (var item in gameItems)
        {
            var at = item.Transform.Position;
            var (x, y, z) = ((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z));
            if (IsInWorld(x, y, z) && cubes[x, y, z] == CubePhys.air) cubes[x, y, z] = item.phys;
        }
    }
}
