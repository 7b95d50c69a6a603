using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Keeps its object at a side or corner of the window, placed when enabled and whenever the window changes its size.</summary>
public sealed class Anchor : Component
{
    public Pivot Side { get; set; } = Pivot.Center;
    public Vector2 Offset { get; set; }

    /// <summary>Makes the object's widget as wide, or as high, as the window.</summary>
    public bool FillsWidth { get; set; }
    public bool FillsHeight { get; set; }

    public void Apply() => throw new NotImplementedException();
}
