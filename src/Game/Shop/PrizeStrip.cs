using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A row of cells that turns, and comes to rest with one of them in its middle. A cell goes round only where nobody sees it.</summary>
public sealed class PrizeStrip : Component, ITakesDrags
{
    const float Speed = 1500, LeastWay = 1500;           // units, and units a second

    float offset;                        // the place on the strip that lies in the middle now
    float from, way, time;               // of the last turn, since it is known where it ends
    bool stops;

    /// <summary>The width of a cell with the space to the next one, and that of the visible part.</summary>
    public required float cellWidth, width;

    /// <summary>Holds the cells.</summary>
    public required SceneObject spinner;

    /// <summary>Runs when the strip has come to rest.</summary>
    public readonly Handlers Stopped = [];

    public bool IsTurning { get; private set; }

    SceneObject[] cells = [];

    float Length => cells.Length * cellWidth;

    /// <summary>Takes up new cells; the old ones still lie beside them until the frame ends.</summary>
    public void Reset()
    {
        cells = [.. spinner.Children.Where(static cell => cell.ActiveSelf)];
        (offset, IsTurning, stops) = (0, false, false);
        Place();
    }

    public void Begin() => (IsTurning, stops) = (true, false);

    /// <summary>Slows down so that this cell ends in the middle, or one that looks like it.</summary>
    /// <param name="repeats">After so many cells the same ones follow.</param>
    public void StopAt(int cell, int repeats)
    {
        (from, time, stops) = (offset, 0, true);
        way = LeastWay + Around(cell * cellWidth - offset - LeastWay, repeats * cellWidth);
    }

    /// <summary>Ends the turn at once.</summary>
    public void Finish()
    {
        if (!IsTurning || !stops) return;
        (offset, IsTurning) = (from + way, false);
        Place();
        Stopped.Run();
    }

    protected override void OnUpdate()
    {
        if (!IsTurning) return;
        if (stops) Slow();
        else offset += Speed * Time.Delta;
        Place();
    }

    /// <summary>Slows the strip down evenly, whatever the time between two frames is.</summary>
    void Slow()
    {
        time += Time.Delta;
        var whole = 2 * way / Speed;
        if (time >= whole) Finish();
        else offset = from + Speed * time * (1 - time / whole / 2);
    }

    void OnDrag(Vector2 delta)
    {
        if (IsTurning) return;
        offset -= delta.X / UiSpace.PixelsPerUnit;
        Place();
    }

    void OnClick() => Finish();

    void Place()
    {
        var left = width / 2 + cellWidth;
        foreach (var (number, cell) in cells.Index())
            cell.Transform.LocalPosition = new Vector3(Around(number * cellWidth - offset + left, Length) - left, 0, 0);
    }

    static float Around(float x, float length) => (x % length + length) % length;
}
