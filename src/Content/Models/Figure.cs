using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>The standard figure and its moves; its bones are the parts of the drawing "figure".</summary>
public static class Figure
{
    /// <summary>A character that stands, walks and waves, with its shadow.</summary>
    public static SceneObject Build(string character, Color? team = null)
    {
        var body = Models.Build("Characters/" + character, dye: team);
        body.Add(new Animator { Graph = Moves });
        body.Add(new GroundShadow());
        return body;
    }

    public static readonly Clip Stand = new("stand", 2.4f)
    {
        Loop = true,
        Tracks = [Swing("chest", 2.4f, 0, 2), Swing("head", 2.4f, 0, -2), Swing("arm left", 2.4f, 4, -2), Swing("arm right", 2.4f, -2, 4), Swing("leg left", 2.4f, 0, 0), Swing("leg right", 2.4f, 0, 0)],
    };

    public static readonly Clip Walk = new("walk", 0.62f)
    {
        Loop = true,
        Tracks = [Swing("leg left", 0.62f, 38, -38), Swing("leg right", 0.62f, -38, 38), Swing("arm left", 0.62f, -32, 32), Swing("arm right", 0.62f, 32, -32), Swing("chest", 0.31f, 4, 7), Swing("head", 0.31f, -3, -5)],
    };

    public static readonly Clip Wave = new("wave", 1.5f)
    {
        Tracks = [new("arm right", [new(0), new(0.25f, new Vector3(0, 0, 150)), new(0.5f, new Vector3(0, 0, 118)), new(0.75f, new Vector3(0, 0, 155)), new(1, new Vector3(0, 0, 118)), new(1.5f, Vector3.Zero)])],
    };

    static Clip.Track Swing(string bone, float length, float from, float to) =>
        new(bone, [new(0, new Vector3(from, 0, 0)), new(length / 2, new Vector3(to, 0, 0)), new(length, new Vector3(from, 0, 0))]);

    /// <summary>Stands or walks by "speed"; "wave" waves.</summary>
    public static readonly AnimatorGraph Moves = new()
    {
        Layers =
        [
            new("all",
            [
                new("stand", Stand, [new("walk", When: [new("speed", AnimatorGraph.Test.Above, 0.1f)])]),
                new("walk", Walk, [new("stand", When: [new("speed", AnimatorGraph.Test.Below, 0.1f)])]),
            ]),
            new("arm",
            [
                new("rest", null, [new("wave", When: [new("wave", AnimatorGraph.Test.Triggered)])]),
                new("wave", Wave, [new("rest", AtEnd: true)]),
            ], ["arm right"]),
        ],
    };
}
