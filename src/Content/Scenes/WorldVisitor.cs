using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// Loads a map and takes a figure through it: Tab changes between the figure and free flight, in which the pointer turns the view
/// while its right button is held; N goes to the next spawn point.
/// </summary>
public sealed class WorldVisitor : Component
{
    const float FlightSpeed = 14, TurnSpeed = 3;

    public required string Map { get; init; }
    public required SceneObject Figure { get; init; }
    public required SceneObject Eye { get; init; }

    bool flying;
    int place;

    protected override void OnStart()
    {
        if (Maps.Build(Map) is not { } map)
        {
            Log.Error($"There is no map {Map}. There are: {string.Join(", ", Maps.Names)}.");
            return;
        }
        BlockWorld.ASS = BlockContent.Load();
        var world = new SceneObject("WorldCubes").Add(new WorldCubes());
        Scenes.Add(world.Object);
        BlockWorld.WCS = world;
        world.LoadWorld(map);
        GoToNextPlace();
    }

    protected override void OnUpdate()
    {
        if (Input.Pressed(Key.Tab)) Fly(!flying);
        if (Input.Pressed(Key.N)) GoToNextPlace();
        if (flying) MoveEye();
    }

    void Fly(bool on)
    {
        flying = on;
        Figure.Get<Walker>()?.Enabled = !on;
        Eye.Get<EyeAbove>()?.Enabled = !on;
    }

    void GoToNextPlace()
    {
        var places = Scenes.WithTag("Respawn");
        if (places.Count > 0) Figure.Transform.Position = places[place++ % places.Count].Transform.Position - new Vector3(0, 0.4f, 0);
    }

    void MoveEye()
    {
        var eye = Eye.Transform;
        if (Input.Held(Key.Pointer1)) eye.LocalAngles += new Vector3(-Input.Axis("Mouse Y"), Input.Axis("Mouse X"), 0) * TurnSpeed;
        var speed = FlightSpeed * (Input.Held(Key.LeftShift) ? 3 : 1) * Time.Delta;
        eye.Position += (eye.Right * Input.Axis("Horizontal") + eye.Forward * Input.Axis("Vertical")) * speed;
    }
}
