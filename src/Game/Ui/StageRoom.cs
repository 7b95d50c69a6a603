using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows one thing of any size on the stage of its object: a figure, a weapon, an item.</summary>
public sealed class StageRoom : Component
{
    const float Tilt = 7, Margin = 1.12f, PerSecond = 5;

    /// <summary>Degrees by which things are turned at first: a figure looks at the player, a weapon is seen from its side.</summary>
    public const float Facing = 200, Sideways = 105;

    float framedFor;                     // the proportion of the stage for which the camera stands there
    Vector2 half;                        // half the width and half the height of what stands there, however it turns
    float middle;                        // the height of the middle of what stands there; for a figure that of its body, so that the camera goes there

    (float Middle, float Share) seen = whole, wanted = whole;        // of its height, counted from below

    static readonly (float Middle, float Share) whole = (0.5f, 1);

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

    /// <summary>Points the camera at the middle of a thing.</summary>
    void Frame(SceneObject thing)
    {
        var bounds = BoundsOf(thing);
        if (bounds.Empty) return;
        thing.Transform.Position -= (bounds.Center - table.target.Transform.Position) with { Y = 0 };
        half = new Vector2(new Vector2(bounds.Size.X, bounds.Size.Z).Length(), bounds.Size.Y) / 2;
        FitHeight();
    }

    /// <summary>Fits the view again after what stands there has grown or shrunk in any direction.</summary>
    public void Fit()
    {
        if (Shown is null) return;
        var turned = table.target.Transform.LocalAngles;             // the table itself may be turning still
        table.target.Transform.LocalAngles = Vector3.Zero;
        Frame(Shown);
        table.target.Transform.LocalAngles = turned;
    }

    /// <summary>Fits the view again after a figure has put on a hat, or taken it off.</summary>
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

    /// <summary>Moves the camera to a part of what stands there.</summary>
    /// <param name="middle">Of the part; 0 is the ground, 1 the top.</param>
    /// <param name="share">How much of the height is seen.</param>
    public void LookAt(float middle, float share) => wanted = (middle, share);

    public void LookAtWhole(bool atOnce)
    {
        wanted = whole;
        if (atOnce) seen = whole;
    }

    protected override void OnUpdate()
    {
        if (Shown is null || Proportion == framedFor && seen == wanted) return;
        var way = Math.Min(1, Time.Delta * PerSecond);
        seen = (seen.Middle + (wanted.Middle - seen.Middle) * way, seen.Share + (wanted.Share - seen.Share) * way);
        if (MathF.Abs(seen.Middle - wanted.Middle) + MathF.Abs(seen.Share - wanted.Share) < 0.002f) seen = wanted;
        PlaceCamera();
    }

    /// <summary>Puts the camera as close as it can still see all that it looks at.</summary>
    void PlaceCamera()
    {
        framedFor = Proportion;
        var height = MathF.Tan(camera.FieldOfView / 2 * Angles.ToRadians);
        var distance = half.X + Margin * seen.Share * Math.Max(half.Y / height, half.X / (height * framedFor));
        var (sin, cos) = MathF.SinCos(Tilt * Angles.ToRadians);
        camera.Transform.Position = table.target.Transform.Position + new Vector3(0, middle + (2 * seen.Middle - 1) * half.Y, 0) + new Vector3(0, sin, -cos) * distance;
        camera.Transform.LocalAngles = new Vector3(Tilt, 0, 0);
    }
}
