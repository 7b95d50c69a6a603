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

    /// <summary>The point of the whole grid that lies on its object.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    public Handlers Repositioned { get; private set; } = [];

    /// <summary>Lays out at once.</summary>
    public void Reposition() => throw new NotImplementedException();
}
