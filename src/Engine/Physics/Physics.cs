using System.Numerics;

namespace Vantor.Engine;

/// <summary>Questions about what stands where. Triggers are ignored unless asked for; a collider that a ray starts inside is not hit.</summary>
public static class Physics
{
    public static bool Ray(Vector3 from, Vector3 direction, out Hit hit, float length = float.MaxValue, int mask = ~0, bool triggers = false) => throw new NotImplementedException();

    /// <summary>Fills the buffer with the nearest hits, nearest first; tells how many.</summary>
    public static int Rays(Vector3 from, Vector3 direction, Span<Hit> hits, float length = float.MaxValue, int mask = ~0, bool triggers = false) => throw new NotImplementedException();

    public static bool Blocked(Vector3 from, Vector3 to, int mask = ~0) => throw new NotImplementedException();

    /// <summary>Every collider that a ball touches, once each, triggers included.</summary>
    public static int Overlap(Vector3 centre, float radius, Span<Collider> found, int mask = ~0) => throw new NotImplementedException();

    public static void Ignore(Collider a, Collider b, bool ignore = true) => throw new NotImplementedException();

    internal static void Step(float seconds) { }
    internal static void Reset() { }
}
