using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>A figure of plain boxes on bones, with a walk and a wave.</summary>
public static class BoxFigure
{
    static readonly Color skin = Color.Hex(0xE0B08C), coat = Color.Hex(0x3F86D6), trousers = Color.Hex(0x2C3340), hair = Color.Hex(0x4A2E1C);

    public static SceneObject Build()
    {
        var figure = new SceneObject("body") { Parts = { new Animator { Graph = Moves } } };
        figure.Add(Bone("leg left", new Vector3(-0.13f, 0.6f, 0), new Vector3(0, -0.3f, 0), new Vector3(0.22f, 0.6f, 0.26f), trousers));
        figure.Add(Bone("leg right", new Vector3(0.13f, 0.6f, 0), new Vector3(0, -0.3f, 0), new Vector3(0.22f, 0.6f, 0.26f), trousers));
        var chest = Bone("chest", new Vector3(0, 0.6f, 0), new Vector3(0, 0.29f, 0), new Vector3(0.5f, 0.58f, 0.3f), coat);
        chest.Add(Bone("arm left", new Vector3(-0.34f, 0.52f, 0), new Vector3(0, -0.22f, 0), new Vector3(0.17f, 0.54f, 0.2f), coat));
        chest.Add(Bone("arm right", new Vector3(0.34f, 0.52f, 0), new Vector3(0, -0.22f, 0), new Vector3(0.17f, 0.54f, 0.2f), coat));
        var head = Bone("head", new Vector3(0, 0.6f, 0), new Vector3(0, 0.2f, 0), new Vector3(0.46f, 0.4f, 0.42f), skin);
        head.Add(Bone("hair", new Vector3(0, 0.4f, -0.02f), new Vector3(0, 0.04f, 0), new Vector3(0.5f, 0.14f, 0.48f), hair));
        chest.Add(head);
        figure.Add(chest);
        return figure;
    }

    static SceneObject Bone(string name, Vector3 at, Vector3 centre, Vector3 size, Color color)
    {
        var shape = new BoxMesh();
        shape.Add(centre, size, color);
        var bone = new SceneObject(name) { Parts = { shape.Renderer() } };
        bone.Transform.LocalPosition = at;
        return bone;
    }

    static readonly Clip stand = new("stand", 2)
    {
        Loop = true,
        Tracks = [Swing("chest", 2, 0, 2), Swing("arm left", 2, 3, -3), Swing("arm right", 2, -3, 3), Swing("leg left", 2, 0, 0), Swing("leg right", 2, 0, 0)],
    };

    static readonly Clip walk = new("walk", 0.6f)
    {
        Loop = true,
        Tracks = [Swing("leg left", 0.6f, 35, -35), Swing("leg right", 0.6f, -35, 35), Swing("arm left", 0.6f, -30, 30), Swing("arm right", 0.6f, 30, -30), Swing("chest", 0.6f, 4, 6)],
    };

    static readonly Clip wave = new("wave", 1.4f)
    {
        Tracks = [new("arm right", [new(0), new(0.25f, new Vector3(0, 0, 150)), new(0.5f, new Vector3(0, 0, 115)), new(0.75f, new Vector3(0, 0, 155)), new(1, new Vector3(0, 0, 115)), new(1.4f, Vector3.Zero)])],
    };

    static Clip.Track Swing(string bone, float length, float from, float to) =>
        new(bone, [new(0, new Vector3(from, 0, 0)), new(length / 2, new Vector3(to, 0, 0)), new(length, new Vector3(from, 0, 0))]);

    static readonly AnimatorGraph Moves = new()
    {
        Layers =
        [
            new("all",
            [
                new("stand", stand, [new("walk", When: [new("speed", AnimatorGraph.Test.Above, 0.1f)])]),
                new("walk", walk, [new("stand", When: [new("speed", AnimatorGraph.Test.Below, 0.1f)])]),
            ]),
            new("arm",
            [
                new("rest", null, [new("wave", When: [new("wave", AnimatorGraph.Test.Triggered)])]),
                new("wave", wave, [new("rest", AtEnd: true)]),
            ], ["arm right"]),
        ],
    };
}
