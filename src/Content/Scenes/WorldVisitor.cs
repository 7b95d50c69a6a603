using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>
/// Loads a map and takes a figure through it: Tab changes between the figure and free flight, N goes to the next spawn
/// point.
/// </summary>
public sealed class WorldVisitor : Component
{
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
        LocalWorld.Show(map);
        GoToNextPlace();
    }

    protected override void OnUpdate()
    {
        if (Input.Pressed(Key.Tab)) Fly(!flying);
        if (Input.Pressed(Key.N)) GoToNextPlace();
    }

    void Fly(bool on)
    {
        flying = on;
        Figure.Get<Walker>()?.Enabled = !on;
        Eye.Get<EyeAbove>()?.Enabled = !on;
        Eye.Get<FreeCamera>()?.Enabled = on;
    }

    void GoToNextPlace()
    {
        var places = Scenes.WithTag("Respawn");
        if (places.Count > 0) Figure.Transform.Position = places[place++ % places.Count].Transform.Position - new Vector3(0, 0.4f, 0);
    }
}
