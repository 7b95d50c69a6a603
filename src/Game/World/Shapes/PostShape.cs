/*
 * Holds the post, shape 3, which BlockShapes lists without turns. Its walls stand a quarter block
 * in from the sides of the cell, so the four side parts are empty and ShapeContacts finds nothing
 * there that could cover a neighbour's face. The top and bottom fill 16 of 64 points.
 */
namespace Vantor.Game;

/// <summary>A post half a block wide, of full height.</summary>
static class PostShape
{
    /// <summary>
    /// Inner holds four walls, in the order +z, -z, +x, -x, with four vertices each. Walls that
    /// meet repeat their corner points, because GeomPart keeps one normal for each vertex and a
    /// shared one would take that of the last triangle.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new(false, [0, 1, 2, 2, 3, 0],    // top
        [
            new(-0.25f, 0.5f, -0.25f, 0.032f, -0.093f), new(-0.25f, 0.5f, 0.25f, 0.032f, -0.032f),
            new(0.25f, 0.5f, 0.25f, 0.093f, -0.032f), new(0.25f, 0.5f, -0.25f, 0.093f, -0.093f),
        ]),
        new(false, [0, 1, 2, 2, 3, 0],    // bottom
        [
            new(0.25f, -0.5f, -0.25f, 0.032f, -0.093f), new(0.25f, -0.5f, 0.25f, 0.032f, -0.032f),
            new(-0.25f, -0.5f, 0.25f, 0.093f, -0.032f), new(-0.25f, -0.5f, -0.25f, 0.093f, -0.093f),
        ]),
        new(false, [], []),    // +z
        new(false, [], []),    // -z
        new(false, [], []),    // +x
        new(false, [], []),    // -x
        new(false, [0, 1, 2, 2, 3, 0, 4, 5, 6, 6, 7, 4, 8, 9, 10, 10, 11, 8, 12, 13, 14, 14, 15, 12],    // inner
        [
            new(0.25f, -0.5f, 0.25f, 0.032f, -0.125f), new(0.25f, 0.5f, 0.25f, 0.032f, 0),
            new(-0.25f, 0.5f, 0.25f, 0.093f, 0), new(-0.25f, -0.5f, 0.25f, 0.093f, -0.125f),
            new(-0.25f, -0.5f, -0.25f, 0.032f, -0.125f), new(-0.25f, 0.5f, -0.25f, 0.032f, 0),
            new(0.25f, 0.5f, -0.25f, 0.093f, 0), new(0.25f, -0.5f, -0.25f, 0.093f, -0.125f),
            new(0.25f, -0.5f, -0.25f, 0.032f, -0.125f), new(0.25f, 0.5f, -0.25f, 0.032f, 0),
            new(0.25f, 0.5f, 0.25f, 0.093f, 0), new(0.25f, -0.5f, 0.25f, 0.093f, -0.125f),
            new(-0.25f, -0.5f, 0.25f, 0.032f, -0.125f), new(-0.25f, 0.5f, 0.25f, 0.032f, 0),
            new(-0.25f, 0.5f, -0.25f, 0.093f, 0), new(-0.25f, -0.5f, -0.25f, 0.093f, -0.125f),
        ]),
    ]);
}
