using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Measures and clears what stands below an object. "Inactive" is the child's own flag: a list is laid out before its dialog is
/// shown.
/// </summary>
public static class Layout
{
    /// <summary>
    /// Bounds of all widgets here and below, in the space of another transform or in the object's own. A list below counts as large
    /// as what it shows. Empty ones have no size and lie on the origin.
    /// </summary>
    public static Bounds BoundsOf(SceneObject content, Transform? space = null, bool inactiveToo = false)
    {
        var bounds = Bounds.None;
        var toSpace = Matrix4x4.Identity;
        if (space is not null && space != content.Transform) toSpace = Way(content.Transform, space);
        Collect(content, toSpace);
        return bounds.Empty ? new Bounds(Vector3.Zero, Vector3.Zero) : bounds;

        void Collect(SceneObject at, in Matrix4x4 place)
        {
            foreach (var component in at.components)
            {
                if (component is not Widget { Enabled: true, destroyed: false } widget || widget is Label { Text.Length: 0 }) continue;
                bounds = bounds.With(widget.Bounds.Moved(place));
            }
            foreach (var child in at.children)
            {
                if (!inactiveToo && !child.ActiveSelf) continue;
                var inner = Local(child.Transform) * place;
                if (child.Get<Panel>() is { Clips: true, ClipArea: var seen }) bounds = bounds.With(Flat(seen).Moved(inner));
                else Collect(child, inner);
            }
        }
    }

    /// <summary>The children that a layout counts.</summary>
    public static IEnumerable<SceneObject> ActiveChildren(SceneObject parent) =>
        parent.Children.Where(child => child.ActiveSelf && child.IsAlive);

    internal static List<SceneObject> Sorted(SceneObject parent, Sorting sorting)
    {
        var children = ActiveChildren(parent);
        return sorting switch
        {
            Sorting.Name => [.. children.OrderBy(child => child.Name, StringComparer.CurrentCulture)],
            Sorting.Horizontal => [.. children.OrderBy(child => child.Transform.LocalPosition.X)],
            Sorting.Vertical => [.. children.OrderByDescending(child => child.Transform.LocalPosition.Y)],
            _ => [.. children],
        };
    }

    /// <summary>Deactivates all children at once and destroys them at the end of the frame.</summary>
    public static void RemoveAllChildren(SceneObject parent, bool destroy = true)
    {
        foreach (var child in parent.Children.ToArray())
        {
            child.ActiveSelf = false;
            if (destroy) child.Destroy();
        }
    }

    /// <summary>Moves everything below so that a point of its bounds lies on the object's origin.</summary>
    internal static void Align(List<SceneObject> children, Pivot pivot, Bounds bounds)
    {
        var part = pivot.Part;
        var point = new Vector3(bounds.Min.X + bounds.Size.X * part.X, bounds.Min.Y + bounds.Size.Y * part.Y, 0);
        foreach (var child in children) Shift(child, -point);
    }

    /// <summary>A child on its way by a spring gets another target instead of a jump.</summary>
    internal static void Place(SceneObject child, Vector3 position)
    {
        if (child.Get<Spring>() is { Enabled: true } spring) spring.Target = position;
        else if (child.Transform.LocalPosition != position) child.Transform.LocalPosition = position;
    }

    /// <summary>Moves a child, or the place where its spring takes it.</summary>
    public static void Shift(SceneObject child, Vector3 by)
    {
        if (child.Get<Spring>() is { Enabled: true } spring) spring.Target += by;
        else if (by != Vector3.Zero) child.Transform.LocalPosition += by;
    }

    internal static Bounds Flat(Rect area) => new(new Vector3(area.X, area.Y, 0), new Vector3(area.Right, area.Top, 0));

    internal static Bounds Between(Transform from, Transform to, Bounds bounds) => from == to ? bounds : bounds.Moved(Way(from, to));

    static Matrix4x4 Local(Transform transform)
    {
        var local = Matrix4x4.CreateScale(transform.LocalScale);
        if (transform.LocalRotation != Quaternion.Identity) local *= Matrix4x4.CreateFromQuaternion(transform.LocalRotation);
        local.Translation = transform.LocalPosition;
        return local;
    }

    /// <summary>Up to the other transform if it stands above, otherwise by way of the world.</summary>
    static Matrix4x4 Way(Transform from, Transform to)
    {
        var way = Matrix4x4.Identity;
        for (var at = from; at is not null; at = at.Parent)
        {
            if (at == to) return way;
            way *= Local(at);
        }
        // A space scaled to nothing has no way back; what is in it has no size there either.
        return Matrix4x4.Invert(to.ToWorld, out var back) ? way * back : default;
    }
}
