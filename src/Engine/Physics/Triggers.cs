namespace Vantor.Engine;

/// <summary>Looks once a physics step who is inside the trigger volumes.</summary>
static class Triggers
{
    static readonly List<Collider> volumes = [];
    static readonly List<Collider> near = [];
    static readonly Touches touches = new(Hook.TriggerEnter, Hook.TriggerStay, Hook.TriggerExit);

    public static void Add(Collider collider) => volumes.Add(collider);

    public static void Remove(Collider collider) => volumes.Remove(collider);
    public static void End(Collider collider) => touches.End(collider);

    public static void Tell()
    {
        touches.Begin();
        foreach (var volume in volumes) Look(volume);
        near.Clear();
        touches.Tell();
    }

    static void Look(Collider volume)
    {
        near.Clear();
        near.AddRange(Colliders.Near(volume.Bounds, Colliders.Solid));
        near.Sort(static (a, b) => a.order.CompareTo(b.order));
        foreach (var other in near)
        {
            // Two volumes meet once, and things that never move by themselves don't meet at all.
            if (other == volume || other.Trigger && other.order < volume.order) continue;
            if (!volume.Lively && !other.Lively || volume.Body is { } body && body == other.Body) continue;
            if (Passages.Open(volume, other) || volume.Carries(other) || other.Carries(volume)) continue;
            if (volume.Touches(other)) touches.Note(volume, other);
        }
    }

    public static void Reset()
    {
        volumes.Clear();
        touches.Clear();
    }
}
