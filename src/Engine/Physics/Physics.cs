using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Questions about what stands where. Triggers are ignored unless asked for; a collider that a ray starts inside is not hit.
/// </summary>
public static class Physics
{
    /// <summary>The nearest thing in the way.</summary>
    public static bool Ray(Vector3 from, Vector3 direction, out Hit hit, float length = float.MaxValue, int mask = ~0, bool triggers = false)
    {
        hit = default;
        if (!Aim(ref direction)) return false;
        var found = false;
        foreach (var collider in Colliders.Along(from, direction, length, mask))
        {
            if (collider.Trigger && !triggers) continue;
            if (!collider.Meets(from, direction, length, out var distance, out var normal)) continue;
            length = distance;
            hit = new Hit(from + direction * distance, normal, distance, collider);
            found = true;
        }
        return found;
    }

    /// <summary>Fills the buffer with the nearest hits, nearest first and one for each collider; tells how many.</summary>
    public static int Rays(Vector3 from, Vector3 direction, Span<Hit> hits, float length = float.MaxValue, int mask = ~0,
        bool triggers = false)
    {
        if (!Aim(ref direction)) return 0;
        var count = 0;
        foreach (var collider in Colliders.Along(from, direction, length, mask))
        {
            if (collider.Trigger && !triggers) continue;
            if (!collider.Meets(from, direction, length, out var distance, out var normal)) continue;
            var at = count;
            while (at > 0 && hits[at - 1].Distance > distance) at--;
            if (at == hits.Length) continue;
            count = Math.Min(count + 1, hits.Length);
            hits[at..(count - 1)].CopyTo(hits[(at + 1)..]);
            hits[at] = new Hit(from + direction * distance, normal, distance, collider);
        }
        hits[count..].Clear();           // callers keep the span: what an earlier battle left in it would hold that battle
        return count;
    }

    public static bool Blocked(Vector3 from, Vector3 to, int mask = ~0) => Ray(from, to - from, out _, Vector3.Distance(from, to), mask);

    /// <summary>Every collider that a ball touches, once each, triggers included.</summary>
    public static int Overlap(Vector3 centre, float radius, Span<Collider> found, int mask = ~0)
    {
        var count = 0;
        foreach (var collider in Colliders.Near(new Bounds(centre, centre).Grown(radius), mask))
        {
            if (count == found.Length) break;
            if (Vector3.DistanceSquared(centre, collider.Nearest(centre)) <= radius * radius) found[count++] = collider;
        }
        found[count..].Clear();
        return count;
    }

    /// <summary>Lets two colliders pass through each other from now on, or no longer.</summary>
    public static void Ignore(Collider a, Collider b, bool ignore = true) => Passages.Set(a, b, ignore);

    /// <summary>Gives a direction the length 1; a direction to nowhere meets nothing.</summary>
    internal static bool Aim(ref Vector3 direction)
    {
        var length = direction.Length();
        if (!(length > 0) || !float.IsFinite(length)) return false;
        direction /= length;
        return true;
    }

    internal static void Step(float seconds)
    {
        Colliders.Update(Colliders.Solid);
        Bodies.Step(seconds);
        Colliders.MakeRoom();
        Triggers.Tell();
    }

    internal static void Reset()
    {
        Colliders.Reset();
        Bodies.Reset();
        Triggers.Reset();
        Passages.Reset();
    }
}
