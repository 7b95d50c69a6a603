using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A map to walk and fly through without a server: <c>./play --scene world --map Town</c>.</summary>
public static class WorldScene
{
    public static SceneObject Build(string name)
    {
        var map = Maps.Build(name) ?? throw new ArgumentException($"There is no map \"{name}\".");
        var world = new SceneObject("map") { Parts = { new LocalWorld { Map = map } } };
        var eye = new SceneObject("camera") { Parts = { new Camera() } };
        return new SceneObject("world") { Parts = { world, MapScene.CameraLimits(name), eye, WorldVisitor.Build(eye) } };
    }
}
