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
    public void Reposition() => throw new NotImplementedException();
}
