using System.Numerics;

namespace Vantor.Engine.Ui;

// What lies under a point.
static partial class Widgets
{
    /// <summary>The topmost object with a hit box there, as the eye sees it: what a panel cuts off cannot be hit.</summary>
    static SceneObject? At(Vector2 pixel)
    {
        if (Gui.Covers(pixel)) return null;
        var point = new Vector3(UiSpace.FromPixel(pixel), 0);
        SceneObject? best = null;
        (int Panel, int Layer, int Widget, int Order) highest = default;
        Order();
        foreach (var box in hitBoxes)
        {
            var sceneObject = box.Object;
            if (!box.Holds(point)) continue;
            var panel = sceneObject.GetAbove<Panel>();
            if (!IsSeen(panel, point)) continue;
            var (depth, order) = HeightOf(sceneObject);
            var height = (panel?.Depth ?? 0, panel?.layer?.Order ?? -1, depth, order);
            if (best is not null && height.CompareTo(highest) < 0) continue;
            (best, highest) = (sceneObject, height);
        }
        return best;
    }

    /// <summary>Whether a click on the middle of an object would be heard there.</summary>
    internal static bool Reaches(SceneObject sceneObject) =>
        sceneObject.Get<HitBox>() is { } box && Button.HearsClicks(sceneObject)
        && box.Bounds.Moved(box.Transform.ToWorld).Center is var middle
        && At(UiSpace.ToPixel(new Vector2(middle.X, middle.Y))) == sceneObject;

    static bool IsSeen(Panel? panel, Vector3 point)
    {
        for (var at = panel; at is not null; at = at.Object.Parent?.GetAbove<Panel>())
        {
            if (at.Alpha <= 0.01f) return false;
            var inside = at.Transform.PointToLocal(point);
            if (at.Clips && !at.ClipArea.Contains(new Vector2(inside.X, inside.Y))) return false;
        }
        return true;
    }

    /// <summary>How high an object lies: as high as its own widget, a panel below all that it holds, any other object as high as its highest child.</summary>
    static (int Depth, int Order) HeightOf(SceneObject sceneObject)
    {
        if (sceneObject.Get<Widget>() is { } own) return (own.Depth, own.treeOrder);
        if (sceneObject.Get<Panel>() is not null) return (int.MinValue, 0);
        var highest = (Depth: int.MinValue, Order: 0);
        foreach (var child in sceneObject.Children)
            if (child.ActiveSelf && HeightOf(child) is var height && height.CompareTo(highest) > 0) highest = height;
        return highest;
    }
}
