using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>What stands in a map only while a certain mission is played there.</summary>
static class MissionParts
{
    const int Width = 6, Depth = 3;
    const float Tall = 2.6f;

    static readonly Color light = Color.Hex(0x4CC25B);

    /// <summary>The middle of each exit on the block that one walks on.</summary>
    static readonly (string Map, int Mission, Vector3 Place)[] exits = [("TownEvening", 4, new(64, 17, 6))];

    public static IEnumerable<SceneObject> Of(string map) => exits.Where(exit => exit.Map == map).Select(exit =>
    {
        var gate = Exit();
        gate.Transform.LocalPosition = exit.Place;
        return new SceneObject($"mission {exit.Mission}") { Parts = { new MissionActivator { mission = exit.Mission, enableObjects = [gate] }, gate } };
    });

    static SceneObject Exit()
    {
        var exit = Light();
        exit.ActiveSelf = false;
        return exit.With(new MissionExit(), new BoxCollider { Trigger = true, Center = new Vector3(0, 1, 0), Size = new Vector3(Width, 3, Depth) });
    }

    /// <summary>A gate that is seen from afar.</summary>
    public static SceneObject Light()
    {
        var gate = new BoxMesh();
        gate.Add(new Vector3(0, -0.47f, 0), new Vector3(Width, 0.06f, Depth), light * 0.6f);
        foreach (var side in (int[])[-1, 1]) gate.Add(new Vector3(side * Width / 2f, Tall / 2 - 0.5f, 0), new Vector3(0.3f, Tall, 0.3f), light * 1.5f);
        gate.Add(new Vector3(0, Tall - 0.5f, 0), new Vector3(Width + 0.3f, 0.3f, 0.3f), light * 1.5f);
        var rising = new ParticleEmitter
        {
            Material = new(MaterialKind.Additive) { Name = "exit" },
            Rate = 30, Speed = 1.6f, Spread = 8, Radius = Depth / 2f, Life = 1.6f, StartSize = 0.16f, EndSize = 0.04f, StartColor = light, EndColor = light.WithAlpha(0),
        };
        return new SceneObject("exit")
        {
            Layer = Layers.Item,
            Parts =
            {
                gate.Renderer(),
                new SceneObject("light") { Transform = { LocalPosition = new Vector3(0, 1.5f, 0) }, Parts = { new PointLight { Color = light, Range = 9 } } },
                new SceneObject("rising") { Transform = { LocalAngles = new Vector3(-90, 0, 0) }, Parts = { rising } },
            },
        };
    }
}
