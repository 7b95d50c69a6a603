namespace Vantor.Engine.Ui;

/// <summary>After a drag the scroll view above comes to rest with one of this object's children in its middle.</summary>
public sealed class CenterOnChild : Component
{
    public float Strength { get; set; } = 8;
    public SceneObject? Centered { get; private set; }

    /// <summary>Another child came into the middle.</summary>
    public Handlers Changed { get; private set; } = [];

    public void CenterOn(SceneObject child) => throw new NotImplementedException();
}
