using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Lets the player move an object of the screens with the pointer; all it shows stays inside the window.</summary>
public sealed class DragObject : Component, ITakesDrags
{
    /// <summary>What moves; its own object unless told otherwise.</summary>
    public SceneObject? Target { get; set; }

    void OnDrag(Vector2 delta)
    {
        if (!Enabled) return;
        var target = Target ?? Object;
        target.Transform.Position += new Vector3(delta / UiSpace.PixelsPerUnit, 0);
        var bounds = Layout.BoundsOf(target).Moved(target.Transform.ToWorld);
        var half = new Vector3(UiSpace.Width, UiSpace.Height, 0) / 2;
        target.Transform.Position += Vector3.Max(-half - bounds.Min, Vector3.Zero) + Vector3.Min(half - bounds.Max, Vector3.Zero);
    }
}
