namespace Vantor.Engine.Ui;

/// <summary>Fills a scrolling list with rows made from a template. An empty one says so.</summary>
public sealed class RowList : Component
{
    public required ScrollView View { get; init; }

    /// <summary>The rows hang here, below a <see cref="Ui.Grid"/> or a <see cref="Ui.Table"/>.</summary>
    public required SceneObject Rows { get; init; }

    /// <summary>Shown while there is no row.</summary>
    public SceneObject? Empty { get; init; }

    /// <summary>Replaces all rows and shows the first of them.</summary>
    public void Fill<T>(Template row, IEnumerable<T> items, Action<SceneObject, T> write)
    {
        Clear();
        foreach (var item in items) write(row.Spawn(parent: Rows), item);
        Arrange();
        View.ResetPosition();
    }

    /// <summary>Writes the rows anew, of which some come or go at the end; the list stays where it was scrolled to.</summary>
    public void Refresh<T>(Template row, IEnumerable<T> items, Action<SceneObject, T> write)
    {
        var before = new Queue<SceneObject>(Layout.ActiveChildren(Rows));
        foreach (var item in items) write(before.TryDequeue(out var known) ? known : row.Spawn(parent: Rows), item);
        foreach (var surplus in before)
        {
            surplus.ActiveSelf = false;
            surplus.Destroy();
        }
        Arrange();
    }

    /// <summary>Removes all rows while others are on their way; the text for an empty list is not shown yet.</summary>
    public void Await()
    {
        Clear();
        Empty?.ActiveSelf = false;
    }

    public void Clear()
    {
        Layout.RemoveAllChildren(Rows);
        Arrange();
    }

    /// <summary>Lays the rows out after some came or went; the list stays where it was scrolled to.</summary>
    public void Arrange()
    {
        Rows.Get<Grid>()?.Reposition();
        Rows.Get<Table>()?.Reposition();
        if (Empty is not null) Empty.ActiveSelf = !Layout.ActiveChildren(Rows).Any();
        View.RestrictWithinBounds(atOnce: true);
        View.UpdateBars();
    }
}
