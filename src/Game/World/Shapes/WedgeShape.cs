namespace Vantor.Game;

/// <summary>An upright wedge: the whole -z side, half of the -x side, and a diagonal face between them.</summary>
static class WedgeShape
{
    public static readonly GeomInfo Table = new(
    [
        new([0, 1, 2],    // top
        [
            new(0.5f, 0.5f, -0.5f, 0, 0), new(-0.5f, 0.5f, -0.5f, 0.124f, 0), new(-0.5f, 0.5f, 0, 0.124f, -0.063f),
        ]),
        new([0, 1, 2],    // bottom
        [
            new(0.5f, -0.5f, -0.5f, 0.124f, 0), new(-0.5f, -0.5f, 0, 0, -0.063f), new(-0.5f, -0.5f, -0.5f, 0, 0),
        ]),
        new([], []),    // +z
        new([0, 1, 2, 1, 0, 3],    // -z
        [
            new(-0.5f, -0.5f, -0.5f, 0.124f, 0), new(0.5f, 0.5f, -0.5f, 0, -0.125f),
            new(0.5f, -0.5f, -0.5f, 0.124f, -0.125f), new(-0.5f, 0.5f, -0.5f, 0, 0),
        ]),
        new([], []),    // +x
        new([0, 1, 2, 1, 0, 3],    // -x
        [
            new(-0.5f, 0.5f, 0, 0, -0.062f), new(-0.5f, -0.5f, -0.5f, 0.124f, 0),
            new(-0.5f, -0.5f, 0, 0.124f, -0.063f), new(-0.5f, 0.5f, -0.5f, 0, 0),
        ]),
        new([0, 1, 2, 1, 0, 3],    // inner
        [
            new(-0.5f, -0.5f, 0, 0.124f, -0.125f), new(0.5f, 0.5f, -0.5f, 0, 0),
            new(-0.5f, 0.5f, 0, 0, -0.125f), new(0.5f, -0.5f, -0.5f, 0.124f, 0),
        ]),
    ]);
}
