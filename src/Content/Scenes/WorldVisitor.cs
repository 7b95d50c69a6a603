using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// Loads a map and takes a figure through it: WASD walk, Tab changes between the figure and free flight, the pointer turns while
/// its right button is held, N goes to the next spawn point.
/// </summary>
public sealed class WorldVisitor : Component
{
    const float WalkSpeed = 4, FlightSpeed = 14, Gravity = 15, EyeHeight = 9, EyeDistance = 5, TurnSpeed = 3;

    public required string Map { get; init; }
    public required SceneObject Figure { get; init; }
    public required SceneObject Eye { get; init; }

    bool flying;
    float falling;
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
        if (Input.Pressed(Key.Tab)) flying = !flying;
        if (Input.Pressed(Key.N)) GoToNextPlace();
        if (flying) Fly();
        else Walk();
    }

    protected override void OnLateUpdate()
    {
        if (flying) return;
        Eye.Transform.Position = Figure.Transform.Position + new Vector3(0, EyeHeight, -EyeDistance);
        Eye.Transform.LookAt(Figure.Transform.Position);
    }

    void GoToNextPlace()
    {
        var places = Scenes.WithTag("Respawn");
        if (places.Count > 0) Figure.Transform.Position = places[place++ % places.Count].Transform.Position - new Vector3(0, 0.4f, 0);
    }

    void Walk()
    {
        if (Figure.Get<CharacterController>() is not { } controller) return;
        var way = new Vector3(Input.Axis("Horizontal"), 0, Input.Axis("Vertical"));
        if (way != Vector3.Zero) Figure.Transform.LocalAngles = new Vector3(0, Angles.YawOf(way), 0);
        falling = controller.Grounded ? 1 : falling + Gravity * Time.Delta;
        controller.Move((way * WalkSpeed - Vector3.UnitY * falling) * Time.Delta);
    }

    void Fly()
    {
        var eye = Eye.Transform;
        if (Input.Held(Key.Pointer1))
            eye.LocalAngles += new Vector3(-Input.Axis("Mouse Y"), Input.Axis("Mouse X"), 0) * TurnSpeed;
        var speed = FlightSpeed * (Input.Held(Key.LeftShift) ? 3 : 1) * Time.Delta;
        eye.Position += (eye.Right * Input.Axis("Horizontal") + eye.Forward * Input.Axis("Vertical")) * speed;
    }
}
