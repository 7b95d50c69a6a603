using Vantor.Engine;

namespace Vantor.Game;

partial class WorldCubes : IWalkableWorld
{
    const int HeadRoom = 2;

    /// <summary>How much longer a way through water counts: one wades only where there is hardly another way.</summary>
    const float WadingCost = 5;

    /// <summary>How much longer a way through a gate counts: those who follow ways can't open it.</summary>
    const float GateCost = 200;

    int IWalkableWorld.SizeX => nBlocksX * blockSize;
    int IWalkableWorld.SizeZ => nBlocksZ * blockSize;

    void IWalkableWorld.Floors(int x, int z, List<Floor> floors)
    {
        var free = 0;
        var found = floors.Count;
        for (var y = sizeY - 1; y >= 0; y--)
        {
            var kind = cubePhys[_cubegrid.get(x, y, z, out var shape)];
            if (kind == CubePhys.lava) free = -1;                    // nobody stands on lava, nor right below it
            else if (kind != CubePhys.solid) free++;
            else
            {
                if (free >= HeadRoom && FloorOf(shape, y) is { } floor)
                {
                    var wet = _cubegrid.get(x, y + 1, z) == BlockType.Water;
                    var deep = wet && _cubegrid.get(x, y + 2, z) == BlockType.Water;
                    if (wet) floor = floor with { Cost = WadingCost };
                    if (gates.Contains((x, y + 1, z))) floor = floor with { Cost = GateCost };
                    if (free == HeadRoom) floor = floor with { Ceiling = y + 0.5f + free };
                    if (!deep) floors.Add(floor);
                }
                free = 0;
            }
        }
        floors.Reverse(found, floors.Count - found);
    }

    /// <summary>What one stands on above a block; none on shapes that only stand in the way.</summary>
    static Floor? FloorOf(int shape, int y) => shape switch
    {
        BlockShapes.Cube or BlockShapes.UpperSlab => new Floor(y + 0.5f),
        BlockShapes.LowerSlab => new Floor(y),
        >= BlockShapes.Slope and < BlockShapes.CeilingSlope => Rising(shape - BlockShapes.Slope, y, 1),
        >= BlockShapes.CeilingSlope and < BlockShapes.Wall => new Floor(y + 0.5f),
        >= BlockShapes.LowRamp and < BlockShapes.HighRamp => Rising(shape - BlockShapes.LowRamp, y - 0.25f, 0.5f),
        >= BlockShapes.HighRamp and < BlockShapes.Wedge => Rising(shape - BlockShapes.HighRamp, y + 0.25f, 0.5f),
        >= BlockShapes.Step and < BlockShapes.CeilingStep => Rising(shape - BlockShapes.Step, y + 0.25f, 0.5f),
        >= BlockShapes.CeilingStep and < BlockShapes.Stairs => new Floor(y + 0.5f),
        >= BlockShapes.Stairs and < BlockShapes.Count => Rising(shape - BlockShapes.Stairs, y, 1),
        _ => null,
    };

    /// <summary>The turns of a shape that is high at -z, -x, +x and +z.</summary>
    static Floor Rising(int turn, float height, float rise) => turn switch
    {
        0 => new Floor(height, 0, -rise),
        1 => new Floor(height, -rise),
        2 => new Floor(height, rise),
        _ => new Floor(height, 0, rise),
    };
}
