/*
 * Holds the floor slope that BlockShapes turns into shapes 4 to 7; shape 5 is high at -x. Level 1
 * is passed with each turn, so the full bottom face keeps its texture as it lies.
 */
namespace Vantor.Game;

/// <summary>A full slope: a block high at -z, down to the floor at +z.</summary>
static class SlopeShape
{
    /// <summary>
    /// The +x and -x triangles list matching corners, and 0, 2, 1 against 0, 1, 2 makes them look
    /// apart. The slanted face gives (0, 1, 1), up and towards +z.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new([], []),    // top
        new([0, 1, 2, 2, 3, 0],    // bottom
        [
            new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, -0.5f, 0.5f, 0, 0),
            new(-0.5f, -0.5f, 0.5f, 0.125f, 0), new(-0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([], []),    // +z
        new([0, 1, 2, 2, 3, 0],    // -z
        [
            new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, -0.5f, 0.125f, 0), new(0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([0, 2, 1],    // +x
        [
            new(0.5f, 0.5f, -0.5f, 0, 0), new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, -0.5f, 0.5f, 0.125f, -0.125f),
        ]),
        new([0, 1, 2],    // -x
        [
            new(-0.5f, 0.5f, -0.5f, 0, 0), new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, -0.5f, 0.5f, 0.125f, -0.125f),
        ]),
        new([0, 1, 2, 2, 3, 0],    // inner
        [
            new(0.5f, -0.5f, 0.5f, 0, -0.125f), new(0.5f, 0.5f, -0.5f, 0, 0),
            new(-0.5f, 0.5f, -0.5f, 0.125f, 0), new(-0.5f, -0.5f, 0.5f, 0.125f, -0.125f),
        ]),
    ]);
}
