using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Takes its drawing when it wakes: its template may be made before the bundle with the drawing has arrived.</summary>
public sealed class LateDrawing : Component
{
    public required string drawing;

    /// <summary>A colour in place of the team's.</summary>
    public Color? dye;

    protected override void OnCreate() => Object.Add(Models.Build(drawing, Object.Layer, dye));
}
