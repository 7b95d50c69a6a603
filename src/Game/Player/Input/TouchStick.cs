using System.Numerics;

namespace Vantor.Game;

/// <summary>A stick on the screen.</summary>
public class TouchStick : TouchableControl
{
    /// <summary>At most 1 long; in the frame of its release still the last push.</summary>
    public Vector2 GetVec() => Deflection;
}
