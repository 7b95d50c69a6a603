/*
 * Holds the upper slab, shape 1, which BlockShapes lists without turns. Each upright side fills
 * the upper 32 of 64 test points, so two such slabs side by side cover each other's faces, yet
 * IsOpen stays true because the lower half is free.
 */
namespace Vantor.Game;

/// <summary>The upper half of a block.</summary>
static class UpperSlabShape
{
    /// <summary>
    /// The underside lies at y 0, in the middle of the cell, so it is listed as inner and the
    /// bottom part is empty. A block below therefore cannot cover it, and the slab does not cover
    /// that block's top.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new(false, [0, 1, 2, 2, 3, 0],    // top
        [
            new(-0.5f, 0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0.125f, 0), new(0.5f, 0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [], []),    // bottom
        new(true, [0, 1, 2, 2, 3, 0],    // +z
        [
            new(0.5f, 0, 0.5f, 0, -0.125f), new(0.5f, 0.5f, 0.5f, 0, -0.093f),
            new(-0.5f, 0.5f, 0.5f, 0.125f, -0.093f), new(-0.5f, 0, 0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // -z
        [
            new(-0.5f, 0, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, -0.5f, 0, -0.093f),
            new(0.5f, 0.5f, -0.5f, 0.125f, -0.093f), new(0.5f, 0, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // +x
        [
            new(0.5f, 0, -0.5f, 0, -0.125f), new(0.5f, 0.5f, -0.5f, 0, -0.093f),
            new(0.5f, 0.5f, 0.5f, 0.125f, -0.093f), new(0.5f, 0, 0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // -x
        [
            new(-0.5f, 0, 0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0, -0.093f),
            new(-0.5f, 0.5f, -0.5f, 0.125f, -0.093f), new(-0.5f, 0, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // inner
        [
            new(0.5f, 0, -0.5f, 0, -0.125f), new(0.5f, 0, 0.5f, 0, 0),
            new(-0.5f, 0, 0.5f, 0.125f, 0), new(-0.5f, 0, -0.5f, 0.125f, -0.125f),
        ]),
    ]);
}
