namespace Vantor.Game;

/// <summary>The slope upside down, under a ceiling.</summary>
static class CeilingSlopeShape
{
    public static readonly GeomInfo Table = new(
    [
        new(false, [0, 1, 2, 2, 3, 0],    // top
        [
            new(-0.5f, 0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0.125f, 0), new(0.5f, 0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [], []),    // bottom
        new(true, [], []),    // +z
        new(false, [0, 1, 2, 2, 3, 0],    // -z
        [
            new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, -0.5f, 0.125f, 0), new(0.5f, -0.5f, -0.5f, 0.125f, -0.125f),
        ]),
        new(true, [0, 2, 1],    // +x
        [
            new(0.5f, 0.5f, -0.5f, 0, 0), new(0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, 0.5f, 0.5f, 0.125f, 0),
        ]),
        new(true, [0, 1, 2],    // -x
        [
            new(-0.5f, 0.5f, -0.5f, 0, 0), new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(-0.5f, 0.5f, 0.5f, 0.125f, 0),
        ]),
        new(false, [0, 1, 2, 2, 3, 0],    // inner
        [
            new(-0.5f, -0.5f, -0.5f, 0, -0.125f), new(0.5f, -0.5f, -0.5f, 0, 0),
            new(0.5f, 0.5f, 0.5f, 0.125f, 0), new(-0.5f, 0.5f, 0.5f, 0.125f, -0.125f),
        ]),
    ]);
}
