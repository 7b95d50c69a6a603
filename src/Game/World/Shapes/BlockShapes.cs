namespace Vantor.Game;

/// <summary>
/// The 48 shapes by the data byte of a block. Those that turn take four numbers each, in the order 0, 90, 270 and 180 degrees.
/// </summary>
public static class BlockShapes
{
    public const int Cube = 0, UpperSlab = 1, LowerSlab = 2, Post = 3, Slope = 4, CeilingSlope = 8, Wall = 12, Corner = 16, Prism = 20, LowRamp = 24,
        HighRamp = 28, Wedge = 32, Step = 36, CeilingStep = 40, Stairs = 44;

    public const int Count = 48;

    static readonly GeomInfo[] all =
    [
        CubeShape.Table, UpperSlabShape.Table, LowerSlabShape.Table, PostShape.Table,
        .. Turns(SlopeShape.Table, level: 1), .. Turns(CeilingSlopeShape.Table, level: 0),
        .. Turns(WallShape.Table), .. Turns(CornerShape.Table), .. Turns(PrismShape.Table),
        .. Turns(LowRampShape.Table), .. Turns(HighRampShape.Table), .. Turns(WedgeShape.Table),
        .. Turns(StepShape.Table), .. Turns(CeilingStepShape.Table), .. Turns(StairsShape.Table),
    ];

    public static GeomInfo Get(int shape) => all[shape];

    static GeomInfo[] Turns(GeomInfo shape, int level = -1)
    {
        var quarter = shape.Turned(level);
        var half = quarter.Turned(level);
        return [shape, quarter, half.Turned(level), half];
    }
}
