using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Turns its object by so many degrees every frame, however long that took.</summary>
public class RotationPerFrame : Component
{
    public Vector3 rotPerFrame;

    protected override void OnUpdate() => Transform.Rotate(rotPerFrame);
}
