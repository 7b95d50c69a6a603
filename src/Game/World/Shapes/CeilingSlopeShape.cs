/*
 * Holds the unturned ceiling slope, which BlockShapes turns into shapes 8 to 11. It passes level 0
 * for that, so the full top face keeps its texture as it lies while the other parts turn.
 */
namespace Vantor.Game;

/// <summary>The slope upside down, under a ceiling.</summary>
static class CeilingSlopeShape
{
    /// <summary>
    /// The slanted face crosses the cell from the floor at -z to the ceiling at +z, so it belongs
    /// to inner. Its first triangle gives the cross product (0, -1, 1), out of the solid.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new([0, 1, 2, 2, 3, 0],    // top
        [
            new(-0.5f, 0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0.125f, 0), new(0.5f, 0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([], []),    // bottom
        new([], []),    // +z
        new([0, 1, 2, 2, 3, 0],    // -z
        [
            new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, -0.5f, 0.125f, 0), new(0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([0, 2, 1],    // +x
        [
            new(0.5f, 0.5f, -0.5f, 0, 0), new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, 0.5f, 0.5f, 0.125f, 0),
        ]),
        new([0, 1, 2],    // -x
        [
            new(-0.5f, 0.5f, -0.5f, 0, 0), new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0.125f, 0),
        ]),
        new([0, 1, 2, 2, 3, 0],    // inner
        [
            new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, -0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0.125f, 0), new(-0.5f, 0.5f, 0.5f, 0.125f, -0.125f),
        ]),
    ]);
}
