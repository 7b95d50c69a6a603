using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Places its active children in cells of one size.</summary>
public sealed class Grid : Component
{
    public float CellWidth { get; set; } = 200;
    public float CellHeight { get; set; } = 200;
    public Arrangement Arrangement { get; set; }

    /// <summary>Cells in a row, or in a column; 0 for no end.</summary>
    public int Limit { get; set; }

    public Sorting Sorting { get; set; }

    /// <summary>Which of the outer cells has its middle on the grid's object.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    public Handlers Repositioned { get; private set; } = [];

    /// <summary>Lays out at once.</summary>
    public void Reposition()
    {
        var children = Layout.Sorted(Object, Sorting);
        int along = 0, across = 0, longest = 0;
        foreach (var child in children)
        {
            if (Limit > 0 && along == Limit) (along, across) = (0, across + 1);
            var (column, row) = Arrangement == Arrangement.Rows ? (along, across) : (across, along);
            Layout.Place(child, new Vector3(column * CellWidth, -row * CellHeight, child.Transform.LocalPosition.Z));
            longest = Math.Max(longest, ++along);
        }
        var (columns, rows) = Arrangement == Arrangement.Rows ? (longest, across + 1) : (across + 1, longest);
        if (children.Count > 0) Align(children, columns, rows);
        Repositioned.Run();
    }

    void Align(List<SceneObject> children, int columns, int rows)
    {
        var part = Pivot.Part;
        var shift = new Vector3((columns - 1) * CellWidth * part.X, -(rows - 1) * CellHeight * (1 - part.Y), 0);
        foreach (var child in children) Layout.Shift(child, -shift);
    }
}
