using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A bar that the player sets by click, drag or arrow keys.</summary>
public class Slider : ProgressBar, ITakesDrags
{
    const float KeyStep = 0.05f;

    private protected virtual void OnPress(bool down)
    {
        if (down && Enabled) Follow();
    }

    void OnDrag(Vector2 delta)
    {
        if (Enabled) Follow();
    }

    /// <summary>Takes the value where the pointer is.</summary>
    private protected virtual void Follow() => Value = ValueAt(Touch.Position);

    void OnKey(Key key)
    {
        if (!Enabled) return;
        var step = Steps > 1 ? 1f / (Steps - 1) : KeyStep;
        if (key == (Upright ? Key.Up : Key.Right)) Value += step;
        if (key == (Upright ? Key.Down : Key.Left)) Value -= step;
    }

    private protected float ValueAt(Vector2 pixel)
    {
        if (Track is not { } track) return Value;
        var point = Transform.PointToLocal(new Vector3(UiSpace.FromPixel(pixel), 0));
        var part = Upright ? (point.Y - track.Min.Y) / Math.Max(track.Size.Y, 1) : (point.X - track.Min.X) / Math.Max(track.Size.X, 1);
        return Reversed ? 1 - part : part;
    }
}
