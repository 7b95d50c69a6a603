namespace Vantor.Engine.Ui;

/// <summary>The arrow keys and Tab lead from the selected object to its neighbours; Return clicks it.</summary>
public sealed class KeyNavigation : Component
{
    public SceneObject? Up { get; set; }
    public SceneObject? Down { get; set; }
    public SceneObject? Left { get; set; }
    public SceneObject? Right { get; set; }
    public SceneObject? Next { get; set; }
}
