using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>A narrow window shows more above and below, as the screens do, and loses nothing at its sides.</summary>
public sealed class KeepsWidth : FitsWindow
{
    const float Narrow = 5 / 3f;

    /// <summary>The vertical one of a wide window, in degrees.</summary>
    public required float FieldOfView { get; init; }

    public override void Apply()
    {
        var half = MathF.Tan(FieldOfView / 2 * Angles.ToRadians) * Math.Max(1, Narrow * Screen.Height / Screen.Width);
        Object.Get<Camera>()?.FieldOfView = 2 * MathF.Atan(half) / Angles.ToRadians;
    }
}
