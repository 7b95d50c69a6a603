using System.Numerics;

namespace Vantor.Engine;

public sealed partial class CharacterController
{
    const int MostSlides = 4;            // the most walls along which one move slides
    const int MostWaysOut = 4;
    const float StepSlack = 0.02f;       // a step as high as the offset is still climbed
    const float EdgeHold = 0.5f;         // an edge holds whoever rests on it with this much of the push going upward

    static readonly Surroundings surroundings = new();

    Vector3 low, high;                   // the ends of the capsule's axis during a move
    float girth;                         // its radius with the skin
    bool walking;                        // it came from firm ground: any edge holds for as long as the way over it lasts

    /// <summary>Goes as far as the surroundings allow. Call it once a frame, also when it only falls or rests.</summary>
    public void Move(Vector3 displacement)
    {
        if (!Running || !float.IsFinite(displacement.LengthSquared())) return;
        Ride();
        SetOut(displacement);
        MakeRoom(displacement);

        var start = low;
        var wasGrounded = Grounded;
        (Grounded, HitSides, HitAbove) = (false, false, false);
        if (displacement.Y > 0) HitAbove = Go(new Vector3(0, displacement.Y, 0), out _);
        var way = displacement with { Y = 0 };
        pace = Time.Delta > 0 ? way.Length() / Time.Delta : 0;
        walking = wasGrounded && way != Vector3.Zero;
        if (way != Vector3.Zero) Walk(way);
        if (displacement.Y <= 0) Settle(-displacement.Y, wasGrounded);
        else ground = null;

        Velocity = Time.Delta > 0 ? (low - start) / Time.Delta : default;
        Arrive();
    }

    void SetOut(Vector3 displacement)
    {
        Place();
        (low, high, girth) = (bottom, top, reach + Skin);
        LookAround(displacement);
    }

    /// <summary>Fetches everything that can be touched on a way and one after it, wherever slopes and walls turn them.</summary>
    void LookAround(Vector3 way, Vector3 further = default)
    {
        var box = new Bounds(low, high).Grown(girth + StepSlack + way.Length() + further.Length());
        surroundings.Fetch(this, new Bounds(box.Min - new Vector3(0, StepOffset, 0), box.Max + new Vector3(0, StepOffset, 0)));
    }

    void Arrive()
    {
        if (low != bottom) Transform.Position += low - bottom;
        leftAt = Transform.Position;
    }

    /// <summary>Goes straight on until something is in the way.</summary>
    bool Go(Vector3 way, out Contact contact)
    {
        var stopped = surroundings.Sweep(low, high, girth, way, out contact);
        Shift(stopped ? way * contact.Part : way);
        return stopped;
    }

    void Shift(Vector3 way)
    {
        low += way;
        high += way;
    }

    /// <summary>Steps out of what has moved into it, as far as others leave room: nobody is pushed through a wall.</summary>
    void MakeRoom(Vector3 displacement)
    {
        for (var i = 0; i < MostWaysOut; i++)
        {
            var wayOut = surroundings.WayOut(low, high, girth, Skin / 10);
            if (wayOut == Vector3.Zero) return;
            LookAround(wayOut, displacement);
            if (!Go(wayOut, out var contact)) continue;
            wayOut *= 1 - contact.Part;
            Go(wayOut - contact.Normal * Vector3.Dot(wayOut, contact.Normal), out _);
        }
    }

    void Walk(Vector3 way)
    {
        var (startLow, startHigh) = (low, high);
        HitSides = Slide(way);
        if (!HitSides || !walking) return;

        var (plainLow, plainHigh) = (low, high);
        (low, high) = (startLow, startHigh);
        if (Climb(way, startLow.Y - girth, (plainLow - startLow).LengthSquared())) HitSides = false;
        else (low, high) = (plainLow, plainHigh);
    }

    /// <summary>Up, over and down again; it counts if it led farther and onto something that is no higher than a step.</summary>
    bool Climb(Vector3 way, float feet, float plainWay)
    {
        var start = low;
        var stand = ground is null ? feet : Math.Max(feet, groundPointInWorld.Y);        // on a step's edge it is as high as that edge
        var highest = stand + StepOffset + StepSlack;
        Pass(highest - feet, highest);
        var lift = low.Y - start.Y;
        Slide(way);
        var landed = Pass(-lift, highest);
        var gone = (low - start) with { Y = 0 };
        return landed && gone.LengthSquared() > plainWay + 1e-8f;
    }

    /// <summary>Goes up or down beside edges that only graze it. True once it rests on something that is not too high.</summary>
    bool Pass(float rise, float highest)
    {
        var goal = low.Y + rise;
        var way = new Vector3(0, rise, 0);
        for (var i = 0; i < MostSlides; i++)
        {
            var met = Go(way, out var contact);
            if (met && Holds(contact) && contact.Point.Y <= highest) return true;
            way = new Vector3(0, goal - low.Y, 0);
            if (MathF.Abs(way.Y) < Skin / 10) return false;
            if (met) way -= contact.Normal * Math.Min(0, Vector3.Dot(way, contact.Normal));
        }
        return false;
    }

    /// <summary>Goes up ramps and along walls; true if a wall took part of the way.</summary>
    bool Slide(Vector3 way)
    {
        var hitWall = false;
        var lastWall = Vector3.Zero;
        for (var i = 0; i < MostSlides && Go(way, out var contact); i++)
        {
            way *= 1 - contact.Part;
            if (contact.Normal.Y >= leastRise)
            {
                way.Y = -(contact.Normal.X * way.X + contact.Normal.Z * way.Z) / contact.Normal.Y;
                continue;
            }
            hitWall = true;
            way.Y = 0;
            var wall = contact.Normal with { Y = 0 };
            if (wall.LengthSquared() < 1e-6f) return true;
            wall = Vector3.Normalize(wall);
            Push(contact, -wall);
            way -= wall * Math.Min(0, Vector3.Dot(way, wall));
            // In a corner the way along one wall leads into the other.
            if (lastWall != Vector3.Zero && Vector3.Dot(way, lastWall) < 0) return true;
            lastWall = wall;
        }
        return hitWall;
    }

    /// <summary>Falls, and follows the ground down slopes and steps.</summary>
    void Settle(float fall, bool wasGrounded)
    {
        var probe = fall + (wasGrounded ? StepOffset + StepSlack : Skin);
        if (!surroundings.Sweep(low, high, girth, new Vector3(0, -probe, 0), out var contact))
        {
            Shift(new Vector3(0, -fall, 0));
            ground = null;
            return;
        }
        var drop = contact.Part * probe;
        if (Holds(contact))
        {
            Shift(new Vector3(0, -drop, 0));
            StandOn(contact);
            return;
        }
        Shift(new Vector3(0, -Math.Min(drop, fall), 0));
        if (drop < fall) Slip(fall - drop, contact);
        if (!Grounded) ground = null;
    }

    bool Holds(in Contact contact) =>
        contact.Normal.Y >= leastRise || contact.Side.Y >= leastRise && (walking || contact.Normal.Y >= EdgeHold);

    /// <summary>Slides down what is too steep to stand on. Where it is wedged in and gets nowhere, it stands.</summary>
    void Slip(float fall, Contact contact)
    {
        var start = low.Y;
        var way = new Vector3(0, -fall, 0);
        for (var i = 0; i < MostSlides; i++)
        {
            way -= contact.Normal * Math.Min(0, Vector3.Dot(way, contact.Normal));
            if (!Go(way, out var next)) return;
            way *= 1 - next.Part;
            contact = next;
            if (!Holds(contact)) continue;
            StandOn(contact);
            return;
        }
        if (start - low.Y < fall * 0.01f) StandOn(contact);
    }

    void StandOn(in Contact contact)
    {
        Grounded = true;
        StayOn(contact.Collider, contact.Point);
    }
}
