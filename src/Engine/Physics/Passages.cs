namespace Vantor.Engine;

/// <summary>Which colliders take no notice of each other: single pairs, and whole layers.</summary>
static class Passages
{
    // Hit zones ride on the bones of figures that have a capsule of their own; loose ones fall onto the world and its scenery.
    const int MetByBones = 1 << Layers.World | 1 << Layers.Default;

    static readonly HashSet<(Collider, Collider)> ignored = [];

    public static void Set(Collider a, Collider b, bool ignore)
    {
        if (!ignore)
        {
            ignored.Remove((a, b));
            ignored.Remove((b, a));
            return;
        }
        if (ignored.Contains((b, a))) return;
        if (ignored.Add((a, b)) && ignored.Count % 64 == 0) ignored.RemoveWhere(pair => !pair.Item1.IsAlive || !pair.Item2.IsAlive);
    }

    public static bool Open(Collider a, Collider b) =>
        !LayersMeet(a.Object.Layer, b.Object.Layer) || ignored.Count > 0 && (ignored.Contains((a, b)) || ignored.Contains((b, a)));

    static bool LayersMeet(int a, int b) =>
        (a != Layers.Bones || (MetByBones >> b & 1) != 0) && (b != Layers.Bones || (MetByBones >> a & 1) != 0);

    public static void Reset() => ignored.Clear();
}
