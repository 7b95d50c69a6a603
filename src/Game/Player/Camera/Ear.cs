using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Hears for the local player: over his avatar, not at the eye high above it, where a foe would drown the own weapon. Left and right are
/// the screen's.
/// </summary>
public sealed class Ear : Component
{
    /// <summary>Lower, a foe at one's side would be silent in the other ear.</summary>
    static readonly Vector3 place = new(0, 5.5f, 0);

    public required Transform eye;

    protected override void OnEnable() => Sound.Listener = Transform;

    protected override void OnDisable()
    {
        if (Sound.Listener == Transform) Sound.Listener = null;
    }

    protected override void OnLateUpdate()
    {
        if (eye.Object.IsAlive) Transform.Rotation = eye.Rotation;
        Transform.LocalPosition = place;
    }
}
