/*
 * Holds the prism that BlockShapes turns into shapes 20 to 23; after the first quarter turn the
 * solid half stands at (-x, +z). The triangles on top and bottom each fill 36 of 64 test points,
 * so two equal prisms, one on the other, cover each other there.
 */
namespace Vantor.Game;

/// <summary>A block cut upright from corner to corner; the half at (-x, -z) stands.</summary>
static class PrismShape
{
    /// <summary>
    /// Top and bottom list their corners in the same order, so the bottom needs the indexes 0, 2, 1
    /// to look down.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new([0, 1, 2],    // top
        [
            new(-0.5f, 0.5f, 0.5f, 0.125f, 0), new(0.5f, 0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([0, 2, 1],    // bottom
        [
            new(-0.5f, -0.5f, 0.5f, 0.125f, 0), new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new([], []),    // +z
        new([0, 1, 2, 2, 3, 0],    // -z
        [
            new(0.5f, 0.5f, -0.5f, 0, 0), new(0.5f, -0.5f, -0.5f, 0, -0.125f),
            new(-0.5f, -0.5f, -0.5f, 0.125f, -0.125f), new(-0.5f, 0.5f, -0.5f, 0.125f, 0),
        ]),
        new([], []),    // +x
        new([0, 1, 2, 2, 3, 0],    // -x
        [
            new(-0.5f, 0.5f, -0.5f, 0, 0), new(-0.5f, -0.5f, -0.5f, 0, -0.125f),
            new(-0.5f, -0.5f, 0.5f, 0.125f, -0.125f), new(-0.5f, 0.5f, 0.5f, 0.125f, 0),
        ]),
        new([0, 1, 2, 1, 3, 2],    // inner
        [
            new(-0.5f, -0.5f, 0.5f, 0, -0.125f), new(0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
            new(-0.5f, 0.5f, 0.5f, 0, 0), new(0.5f, 0.5f, -0.5f, 0.125f, 0),
        ]),
    ]);
}
