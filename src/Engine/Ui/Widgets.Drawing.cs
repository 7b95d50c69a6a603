namespace Vantor.Engine.Ui;

static partial class Widgets
{
    static readonly Canvas canvas = new();

    /// <summary>Counts the pictures made, so that each layer is computed once for each.</summary>
    public static long Pictures { get; private set; }

    public static Canvas Canvas => canvas;

    /// <summary>Draws all screens over what is there.</summary>
    public static void Draw()
    {
        Compose();
        canvas.Draw();
    }

    /// <summary>Puts the picture together without drawing it.</summary>
    public static void Compose()
    {
        Pictures++;
        Order();
        Stamps.Begin();
        canvas.Begin(Screen.Width, Screen.Height);
        Gui.Draw(canvas, under: true);
        foreach (var layer in layers) layer.Draw(canvas);
        Tooltip.Draw(canvas);
        Gui.Draw(canvas, under: false);
    }
}
