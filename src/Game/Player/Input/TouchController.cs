using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Holds the sticks and zones of the screen; keys and mouse move the sticks too.</summary>
public class TouchController : Component
{
    /// <summary>The first walks, the second aims and fires.</summary>
    public TouchStick[] sticks = [];

    public TouchStick GetStick(int index) => sticks[index];
}
