using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A stick on the screen.</summary>
public class TouchStick : Component
{
    public bool Pressed() => false;
    public bool JustPressed() => false;
    public bool JustReleased() => false;

    /// <summary>At most 1 long.</summary>
    public Vector2 GetVec() => Vector2.Zero;
}
