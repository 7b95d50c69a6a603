using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The way of a body that another client moves: between its words it goes on as it last went.</summary>
sealed class Following
{
    const float Quickness = 8;                   // of the way to where it should be, in a second
    const float LongestSilence = 0.75f;          // then it stands: whoever led it may be gone
    const float Leap = 6;                        // blocks that nobody drives between two words

    Vector3 position, turning;
    Quaternion rotation = Quaternion.Identity;
    float heardAt;

    public Vector3 Velocity { get; private set; }

    public void Take(Vector3 position, Quaternion rotation, Vector3 velocity, Vector3 turning) =>
        (this.position, this.rotation, Velocity, this.turning, heardAt) = (position, rotation, velocity, turning, Time.Now);

    public void Move(Transform body)
    {
        if (Time.Now > heardAt + LongestSilence) Velocity = turning = default;
        position += Velocity * Time.Delta;
        if (turning.LengthSquared() > 1e-6f) rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.Normalize(turning), turning.Length() * Time.Delta) * rotation);
        var share = Vector3.Distance(body.Position, position) > Leap ? 1 : 1 - MathF.Exp(-Quickness * Time.Delta);
        body.SetPose(Blend.Lerp(body.Position, position, share), Blend.Slerp(body.Rotation, rotation, share));
    }

    /// <summary>From now on this client moves it, from where it was, and as fast.</summary>
    public void HandOver(Body body)
    {
        body.Transform.SetPose(position, rotation);
        body.Kinematic = false;
        (body.Velocity, body.AngularVelocity) = (Velocity, turning);
    }
}
