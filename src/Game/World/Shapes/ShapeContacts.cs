using System.Numerics;

namespace Vantor.Game;

/// <summary>What two blocks side by side leave to be seen of each other.</summary>
static class ShapeContacts
{
    const int PointsInRow = 8;

    /// <summary>The points of each side, of 8 x 8, on which the shape has a face.</summary>
    static readonly ulong[,] faces = Faces();

    /// <summary>The neighbour's own side lies over all that the shape has there: nobody sees or passes it.</summary>
    public static bool Covers(int shape, int side, int neighbor) => (faces[shape, side] & ~faces[neighbor, side ^ 1]) == 0;

    /// <summary>Between the two there is room through which one looks into the shape's cell.</summary>
    public static bool IsOpen(int shape, int side, int neighbor) => (faces[shape, side] | faces[neighbor, side ^ 1]) != ulong.MaxValue;

    static ulong[,] Faces()
    {
        var all = new ulong[BlockShapes.Count, GeometryGenerator.neighbors.Length];
        for (var shape = 0; shape < BlockShapes.Count; shape++)
            for (var side = 0; side < GeometryGenerator.neighbors.Length; side++) all[shape, side] = PointsOn(BlockShapes.Get(shape).parts[side], side / 2);
        return all;
    }

    static ulong PointsOn(GeomPart part, int axis)
    {
        var points = 0ul;
        for (var i = 0; i < PointsInRow * PointsInRow; i++)
        {
            // Off the diagonals: no point may lie on the edge that two shapes share.
            var point = new Vector2((i % PointsInRow + 0.5f) / PointsInRow - 0.5f, (i / PointsInRow + 0.4f) / PointsInRow - 0.5f);
            for (var corner = 0; corner < part.Indexes.Length; corner += 3)
                if (Contains(Corner(corner), Corner(corner + 1), Corner(corner + 2), point)) points |= 1ul << i;
        }
        return points;

        Vector2 Corner(int at)
        {
            var corner = part.Vertices[part.Indexes[at]];
            return axis switch { 0 => new(corner.X, corner.Z), 1 => new(corner.X, corner.Y), _ => new(corner.Z, corner.Y) };
        }
    }

    static bool Contains(Vector2 a, Vector2 b, Vector2 c, Vector2 point)
    {
        var (ab, bc, ca) = (Turn(a, b, point), Turn(b, c, point), Turn(c, a, point));
        return ab > 0 == bc > 0 && bc > 0 == ca > 0;
    }

    static float Turn(Vector2 from, Vector2 to, Vector2 point) => (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
