/*
 * Holds the wall against -z, from which BlockShapes makes shapes 12 to 15. Since the third entry
 * is the 270 degree turn, they stand against -z, -x, +x and +z in that order. The -z side is full;
 * top, bottom, +x and -x fill 32 of 64 test points each.
 */
namespace Vantor.Game;

/// <summary>A wall of full height, half a block thick, against the -z side.</summary>
static class WallShape
{
    /// <summary>
    /// The broad face at z 0 looks to +z but lies half a block short of that side, so it is inner
    /// and +z is empty. The narrow faces take half a tile, 0.062 of 0.125, to match their half
    /// block of depth.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new([0, 1, 2, 2, 3, 0],    // top
        [
            new(-0.5f, 0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0, 0, -0.062f),
            new(0.5f, 0.5f, 0, 0.125f, -0.062f), new(0.5f, 0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([0, 1, 2, 2, 3, 0],    // bottom
        [
            new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, -0.5f, 0, 0, -0.062f),
            new(-0.5f, -0.5f, 0, 0.125f, -0.062f), new(-0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([], []),    // +z
        new([0, 1, 2, 2, 3, 0],    // -z
        [
            new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, -0.5f, 0.125f, 0), new(0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([0, 1, 2, 2, 3, 0],    // +x
        [
            new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, 0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, 0, 0.062f, 0), new(0.5f, -0.5f, 0, 0.062f, -0.125f),
        ]),
        new([0, 1, 2, 2, 3, 0],    // -x
        [
            new(-0.5f, -0.5f, 0, 0, -0.125f), new(-0.5f, 0.5f, 0, 0, 0),
            new(-0.5f, 0.5f, -0.5f, 0.062f, 0), new(-0.5f, -0.5f, -0.5f, 0.062f, -0.125f),
        ]),
        new([0, 1, 2, 2, 3, 0],    // inner
        [
            new(0.5f, -0.5f, 0, 0, -0.125f), new(0.5f, 0.5f, 0, 0, 0),
            new(-0.5f, 0.5f, 0, 0.125f, 0), new(-0.5f, -0.5f, 0, 0.125f, -0.125f),
        ]),
    ]);
}
