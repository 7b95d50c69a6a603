namespace Vantor.Engine.Ui;

/// <summary>
/// A camera's part of the world in the place of a widget, above what lies below it and below what lies above: a figure in a menu.
/// In a scrolled list it is shown while all of it is seen.
/// </summary>
public sealed class Stage : Widget
{
    Camera? camera;

    /// <summary>Draws nowhere else while the stage has it. Its clear mode decides what stands behind the figure.</summary>
    public Camera? Camera
    {
        get => camera;
        set
        {
            camera?.OnStage = false;
            camera = value;
            value?.OnStage = true;
        }
    }

    internal override void Draw(Brush brush) { }
}
