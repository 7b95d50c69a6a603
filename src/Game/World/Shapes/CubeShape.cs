/*
 * Holds the full block, shape 0, which BlockShapes lists once and does not turn. Its six sides
 * fill all 64 test points in ShapeContacts, so as a neighbour it covers whatever a shape has on
 * the side they share, and IsOpen is false there.
 */
namespace Vantor.Game;

/// <summary>The full block.</summary>
static class CubeShape
{
    /// <summary>
    /// The place in the list gives a part its side, so the empty inner part still needs its entry
    /// at index 6. Corner order sets the way a face looks: the first top triangle gives (0, 1, 0),
    /// straight up.
    /// </summary>
    public static readonly GeomInfo Table = new(
    [
        new(true, [0, 1, 2, 2, 3, 0],    // top
        [
            new(-0.5f, 0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0.125f, 0), new(0.5f, 0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // bottom
        [
            new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, -0.5f, 0.5f, 0, 0),
            new(-0.5f, -0.5f, 0.5f, 0.125f, 0), new(-0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // +z
        [
            new(0.5f, -0.5f, 0.5f, 0, -0.125f), new(0.5f, 0.5f, 0.5f, 0, 0),
            new(-0.5f, 0.5f, 0.5f, 0.125f, 0), new(-0.5f, -0.5f, 0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // -z
        [
            new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, -0.5f, 0.125f, 0), new(0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // +x
        [
            new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, 0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0.125f, 0), new(0.5f, -0.5f, 0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 1, 2, 2, 3, 0],    // -x
        [
            new(-0.5f, -0.5f, 0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0, 0),
            new(-0.5f, 0.5f, -0.5f, 0.125f, 0), new(-0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [], []),    // inner
    ]);
}
