using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>After a drag the scroll view of its object, or above, comes to rest with one of this object's children in its middle.</summary>
public sealed class CenterOnChild : Component
{
    public float Strength { get; set; } = 8;
    public SceneObject? Centered { get; private set; }

    /// <summary>Another child came into the middle.</summary>
    public Handlers Changed { get; private set; } = [];

    /// <summary>Takes the child that is nearest to the middle.</summary>
    public void Recenter()
    {
        if (View is not { } view) return;
        var middle = Middle(view);
        var nearest = Layout.ActiveChildren(Object).MinBy(child => Vector2.DistanceSquared(PlaceOf(child, view), middle));
        if (nearest is not null) CenterOn(nearest);
    }

    public void CenterOn(SceneObject child)
    {
        if (View is not { } view) return;
        var way = (Middle(view) - PlaceOf(child, view)) * new Vector2(view.Horizontal ? 1 : 0, view.Vertical ? 1 : 0);
        Spring.Begin(view.Object, view.Transform.LocalPosition + new Vector3(way, 0), Strength);
        if (Centered == child) return;
        Centered = child;
        Changed.Run();
    }

    ScrollView? View => Object.GetAbove<ScrollView>();
    static Vector2 Middle(ScrollView view) => view.Panel.ClipArea.Center;

    static Vector2 PlaceOf(SceneObject child, ScrollView view)
    {
        var center = Layout.BoundsOf(child, view.Transform).Center;
        return new Vector2(center.X, center.Y);
    }
}
