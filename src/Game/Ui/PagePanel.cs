using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Lays its entries out in pages that lie side by side.</summary>
public class PagePanel : PageScrollList
{
    /// <summary>Sorts the entries by their names.</summary>
    public bool sorting;

    public Vector2 padding;

    /// <summary>An entry without its padding.</summary>
    public float w = 200, h = 220;

    public int cols = 3, rows = 2;

    public void Focus() => Shift(page);

    public virtual void Reposition()
    {
        if (!mInitDone) Init();
        page = 0;
        View.ResetPosition();
        var entries = Layout.ActiveChildren(View.Panel.Object).ToList();
        if (sorting) entries = [.. entries.OrderBy(entry => entry.Name, StringComparer.CurrentCulture)];
        foreach (var (number, entry) in entries.Index()) Place(entry, number);
        mpages = (entries.Count + cols * rows - 1) / (cols * rows);
        View.ResetPosition();
        View.Panel.MoveContent(new Vector2(View.Panel.ClipArea.X, 0));       // a page begins with its padding
        UpdateButtons();
    }

    void Place(SceneObject entry, int number)
    {
        var (column, row, onPage) = (number % cols, number / cols % rows, number / (cols * rows));
        var bounds = Layout.BoundsOf(entry);
        if (bounds.Empty) bounds = new Bounds(Vector3.Zero, Vector3.Zero);
        var x = (w + 2 * padding.X) * (onPage * cols + column) + padding.X - bounds.Min.X;
        var y = -((h + 2 * padding.Y) * row + padding.Y) - bounds.Max.Y;
        entry.Transform.LocalPosition = new Vector3(x, y, entry.Transform.LocalPosition.Z);
    }
}
