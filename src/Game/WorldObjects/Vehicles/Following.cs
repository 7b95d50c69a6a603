using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The way of a vehicle that another client moves: between its words it goes on as it last went, but through no wall.</summary>
sealed class Following
{
    const float Quickness = 8;                   // the higher, the sooner the vehicle is at its true place
    const float LongestSilence = 0.75f;          // seconds after which the vehicle stands: the client that moved it may be gone
    const float OldestWord = 0.5f;
    const float Leap = 6;                        // blocks that nobody drives between two words
    const float Middle = 0.6f, HalfLength = 1.5f;

    Vector3 position, turning;
    Quaternion rotation = Quaternion.Identity;
    float heardAt;
    float? room;                                 // blocks to the next wall; none until it goes on by itself

    public Vector3 Velocity { get; private set; }

    /// <summary>Takes over how the vehicle moves on this client.</summary>
    public void Take(Transform body, Vector3 velocity, Vector3 turning) =>
        (position, rotation, Velocity, this.turning, heardAt, room) = (body.Position, body.Rotation, velocity, turning, Time.Now, null);

    /// <summary>Takes over what another client has told, so many seconds ago, of the vehicle.</summary>
    /// <param name="braking">By how much it has slowed down in a second since.</param>
    public void Hear(Vector3 position, Quaternion rotation, Vector3 velocity, Vector3 turning, float age, float braking)
    {
        (this.position, this.rotation, Velocity, this.turning, heardAt, room) = (position, rotation, velocity, turning, Time.Now, null);
        GoOn(Math.Clamp(age, 0, OldestWord), braking);
    }

    float LookAhead()
    {
        var reach = Velocity.Length() * (LongestSilence + OldestWord) + HalfLength;
        var wall = Physics.Ray(position + new Vector3(0, Middle, 0), Velocity, out var hit, reach, GameLayerMask.solid);
        return wall ? MathF.Max(0, hit.Distance - HalfLength) : float.MaxValue;
    }

    /// <param name="braking">By how much it slows down in a second.</param>
    public void Move(Transform body, float braking)
    {
        if (Time.Now > heardAt + LongestSilence) Velocity = turning = default;
        GoOn(Time.Delta, braking);
        var share = Vector3.Distance(body.Position, position) > Leap ? 1 : 1 - MathF.Exp(-Quickness * Time.Delta);
        body.SetPose(Blend.Lerp(body.Position, position, share), Blend.Slerp(body.Rotation, rotation, share));
    }

    void GoOn(float seconds, float braking)
    {
        var left = room ?? LookAhead();
        var speed = Velocity.Length();
        var rolls = braking > 0 ? MathF.Min(seconds, speed / braking) : seconds;                // seconds until it stands
        var length = MathF.Min(left, (speed - braking * rolls / 2) * rolls);
        room = left - length;
        if (speed > 0)
        {
            position += Velocity * (length / speed);
            Velocity *= left > 0 ? (speed - braking * rolls) / speed : 0;
        }
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turning.Y * seconds);          // off a ramp it would else go on tipping over
        rotation = Quaternion.Normalize(turn * rotation);
        Velocity = Vector3.Transform(Velocity, turn);                        // wheels follow the bend
    }

    /// <summary>Hands the vehicle over to this client's physics, with its place and speed.</summary>
    public void HandOver(Body body)
    {
        body.Transform.SetPose(position, rotation);
        body.Kinematic = false;
        (body.Velocity, body.AngularVelocity) = (Velocity, turning);
    }
}
