using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Gives its widget what is left of the window beside some panels.</summary>
public sealed class Between : FitsWindow
{
    public int Left { get; init; }
    public int Right { get; init; }
    public int Top { get; init; }
    public int Bottom { get; init; }

    public override void Apply()
    {
        if (Object.Get<Widget>() is not { } widget) return;
        (widget.Width, widget.Height) = (UiSpace.Width - Left - Right, UiSpace.Height - Top - Bottom);
        Transform.LocalPosition = new Vector3((Left - Right) / 2f, (Bottom - Top) / 2f, 0);
    }
}
