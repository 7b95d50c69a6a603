using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A map to walk and fly through without a battle: <c>./play --scene world --map Town</c>.</summary>
public static class WorldScene
{
    public static SceneObject Build(string map)
    {
        var figure = new SceneObject("figure") { Layer = Layers.ThisPlayer, Parts = { new CharacterController { Radius = 0.35f, Height = 1.7f, Center = new Vector3(0, 0.88f, 0) }, Body().Renderer() } };
        var camera = new SceneObject("camera") { Parts = { new Camera() } };
        return new SceneObject("world") { Parts = { figure, camera, new SceneObject("visitor") { Parts = { new WorldVisitor { Map = map, Figure = figure, Eye = camera } } } } };
    }

    static BoxMesh Body()
    {
        var (skin, coat, trousers, hair) = (Color.Hex(0xE0B08C), Color.Hex(0x3F86D6), Color.Hex(0x2C3340), Color.Hex(0x4A2E1C));
        var body = new BoxMesh();
        body.Add(new Vector3(-0.13f, 0.3f, 0), new Vector3(0.22f, 0.6f, 0.26f), trousers);
        body.Add(new Vector3(0.13f, 0.3f, 0), new Vector3(0.22f, 0.6f, 0.26f), trousers);
        body.Add(new Vector3(0, 0.88f, 0), new Vector3(0.52f, 0.58f, 0.3f), coat);
        body.Add(new Vector3(-0.34f, 0.86f, 0.12f), new Vector3(0.16f, 0.5f, 0.3f), coat);
        body.Add(new Vector3(0.34f, 0.86f, 0.12f), new Vector3(0.16f, 0.5f, 0.3f), coat);
        body.Add(new Vector3(0, 1.38f, 0), new Vector3(0.46f, 0.4f, 0.42f), skin);
        body.Add(new Vector3(0, 1.62f, -0.02f), new Vector3(0.5f, 0.14f, 0.48f), hair);
        return body;
    }
}
