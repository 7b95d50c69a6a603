using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Scrolls the clipping panel of its object. A drag that begins anywhere inside and the wheel move it; a widget that uses drags
/// itself keeps them.
/// </summary>
public sealed class ScrollView : Component
{
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>Units for one notch of the wheel; 0 leaves the wheel alone.</summary>
    public float WheelFactor { get; set; } = 60;

    /// <summary>Springs back when the content was dragged beyond its end.</summary>
    public bool Restricts { get; set; } = true;

    /// <summary>Where the content stands after a reset.</summary>
    public Pivot Origin { get; set; } = Pivot.TopLeft;

    public ScrollBar? HorizontalBar { get; set; }
    public ScrollBar? VerticalBar { get; set; }

    public bool IsDragging { get; private set; }

    /// <summary>The player let go of the content.</summary>
    public Handlers DragFinished { get; private set; } = [];

    public Panel Panel => Object.Get<Panel>() ?? throw new InvalidOperationException($"The scroll view '{Object.Name}' has no panel.");

    /// <summary>Of the content in the panel's space; inactive children are left out.</summary>
    public Bounds ContentBounds => throw new NotImplementedException();

    /// <summary>Shows the beginning of the content.</summary>
    public void ResetPosition() => throw new NotImplementedException();

    /// <summary>Moves the content, also beyond its end.</summary>
    public void MoveBy(Vector2 units) => throw new NotImplementedException();

    /// <summary>Brings the content back inside, at once or with a spring; true if it had left.</summary>
    public bool RestrictWithinBounds(bool atOnce) => throw new NotImplementedException();

    /// <summary>Writes the bars after the content has changed.</summary>
    public void UpdateBars() => throw new NotImplementedException();
}
