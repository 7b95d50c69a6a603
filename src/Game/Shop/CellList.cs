using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Entries of the catalogue in a scrolling list, one of which is chosen.</summary>
public sealed class CellList : Component
{
    readonly List<UIInventoryItem> cells = [];

    public required RowList rows;

    /// <summary>The template of a cell, with a <see cref="UIInventoryItem"/>.</summary>
    public required Template cell;

    /// <summary>Runs when the player has chosen another entry.</summary>
    public readonly Handlers Changed = [];

    public UIInventoryItem? selected { get; private set; }

    public FastInventar Chosen => selected?.fi ?? FastInventar.NONE;

    /// <param name="choose">The entry to choose; the first one if the list doesn't have it.</param>
    public void Fill(IEnumerable<FastInventar> entries, FastInventar choose)
    {
        cells.Clear();
        selected = null;
        rows.Fill(cell, entries, Write);
        Select(cells.Find(one => one.fi == choose) ?? cells.FirstOrDefault());
        ShowSelected();
    }

    void Write(SceneObject row, FastInventar entry)
    {
        var item = row.Part<UIInventoryItem>();
        item.fi = entry;
        item.Invalidate();
        item.Object.Get<Button>()?.Clicked.Add(this, nameof(onCellClick), item);
        cells.Add(item);
    }

    void onCellClick(UIInventoryItem item)
    {
        Select(item);
        Changed.Run();
    }

    /// <summary>Chooses an entry as if the player had clicked it, if it is in the list.</summary>
    public void Choose(FastInventar entry)
    {
        if (cells.Find(one => one.fi == entry) is not { } cell) return;
        onCellClick(cell);
        ShowSelected();
    }

    /// <summary>Scrolls to the chosen entry, so that one row is seen above it.</summary>
    void ShowSelected()
    {
        if (selected is null || rows.Rows.Get<Grid>() is not { } grid) return;
        rows.View.ResetPosition();
        rows.View.MoveBy(new Vector2(0, Math.Max(0, cells[0].Transform.LocalPosition.Y - selected.Transform.LocalPosition.Y - grid.CellHeight)));
        rows.View.RestrictWithinBounds(atOnce: true);
        rows.View.UpdateBars();
    }

    void Select(UIInventoryItem? item)
    {
        selected?.value = false;
        selected = item;
        item?.value = true;
    }

    /// <summary>Marks the entries that are in use.</summary>
    public void Mark(Predicate<FastInventar> isInUse)
    {
        foreach (var item in cells) item.current = isInUse(item.fi);
    }
}
