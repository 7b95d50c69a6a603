using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Places its active children by the bounds of what each of them shows.</summary>
public sealed class Table : Component
{
    /// <summary>Children in a row; 0 for a single row.</summary>
    public int Columns { get; set; } = 1;

    public Sorting Sorting { get; set; }

    /// <summary>On each side of every child.</summary>
    public Vector2 Padding { get; set; }

    /// <summary>The point of the whole table that lies on its object.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    /// <summary>Where a child stands in its cell.</summary>
    public Pivot CellAlignment { get; set; } = Pivot.TopLeft;

    public Handlers Repositioned { get; private set; } = [];

    /// <summary>Lays out at once.</summary>
    public void Reposition()
    {
        var children = Layout.Sorted(Object, Sorting);
        if (children.Count > 0) Arrange(children);
        Repositioned.Run();
    }

    void Arrange(List<SceneObject> children)
    {
        var columns = Columns > 0 ? Math.Min(Columns, children.Count) : children.Count;
        var boxes = children.ConvertAll(child => Layout.BoundsOf(child).Scaled(child.Transform.LocalScale));
        var widths = new float[columns];
        var heights = new float[(children.Count + columns - 1) / columns];
        for (var i = 0; i < boxes.Count; i++)
        {
            widths[i % columns] = Math.Max(widths[i % columns], boxes[i].Size.X);
            heights[i / columns] = Math.Max(heights[i / columns], boxes[i].Size.Y);
        }
        var part = CellAlignment.Part;
        float x = 0, y = 0;
        for (var i = 0; i < boxes.Count; i++)
        {
            var (column, row, box) = (i % columns, i / columns, boxes[i]);
            var free = new Vector2(widths[column] - box.Size.X, heights[row] - box.Size.Y);
            var left = x + Padding.X + free.X * part.X;
            var top = y - Padding.Y - free.Y * (1 - part.Y);
            Layout.Place(children[i], new Vector3(left - box.Min.X, top - box.Max.Y, children[i].Transform.LocalPosition.Z));
            x += widths[column] + 2 * Padding.X;
            if (column < columns - 1) continue;
            x = 0;
            y -= heights[row] + 2 * Padding.Y;
        }
        var whole = new Vector3(widths.Sum() + 2 * Padding.X * columns, heights.Sum() + 2 * Padding.Y * heights.Length, 0);
        Layout.Align(children, Pivot, new Bounds(new Vector3(0, -whole.Y, 0), new Vector3(whole.X, 0, 0)));
    }
}
