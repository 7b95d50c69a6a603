using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Keeps its object at a side or corner of the window.</summary>
public sealed class Anchor : FitsWindow
{
    public Pivot Side { get; set; } = Pivot.Center;
    public Vector2 Offset { get; set; }

    /// <summary>Makes the object's widget as wide, or as high, as the window, less the offset on both sides.</summary>
    public bool FillsWidth { get; set; }
    public bool FillsHeight { get; set; }

    public override void Apply()
    {
        var area = new Vector2(UiSpace.Width, UiSpace.Height);
        var place = (Side.Part - new Vector2(0.5f)) * area + Offset;
        Transform.LocalPosition = new Vector3(MathF.Round(place.X), MathF.Round(place.Y), 0);
        if (Object.Get<Widget>() is not { } widget) return;
        if (FillsWidth) widget.Width = (int)(area.X - 2 * MathF.Abs(Offset.X));
        if (FillsHeight) widget.Height = (int)(area.Y - 2 * MathF.Abs(Offset.Y));
    }
}
