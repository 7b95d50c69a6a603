using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows one thing of any size on the stage of its object: a figure, a weapon, an item.</summary>
public sealed class StageRoom : Component
{
    const float Tilt = 7, Margin = 1.12f;

    /// <summary>Degrees by which things are turned at first: a figure looks at the player, a weapon is seen from its side.</summary>
    public const float Facing = 200, Sideways = 105;

    float framedFor;                     // the stage's proportion
    Vector2 half;                        // of what stands there, however it turns: its width and its height
    float middle;                        // how high its middle lies; a figure stands where its body is, so the camera goes there

    public required Turntable table;
    public required Camera camera;

    /// <summary>What stands there now.</summary>
    public SceneObject? Shown { get; private set; }

    float Proportion => Object.Get<Stage>() is { Height: > 0 } stage ? (float)stage.Width / stage.Height : 1;

    /// <param name="thing">A tree that sleeps still; it takes the place of the one before. None leaves the stage empty.</param>
    public void Show(SceneObject? thing, float yaw)
    {
        Shown?.DestroyNow();
        Shown = thing;
        if (thing is null) return;
        table.Set(0);
        thing.Transform.LocalPosition = Vector3.Zero;
        table.target.Add(thing);
        thing.SetLayerBelow(Layers.MenuRoom);
        Frame(thing);
        table.Set(yaw);
    }

    /// <summary>Looks at the middle of what is there.</summary>
    void Frame(SceneObject thing)
    {
        var bounds = BoundsOf(thing);
        if (bounds.Empty) return;
        thing.Transform.Position -= (bounds.Center - table.target.Transform.Position) with { Y = 0 };
        half = new Vector2(new Vector2(bounds.Size.X, bounds.Size.Z).Length(), bounds.Size.Y) / 2;
        FitHeight();
    }

    /// <summary>It has put on a hat, or taken it off.</summary>
    public void FitHeight()
    {
        if (Shown is null || BoundsOf(Shown) is not { Empty: false } bounds) return;
        middle = bounds.Center.Y - table.target.Transform.Position.Y;
        half.Y = bounds.Size.Y / 2;
        PlaceCamera();
    }

    static Bounds BoundsOf(SceneObject thing)
    {
        var bounds = Bounds.None;
        foreach (var mesh in thing.AllBelow<MeshRenderer>())
            if (mesh.WorldBounds is { Empty: false } box) bounds = bounds.With(box);
        return bounds;
    }

    protected override void OnUpdate()
    {
        if (Shown is not null && Proportion != framedFor) PlaceCamera();
    }

    /// <summary>As close as the whole of it can be seen.</summary>
    void PlaceCamera()
    {
        framedFor = Proportion;
        var height = MathF.Tan(camera.FieldOfView / 2 * Angles.ToRadians);
        var distance = half.X + Margin * Math.Max(half.Y / height, half.X / (height * framedFor));
        var (sin, cos) = MathF.SinCos(Tilt * Angles.ToRadians);
        camera.Transform.Position = table.target.Transform.Position + new Vector3(0, middle, 0) + new Vector3(0, sin, -cos) * distance;
        camera.Transform.LocalAngles = new Vector3(Tilt, 0, 0);
    }
}
