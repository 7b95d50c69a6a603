using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A map to walk and fly through without a battle: <c>./play --scene world --map Town</c>.</summary>
public static class WorldScene
{
    public static SceneObject Build(string map)
    {
        var figure = new SceneObject("figure")
        {
            Layer = Layers.ThisPlayer,
            Parts = { new CharacterController { Radius = 0.35f, Height = 1.7f, Center = new Vector3(0, 0.88f, 0) }, new Walker(), Figure.Build("finn") },
        };
        var eye = new SceneObject("camera") { Parts = { new Camera(), new EyeAbove { Target = figure }, new FreeCamera { Enabled = false } } };
        return new SceneObject("world") { Parts = { figure, eye, new SceneObject("visitor") { Parts = { new WorldVisitor { Map = map, Figure = figure, Eye = eye } } } } };
    }
}
