using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Shows a value from 0 to 1 by filling a sprite.</summary>
public class ProgressBar : Component
{
    static ProgressBar? current;

    float value;

    /// <summary>The bar, slider or scroll bar whose change is being told.</summary>
    public static ProgressBar? Current => current;

    public float Value
    {
        get => value;
        set
        {
            value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (Steps > 1) value = MathF.Round(value * (Steps - 1)) / (Steps - 1);
            if (value == this.value) return;
            this.value = value;
            Arrange();
            Tell();
        }
    }

    /// <summary>The widget behind the filling; it gives the length.</summary>
    public Widget? Background { get; set; }

    public Widget? Foreground { get; set; }

    /// <summary>Moves to the value's place.</summary>
    public SceneObject? Thumb { get; set; }

    public FillDirection Direction { get; set; }

    /// <summary>How many different values there are; 0 for any.</summary>
    public int Steps { get; set; }

    public Handlers Changed { get; private set; } = [];

    private protected bool Upright => Direction is FillDirection.BottomToTop or FillDirection.TopToBottom;
    private protected bool Reversed => Direction is FillDirection.RightToLeft or FillDirection.TopToBottom;

    private protected virtual void Tell() => Changed.Run(ref current, this);

    /// <summary>Brings the widgets in line with the value.</summary>
    public virtual void Arrange()
    {
        if (!Attached) return;
        if (Foreground is Sprite sprite) (sprite.Fill, sprite.FillDirection) = (value, Direction);
        if (Thumb is null || Track is not { } track) return;
        var part = Reversed ? 1 - value : value;
        Thumb.Transform.LocalPosition = On(track, part * (Upright ? track.Size.Y : track.Size.X));
    }

    /// <summary>The middle of the track so far from its lower or left end.</summary>
    private protected Vector3 On(in Bounds track, float way) =>
        Upright ? new Vector3(track.Center.X, track.Min.Y + way, 0) : new Vector3(track.Min.X + way, track.Center.Y, 0);

    /// <summary>The background's box where the thumb hangs.</summary>
    private protected Bounds? Track => Background?.BoundsIn(Transform);

    protected override void OnEnable() => Arrange();
}
