using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>Pulls its object to a place within its parent, fast at first. The content of a scroll view scrolls; a drag ends it.</summary>
public sealed class Spring : Component
{
    public Vector3 Target { get; set; }

    /// <summary>8 arrives in about half a second.</summary>
    public float Strength { get; set; } = 8;

    public Handlers Finished { get; private set; } = [];

    public static Spring Begin(SceneObject sceneObject, Vector3 target, float strength = 8) => throw new NotImplementedException();
}
