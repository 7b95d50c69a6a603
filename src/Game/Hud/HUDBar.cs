using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A bar with a number.</summary>
public class HUDBar : Component
{
    public string format = "";

    /// <summary>Counts down instead of up.</summary>
    public bool showOneMinus;

    public float value, maxvalue = 100;
}
