using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The standard figure and its moves; its bones are the parts of the drawing "figure".</summary>
public static class Figure
{
    /// <summary>How a weapon is held: the animator's value "Weapon".</summary>
    public const int OneHand = 1, TwoHands = 2;

    /// <summary>The right arm's angles while it holds something. What it holds points ahead.</summary>
    static readonly Vector3 aiming = new(-76, -8, 0);

    static readonly Vector3 palm = new(0, -0.09f, 0);

    /// <summary>A character that stands, walks, holds a weapon and waves, with its shadow.</summary>
    public static SceneObject Build(string character, Color? team = null)
    {
        var body = Models.Build("Characters/" + character, dye: team);
        var grip = new SceneObject(WeaponInHand.Bone);
        grip.Transform.LocalPosition = palm;
        grip.Transform.LocalRotation = Quaternion.Inverse(Angles.Rotation(aiming));
        body.Find("hand right")?.Add(grip);
        body.Add(new Animator { Graph = Moves });
        body.Add(new GroundShadow());
        return body;
    }

    public static readonly Clip Stand = new("stand", 2.4f)
    {
        Loop = true,
        Tracks =
        [
            Swing("chest", 2.4f, 0, 2), Swing("head", 2.4f, 0, -2),
            Swing("arm left", 2.4f, 4, -2), Swing("arm right", 2.4f, -2, 4),
            Swing("leg left", 2.4f, 0, 0), Swing("leg right", 2.4f, 0, 0),
        ],
    };

    public static readonly Clip Walk = new("walk", 0.62f)
    {
        Loop = true,
        Tracks =
        [
            Swing("leg left", 0.62f, 38, -38), Swing("leg right", 0.62f, -38, 38),
            Swing("arm left", 0.62f, -32, 32), Swing("arm right", 0.62f, 32, -32),
            Swing("chest", 0.31f, 4, 7), Swing("head", 0.31f, -3, -5),
        ],
    };

    public static readonly Clip Wave = new("wave", 1.5f)
    {
        Tracks = [new("arm right", [new(0), Raised(0.25f, 150), Raised(0.5f, 118), Raised(0.75f, 155), Raised(1, 118), Raised(1.5f, 0)])],
    };

    static Clip.Key Raised(float time, float sideways) => new(time, new Vector3(0, 0, sideways));

    static readonly Clip Aim = Hold("aim", ("arm right", aiming));

    /// <summary>The right shoulder goes back, so that the left hand reaches the barrel.</summary>
    static readonly Clip Support = Hold("support",
        ("chest", Turned(30)), ("head", Turned(-30)),
        ("arm right", aiming + Turned(-30)), ("arm left", new Vector3(-78, 38, 0)));

    static Vector3 Turned(float yaw) => new(0, yaw, 0);

    static Clip Hold(string name, params (string Bone, Vector3 Angles)[] pose) => new(name, 2.4f)
    {
        Loop = true,
        Tracks = [.. pose.Select(part => Breathe(part.Bone, part.Angles))],
    };

    static Clip.Track Breathe(string bone, Vector3 angles) =>
        new(bone, [new(0, angles), new(1.2f, angles + new Vector3(1.5f, 0, 0)), new(2.4f, angles)]);

    static AnimatorGraph.Layer Holding(Clip clip, int from) => new(clip.Name,
    [
        new("free", null, [new(clip.Name, When: [new("Weapon", AnimatorGraph.Test.Above, from - 0.5f)])]),
        new(clip.Name, clip, [new("free", When: [new("Weapon", AnimatorGraph.Test.Below, from - 0.5f)])]),
    ], [.. clip.Tracks.Select(track => track.Bone)]);

    static Clip.Track Swing(string bone, float length, float from, float to) =>
        new(bone, [new(0, new Vector3(from, 0, 0)), new(length / 2, new Vector3(to, 0, 0)), new(length, new Vector3(from, 0, 0))]);

    /// <summary>Stands or walks by "speed", holds by "Weapon"; "wave" waves.</summary>
    public static readonly AnimatorGraph Moves = new()
    {
        Layers =
        [
            new("all",
            [
                new("stand", Stand, [new("walk", When: [new("speed", AnimatorGraph.Test.Above, 0.1f)])]),
                new("walk", Walk, [new("stand", When: [new("speed", AnimatorGraph.Test.Below, 0.1f)])]),
            ]),
            Holding(Aim, OneHand),
            Holding(Support, TwoHands),
            new("arm",
            [
                new("rest", null, [new("wave", When: [new("wave", AnimatorGraph.Test.Triggered)])]),
                new("wave", Wave, [new("rest", AtEnd: true)]),
            ], ["arm right"]),
        ],
    };
}
