using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Immediate drawing in the units of the screens.</summary>
public static class ZUI
{
    public static int width => UiSpace.Width;
    public static int height => UiSpace.Height;

    /// <summary>Makes a unit of the immediate GUI as large as a unit of the screens.</summary>
    public static void DownScale() => Gui.Scale = (float)Screen.Width / width;
}
