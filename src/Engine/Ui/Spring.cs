using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>
/// Pulls its object to a place within its parent, fast at first. The content of a scroll view scrolls there; a drag ends it.
/// </summary>
public sealed class Spring : Motion
{
    const float Arrived = 0.05f;               // units

    public Vector3 Target { get; set; }

    /// <summary>8 arrives in about half a second.</summary>
    public float Strength { get; set; } = 8;

    public Handlers Finished { get; private set; } = [];

    public static Spring Begin(SceneObject sceneObject, Vector3 target, float strength = 8)
    {
        var spring = sceneObject.Get<Spring>() ?? sceneObject.Add(new Spring { Enabled = false });
        (spring.Target, spring.Strength) = (target, strength);
        spring.Enabled = true;
        return spring;
    }

    internal override void Advance(float seconds)
    {
        var way = Target - Transform.LocalPosition;
        var there = way.LengthSquared() < Arrived * Arrived;
        Move(there ? way : way * (1 - MathF.Exp(-Strength * seconds)));
        if (!there) return;
        Enabled = false;
        Finished.Run();
    }

    void Move(Vector3 way)
    {
        if (Object.Get<ScrollView>() is { } view) view.MoveBy(new Vector2(way.X, way.Y));
        else if (Object.Get<Panel>() is { Clips: true } panel) panel.MoveContent(new Vector2(way.X, way.Y));
        else Transform.LocalPosition += way;
    }
}
