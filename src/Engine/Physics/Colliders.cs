using System.Numerics;
using Jitter2.Collision;
using Jitter2.DataStructures;

namespace Vantor.Engine;

/// <summary>All colliders that are switched on, in a tree of boxes. Those that moved find their new place at the next question.</summary>
static class Colliders
{
    /// <summary>What stands in anybody's way; hit zones don't.</summary>
    public const int Solid = ~(1 << Layers.Bones);

    static readonly List<Collider> moved = [];
    static readonly List<Collider> movedZones = [];   // hit zones follow every bone in every frame, but only shots ask for them
    static readonly List<Collider> found = [];
    static readonly List<Collider> pushers = [];
    static DynamicTree tree = NewTree();

    public static IEnumerable<Collider> All
    {
        get
        {
            foreach (var proxy in tree.Proxies) yield return ((ColliderProxy)proxy).Collider;
        }
    }

    static DynamicTree NewTree() => new(static (_, _) => false);

    public static void Add(Collider collider)
    {
        collider.nextHere = collider.Transform.colliders;
        collider.Transform.colliders = collider;
        var proxy = collider.proxy = new ColliderProxy(collider);
        proxy.Fit();
        tree.AddProxy(proxy, false);
        if (collider.Trigger) Triggers.Add(collider);
        Bodies.Refit(collider);
    }

    public static void Remove(Collider collider)
    {
        if (collider.proxy is not { } proxy) return;
        tree.RemoveProxy(proxy);
        collider.proxy = null;
        Unlink(collider);
        Bodies.Refit(collider);
        Triggers.Remove(collider);
        // Last, because whoever hears of it may switch the collider on again.
        Bodies.End(collider);
        Triggers.End(collider);
    }

    static void Unlink(Collider collider)
    {
        ref var at = ref collider.Transform.colliders;
        while (at is not null && at != collider) at = ref at.nextHere;
        if (at is not null) at = collider.nextHere;
        collider.nextHere = null;
    }

    /// <summary>Called for every collider of a transform that changed: must stay cheap.</summary>
    public static void Moved(Collider collider)
    {
        collider.travelled |= collider.started;
        Misplaced(collider);
    }

    /// <summary>Notes a collider that has moved: it finds its new place at the next question.</summary>
    public static void Misplaced(Collider collider)
    {
        if (collider.proxy is not { Moved: false } proxy) return;
        proxy.Moved = true;
        (collider.Object.Layer == Layers.Bones ? movedZones : moved).Add(collider);
    }

    /// <summary>The object's layer has changed: whether and where it waits for its new place depends on that.</summary>
    public static void Sort(Collider collider)
    {
        if (collider.proxy is not { } proxy) return;
        proxy.Moved = false;
        Misplaced(collider);
        Bodies.Refit(collider);
    }

    public static void Update(int mask)
    {
        foreach (var collider in moved)
        {
            if (!Update(collider)) continue;
            if (collider.fixture is { } fixture) Bodies.Moved(fixture);
            if (!collider.Trigger && collider is not CharacterController) pushers.Add(collider);
        }
        moved.Clear();
        if ((mask >> Layers.Bones & 1) == 0) return;
        foreach (var collider in movedZones) Update(collider);
        movedZones.Clear();
    }

    static bool Update(Collider collider)
    {
        if (collider.proxy is not { Moved: true } proxy) return false;
        proxy.Moved = false;
        if (proxy.Fit()) tree.Update(proxy);
        return true;
    }

    /// <summary>Figures make room for the solid things that moved since the last physics step.</summary>
    public static void MakeRoom()
    {
        Update(Solid);
        CharacterController.YieldTo(pushers);
        pushers.Clear();
    }

    /// <summary>Colliders whose boxes a ray may meet within its length. The list is good until the next question.</summary>
    public static List<Collider> Along(Vector3 from, Vector3 direction, float length, int mask)
    {
        Update(mask);
        found.Clear();
        if (tree.Root == DynamicTree.NullNode) return found;
        var inverse = Geometry.Inverse(direction);
        var nodes = tree.Nodes;
        Span<int> waiting = stackalloc int[256];
        var depth = 0;
        waiting[depth++] = tree.Root;
        while (depth > 0)
        {
            ref readonly var node = ref nodes[waiting[--depth]];
            Vector3 min = node.ExpandedBox.Min.ToNumerics(), max = node.ExpandedBox.Max.ToNumerics();
            if (Geometry.Entry(min, max, from, inverse, length) == float.MaxValue) continue;
            if (!node.IsLeaf)
            {
                waiting[depth++] = node.Left;
                waiting[depth++] = node.Right;
                continue;
            }
            var collider = ((ColliderProxy)node.Proxy!).Collider;
            if ((mask >> collider.Object.Layer & 1) != 0) found.Add(collider);
        }
        return found;
    }

    /// <summary>Colliders whose boxes touch the given one. The list is good until the next question.</summary>
    public static List<Collider> Near(in Bounds box, int mask)
    {
        Update(mask);
        found.Clear();
        var sink = new Sink(found, mask, box);
        tree.Query(ref sink, new(box.Min.ToJitter(), box.Max.ToJitter()));
        return found;
    }

    readonly struct Sink(List<Collider> found, int mask, Bounds box) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy item)
        {
            var collider = ((ColliderProxy)item).Collider;
            if ((mask >> collider.Object.Layer & 1) != 0 && collider.worldBounds.Touches(box)) found.Add(collider);
        }
    }

    public static void Reset()
    {
        moved.Clear();
        movedZones.Clear();
        found.Clear();
        pushers.Clear();
        tree = NewTree();
    }
}
