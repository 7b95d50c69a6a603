using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Immediate drawing in the units of the screens.</summary>
public static class ZUI
{
    public static int width => UiSpace.Width;
    public static int height => UiSpace.Height;

    /// <summary>Makes one unit of the immediate GUI as large as one of the screens.</summary>
    public static void DownScale() => Gui.Scale = (float)Screen.Width / width;
}
