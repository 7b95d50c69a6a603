using System.Numerics;

namespace Vantor.Engine;

/// <summary>Ways over the loaded world. Without one there are none.</summary>
public static class Navigation
{
    static NavigationMap? map;

    public static void Build(IWalkableWorld world) => map = new NavigationMap(world);

    public static void Clear() => map = null;

    /// <summary>
    /// Fills in the corners of a way, the start first; tells whether there is one, and leaves the list alone if not.
    /// </summary>
    /// <param name="jumps">Whoever walks it can climb a full block; everybody can drop down one.</param>
    public static bool Path(Vector3 from, Vector3 to, List<Vector3> corners, bool jumps = true) =>
        map?.Path(from, to, corners, jumps) ?? false;

    /// <summary>The nearest point to stand on, or none within the radius.</summary>
    public static Vector3? Nearest(Vector3 point, float radius) => map?.Nearest(point, radius);

    /// <summary>The point nearest to a goal that can be reached from a place; the place itself if it is on no floor.</summary>
    public static Vector3 Within(Vector3 from, Vector3 goal) => map?.Within(from, goal) ?? from;

    /// <summary>Whether one can stand there as ways run, half a unit away from every wall and abyss.</summary>
    public static bool HasRoom(Vector3 point) => map?.HasRoom(point) ?? false;

    /// <summary>The same place at the height of the floor that is at most a block above or below; unchanged where there is none.</summary>
    public static Vector3 OnFloor(Vector3 point) => map?.OnFloor(point) ?? point;
}
