using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A stick or a button on the screen that a finger can hold. The deflection is the way from its middle to its edge, length 0
/// to 1; a button has none.
/// </summary>
public interface ITouchable
{
    void TouchDown(Vector2 deflection);

    /// <summary>Once a frame while it is held, also when nothing moves.</summary>
    void TouchMove(Vector2 deflection);

    /// <summary>With the last deflection before it was let go.</summary>
    void TouchUp(Vector2 deflection);
}
