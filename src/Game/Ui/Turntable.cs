using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Turns what stands on a stage while the player drags across the stage.</summary>
public sealed class Turntable : Component, ITakesDrags
{
    const float DegreesPerUnit = 0.6f, PerSecond = 8;

    float shown;

    public required SceneObject target;

    /// <summary>Where the target turns to, in degrees.</summary>
    public float yaw;

    protected override void OnCreate() => yaw = shown = target.Transform.LocalAngles.Y;

    /// <summary>Turns at once.</summary>
    public void Set(float degrees)
    {
        yaw = shown = degrees;
        target.Transform.LocalAngles = new Vector3(0, degrees, 0);
    }

    void OnDrag(Vector2 delta) => yaw -= delta.X / UiSpace.PixelsPerUnit * DegreesPerUnit;

    protected override void OnUpdate()
    {
        if (shown == yaw) return;
        var way = yaw - shown;
        shown = MathF.Abs(way) < 0.05f ? yaw : shown + way * Math.Min(1, Time.Delta * PerSecond);
        target.Transform.LocalAngles = new Vector3(0, shown, 0);
    }
}
