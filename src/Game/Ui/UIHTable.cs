using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Lays its children out in one row, each as wide as it is.</summary>
public class UIHTable : Component
{
    public enum Sorting { None, Alphabetic, Horizontal, Vertical, Custom }

    public Sorting sorting;

    /// <summary>The point of the whole row that lies on the table's origin.</summary>
    public Pivot pivot = Pivot.TopLeft;

    public Pivot cellAlignment = Pivot.TopLeft;
    public bool hideInactive = true;
    public bool keepWithinPanel;
    public Vector2 padding;

    /// <summary>What hangs below a child counts for its size.</summary>
    public bool useWidgetChilds;

    public Action? onReposition;
    public Comparison<SceneObject>? onCustomSort;

    bool mReposition;

    /// <summary>True lays out at the end of this frame.</summary>
    public bool repositionNow { set => mReposition |= value; }

    protected override void OnStart() => Reposition();

    protected override void OnLateUpdate()
    {
        if (mReposition) Reposition();
    }

    public List<SceneObject> GetChildList()
    {
        var children = Object.Children.Where(child => child.IsAlive && (child.ActiveSelf || !hideInactive)).ToList();
        Comparison<SceneObject>? order = sorting switch
        {
            Sorting.Alphabetic => ByName,
            Sorting.Horizontal => static (a, b) => a.Transform.LocalPosition.X.CompareTo(b.Transform.LocalPosition.X),
            Sorting.Vertical => static (a, b) => b.Transform.LocalPosition.Y.CompareTo(a.Transform.LocalPosition.Y),
            Sorting.Custom => onCustomSort ?? ByName,
            _ => null,
        };
        // An unstable sort would let equal children change places from one layout to the next.
        return order is null ? children : [.. children.Order(Comparer<SceneObject>.Create(order))];
    }

    static int ByName(SceneObject a, SceneObject b) => string.Compare(a.Name, b.Name, StringComparison.CurrentCulture);

    public virtual void Reposition()
    {
        mReposition = false;
        if (GetChildList() is { Count: > 0 } children) RepositionVariableSize(children);
        if (keepWithinPanel && Object.GetAbove<Panel>() is { } panel)
        {
            panel.Constrain(Object, atOnce: true);
            panel.Object.Get<ScrollView>()?.UpdateBars();
        }
        onReposition?.Invoke();
    }

    void RepositionVariableSize(List<SceneObject> children)
    {
        var boxes = children.ConvertAll(BoxOf);
        var rowHeight = boxes.Aggregate(Bounds.None.With(Vector3.Zero), (row, box) => row.With(box)).Size.Y;
        var part = cellAlignment.Part;
        var left = 0f;
        foreach (var (child, box) in children.Zip(boxes))
        {
            var cell = box.With(Vector3.Zero);
            var x = left + box.Size.X / 2 - box.Center.X - (Blend.Lerp(0, box.Size.X - cell.Size.X, part.X) - padding.X);
            var y = -box.Size.Y / 2 - box.Center.Y + Blend.Lerp(box.Size.Y - rowHeight, 0, part.Y) - padding.Y;
            child.Transform.LocalPosition = new Vector3(x, y, child.Transform.LocalPosition.Z);
            left += cell.Size.X + 2 * padding.X;
        }
        if (pivot != Pivot.TopLeft) Align();
    }

    Bounds BoxOf(SceneObject child)
    {
        var box = useWidgetChilds ? Layout.BoundsOf(child, inactiveToo: !hideInactive) : child.Get<Widget>()?.Bounds ?? Bounds.None;
        if (box.Empty) return new Bounds(Vector3.Zero, Vector3.Zero);
        return new Bounds(box.Min * child.Transform.LocalScale, box.Max * child.Transform.LocalScale);
    }

    void Align()
    {
        var size = Layout.BoundsOf(Object).Size;
        var shift = new Vector3(Blend.Lerp(0, size.X, pivot.Part.X), Blend.Lerp(-size.Y, 0, pivot.Part.Y), 0);
        foreach (var child in Object.Children) Layout.Shift(child, -shift);
    }
}
