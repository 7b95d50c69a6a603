/*
 * Holds the high ramp in its first position, from which BlockShapes makes shapes 28 to 31. The +z
 * side is filled to half height, which ShapeContacts counts as 32 of 64 points, while -z and the
 * bottom are full.
 */
namespace Vantor.Game;

/// <summary>The upper half of a two-block ramp: a full block high at -z, half a block at +z.</summary>
static class HighRampShape
{
    /// <summary>
    /// The top entry is empty because the slanted face touches the ceiling just along the -z edge;
    /// it stands under inner and falls from y 0.5 to 0. In the index list 0, 1, 2, 1, 0, 3 the two
    /// triangles share the edge 0-1 and run it in opposite directions, so both look the same way.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new([], []),    // top
        new([0, 1, 2, 1, 0, 3],    // bottom
        [
            new(-0.5f, -0.5f, -0.5f, 0, 0), new(0.5f, -0.5f, 0.5f, 0.124f, -0.125f),
            new(-0.5f, -0.5f, 0.5f, 0, -0.125f), new(0.5f, -0.5f, -0.5f, 0.124f, 0),
        ]),
        new([0, 1, 2, 1, 0, 3],    // +z
        [
            new(-0.5f, 0, 0.5f, 0.124f, -0.062f), new(0.5f, -0.5f, 0.5f, 0, 0),
            new(0.5f, 0, 0.5f, 0, -0.063f), new(-0.5f, -0.5f, 0.5f, 0.124f, 0),
        ]),
        new([0, 1, 2, 1, 0, 3],    // -z
        [
            new(-0.5f, -0.5f, -0.5f, 0.124f, 0), new(0.5f, 0.5f, -0.5f, 0, -0.125f),
            new(0.5f, -0.5f, -0.5f, 0, 0), new(-0.5f, 0.5f, -0.5f, 0.124f, -0.125f),
        ]),
        new([0, 1, 2, 0, 2, 3],    // +x
        [
            new(0.5f, -0.5f, -0.5f, 0.124f, 0), new(0.5f, 0.5f, -0.5f, 0.124f, -0.125f),
            new(0.5f, 0, 0.5f, 0, -0.063f), new(0.5f, -0.5f, 0.5f, 0, 0),
        ]),
        new([0, 1, 2, 3, 0, 2],    // -x
        [
            new(-0.5f, 0, 0.5f, 0.124f, -0.063f), new(-0.5f, 0.5f, -0.5f, 0, -0.125f),
            new(-0.5f, -0.5f, -0.5f, 0, 0), new(-0.5f, -0.5f, 0.5f, 0.124f, 0),
        ]),
        new([0, 1, 2, 1, 0, 3],    // inner
        [
            new(-0.5f, 0.5f, -0.5f, 0.124f, -0.125f), new(0.5f, 0, 0.5f, 0, 0),
            new(0.5f, 0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0, 0.5f, 0.124f, 0),
        ]),
    ]);
}
