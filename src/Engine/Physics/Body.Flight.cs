using System.Numerics;
using Jitter2.Dynamics;

namespace Vantor.Engine;

public sealed partial class Body
{
    const int MostWalls = 3;                 // the most walls that a fast thing meets in one step

    Vector3 velocityBefore, heldBack;
    float thickness;                         // half its smallest side
    Hit struck;                              // what it runs into in this step
    (Collider Own, Hit Met)? grazed;         // what it slides along, and may have left behind when the step ends

    /// <summary>
    /// What is thin and fast would be on the other side of a wall before the simulation looks. It arrives at the wall in this step
    /// and bounces with its full speed in the next.
    /// </summary>
    void Brake(RigidBody body, float seconds)
    {
        var way = velocityBefore * seconds;
        for (var i = 0; i < MostWalls; i++)
        {
            if (way.LengthSquared() <= thickness * thickness || !Ahead(body.Position.ToNumerics(), way, out var free, out var wall)) return;
            if (free > 0)
            {
                struck = wall;
                heldBack = way * (1 - free) / seconds;
                body.Velocity = (velocityBefore - heldBack).ToJitter();
                return;
            }
            // What it touches already turns it aside, along the surface and perhaps into the next one.
            way -= wall.Normal * Vector3.Dot(way, wall.Normal);
        }
    }

    /// <summary>The share of the way that is free until a wall is touched; 0 if one is touched now.</summary>
    bool Ahead(Vector3 from, Vector3 way, out float free, out Hit wall)
    {
        var length = way.Length();
        var direction = way / length;
        var nearest = length + thickness;
        (free, wall) = (1, default);
        foreach (var collider in Colliders.Along(from, direction, nearest, Colliders.Solid))
        {
            if (collider.fixture is null || Ignores(collider)) continue;
            if (!collider.Meets(from, direction, nearest, out var distance, out var normal)) continue;
            nearest = distance;
            wall = new Hit(from + direction * distance, normal, distance, collider);
        }
        if (wall.Collider is null) return false;
        var slant = -Vector3.Dot(direction, wall.Normal);
        free = nearest * slant <= thickness ? 0 : (nearest * slant - thickness / 2) / (slant * length);
        return free < 1;
    }

    internal void Graze(Collider own, in Hit met) => grazed = (own, met);

    bool Ignores(Collider collider)
    {
        foreach (var shape in shapes ?? [])
            if (!Passages.Open(shape.Collider, collider)) return false;
        return true;
    }
}
