using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>The solid things near somebody who moves, fetched once for a whole move: all its sweeps run over this short list.</summary>
sealed class Surroundings
{
    const float Close = 1e-4f;            // counts as touching
    const int MostSteps = 24;             // a sweep closes in within a few; only grazing an edge takes more

    readonly List<Triangle> triangles = [];
    readonly List<Collider> triangleOwners = [];
    readonly List<Round> rounds = [];
    int firmTriangles, firmRounds;        // they come first; the others push nobody away
    Vector3 ownWay;

    readonly record struct Round(Vector3 Bottom, Vector3 Top, float Radius, Collider Collider);

    public void Fetch(CharacterController mover, in Bounds box)
    {
        triangles.Clear();
        triangleOwners.Clear();
        rounds.Clear();
        // Figures born in one place part in all directions.
        ownWay = Vector3.Transform(Vector3.UnitX, Angles.Rotation(0, mover.order * 137.5f % 360));
        var near = Colliders.Near(box, Colliders.Solid);
        Take(near, mover, box, firm: true);
        (firmTriangles, firmRounds) = (triangles.Count, rounds.Count);
        Take(near, mover, box, firm: false);
    }

    void Take(List<Collider> near, CharacterController mover, in Bounds box, bool firm)
    {
        foreach (var collider in near)
        {
            if (collider.Trigger || mover.Carries(collider) || mover.Passes(collider)) continue;
            if (CharacterController.YieldsTo(collider) == firm) collider.AddTo(this, box);
        }
    }

    public void Add(in Triangle triangle, Collider collider)
    {
        if (triangle.Flat) return;
        triangles.Add(triangle);
        triangleOwners.Add(collider);
    }

    public void Add(Vector3 bottom, Vector3 top, float radius, Collider collider) => rounds.Add(new Round(bottom, top, radius, collider));

    /// <summary>Moves an upright capsule until its surface would touch something.</summary>
    public bool Sweep(Vector3 bottom, Vector3 top, float radius, Vector3 way, out Contact contact)
    {
        contact = default;
        var length = way.Length();
        if (length < 1e-7f) return false;
        var nearest = 1f;
        var found = false;
        for (var i = 0; i < triangles.Count; i++)
        {
            var triangle = triangles[i];
            var approach = -Vector3.Dot(way, triangle.Normal);
            // Only a front can stop anybody. Skipping what one moves along also keeps the seams of floors and walls from catching.
            if (approach <= length * 1e-3f) continue;
            float low = Vector3.Dot(bottom - triangle.A, triangle.Normal), high = Vector3.Dot(top - triangle.A, triangle.Normal);
            if (Math.Min(low, high) - approach > radius || Math.Max(low, high) < 0) continue;
            if (!Approach(new ToTriangle(triangle), bottom, top, radius, way, length, ref nearest, out var normal, out var point)) continue;
            contact = new Contact(nearest, normal, point, triangle.Normal, triangleOwners[i]);
            found = true;
        }
        foreach (var round in rounds)
        {
            var reach = radius + round.Radius;
            if (!Approach(new ToRound(round), bottom, top, reach, way, length, ref nearest, out var normal, out var point)) continue;
            contact = new Contact(nearest, normal, point + normal * round.Radius, normal, round.Collider);
            found = true;
        }
        return found;
    }

    interface IDistance
    {
        float To(Vector3 bottom, Vector3 top, out Vector3 here, out Vector3 there);

        /// <summary>Where it pushes somebody whose axis runs through it; nowhere if it lets him out any way.</summary>
        Vector3 Push { get; }
    }

    readonly struct ToTriangle(Triangle triangle) : IDistance
    {
        public Vector3 Push => triangle.Normal;

        public float To(Vector3 bottom, Vector3 top, out Vector3 here, out Vector3 there) =>
            MathF.Sqrt(Geometry.BetweenSegmentAndTriangle(bottom, top, triangle, out here, out there));
    }

    readonly struct ToRound(Round round) : IDistance
    {
        public Vector3 Push => default;

        public float To(Vector3 bottom, Vector3 top, out Vector3 here, out Vector3 there) =>
            MathF.Sqrt(Geometry.BetweenSegments(bottom, top, round.Bottom, round.Top, out here, out there));
    }

    /// <summary>Advances by the free distance again and again until it is used up: no convex thing can be overshot that way.</summary>
    static bool Approach<T>(T obstacle, Vector3 bottom, Vector3 top, float reach, Vector3 way, float length,
        ref float nearest, out Vector3 normal, out Vector3 point) where T : struct, IDistance
    {
        normal = point = default;
        var part = 0f;
        for (var step = 0; step < MostSteps; step++)
        {
            var moved = way * part;
            var distance = obstacle.To(bottom + moved, top + moved, out var here, out point);
            normal = distance > 1e-5f ? (here - point) / distance : obstacle.Push;
            var closing = -Vector3.Dot(way, normal);
            if (closing <= length * 1e-3f) return false;
            var free = distance - reach;
            if (free <= Close)
            {
                nearest = part;
                return true;
            }
            part += free / closing;
            if (part >= nearest) return false;
        }
        nearest = part;
        return true;
    }

    /// <summary>The largest step that frees a capsule from what it overlaps by more than the tolerance; none if it stands free.</summary>
    public Vector3 WayOut(Vector3 bottom, Vector3 top, float radius, float tolerance)
    {
        var deepest = tolerance;
        var wayOut = Vector3.Zero;
        for (var i = 0; i < firmTriangles; i++)
        {
            var triangle = triangles[i];
            float low = Vector3.Dot(bottom - triangle.A, triangle.Normal), high = Vector3.Dot(top - triangle.A, triangle.Normal);
            if (Math.Min(low, high) > radius - deepest || Math.Max(low, high) < 0) continue;
            var distance = MathF.Sqrt(Geometry.BetweenSegmentAndTriangle(bottom, top, triangle, out var here, out var there));
            var crossing = distance < 1e-5f;
            var depth = crossing ? radius - Math.Min(low, high) : radius - distance;
            if (depth <= deepest) continue;
            deepest = depth;
            wayOut = (crossing ? triangle.Normal : (here - there) / distance) * depth;
        }
        foreach (var round in CollectionsMarshal.AsSpan(rounds)[..firmRounds])
        {
            var distance = MathF.Sqrt(Geometry.BetweenSegments(bottom, top, round.Bottom, round.Top, out var here, out var there));
            if (radius + round.Radius - distance <= deepest) continue;
            deepest = radius + round.Radius - distance;
            wayOut = (distance > 1e-5f ? (here - there) / distance : ownWay) * deepest;
        }
        return wayOut;
    }
}
