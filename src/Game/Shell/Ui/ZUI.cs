using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Immediate drawing in the units of the screens.</summary>
public static class ZUI
{
    public static readonly Texture BlackTx = new(1, 1, [new Color32(0, 0, 0, 153)]), AlphaTx = new(1, 1, [new Color32(0, 0, 0, 0)]);

    public static int width => UiSpace.Width;
    public static int height => UiSpace.Height;

    /// <summary>From here on one unit of the immediate GUI is one of the screens'.</summary>
    public static void DownScale() => Gui.Scale = UiSpace.PixelsPerUnit;
}
