using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Moves its object there and back again, resting at both ends.</summary>
public sealed class Shuttle : Component
{
    const float Seconds = 8;

    public required Vector3 Way { get; init; }

    Vector3 start;

    protected override void OnStart() => start = Transform.Position;

    protected override void OnPhysicsStep()
    {
        var swing = MathF.Sin(Time.Now / Seconds * MathF.Tau) * 0.75f + 0.5f;
        Transform.Position = start + Way * Math.Clamp(swing, 0, 1);
    }
}
