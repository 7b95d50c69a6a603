namespace Vantor.Engine.Ui;

/// <summary>Shows a value from 0 to 1 by filling a sprite.</summary>
public class ProgressBar : Component
{
    /// <summary>The bar, slider or scroll bar whose change is being told.</summary>
    public static ProgressBar? Current { get; private set; }

    public float Value { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The widget behind the filling; it gives the length.</summary>
    public Widget? Background { get; set; }

    public Widget? Foreground { get; set; }

    /// <summary>Moves to the value's place.</summary>
    public SceneObject? Thumb { get; set; }

    public FillDirection Direction { get; set; }

    /// <summary>How many different values there are; 0 for any.</summary>
    public int Steps { get; set; }

    public Handlers Changed { get; private set; } = [];
}
