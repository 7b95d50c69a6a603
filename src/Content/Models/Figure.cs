using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The standard figure and its moves; its bones are the parts of the drawing "figure".</summary>
public static class Figure
{
    /// <summary>How a weapon is held: the animator's value "Weapon".</summary>
    public const int Blade = 1, OneHand = 2, TwoHands = 3;

    /// <summary>The right arm's angles while it holds something. What it holds points ahead.</summary>
    static readonly Vector3 aiming = new(-76, -8, 0);

    static readonly Vector3 palm = new(0, -0.09f, 0);

    /// <summary>A character that stands, walks, holds a weapon and waves, with its shadow.</summary>
    public static SceneObject Build(string character, Color? team = null)
    {
        var body = Models.Build("Characters/" + character, dye: team);
        var grip = new SceneObject(ShownWeapon.Bone);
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

    const float Pace = 0.62f;                    // seconds for two steps

    public static readonly Clip Walk = Steps("walk", 38, 32);

    /// <summary>Shorter steps, and he leans back into them.</summary>
    static readonly Clip Back = Steps("back", -27, -18);

    static readonly Clip Left = Aside("left", -1), Right = Aside("right", 1);

    /// <summary>By the blocks a second that the body goes to its right and ahead.</summary>
    static readonly AnimatorGraph.Mix ways = new("X", "Z", [(new(0, 4), Walk), (new(0, -4), Back), (new(-4, 0), Left), (new(4, 0), Right)]);

    static Clip Steps(string name, float stride, float swing) => new(name, Pace)
    {
        Loop = true,
        Tracks =
        [
            Swing("leg left", Pace, stride, -stride), Swing("leg right", Pace, -stride, stride),
            Swing("arm left", Pace, -swing, swing), Swing("arm right", Pace, swing, -swing),
            Swing("chest", Pace / 2, 4 * MathF.Sign(stride), 7 * MathF.Sign(stride)), Swing("head", Pace / 2, -3, -5),
        ],
    };

    /// <summary>One leg steps out, the other one follows.</summary>
    /// <param name="side">1 to the right, -1 to the left</param>
    static Clip Aside(string name, int side)
    {
        var (first, second) = side > 0 ? ("leg right", "leg left") : ("leg left", "leg right");
        return new(name, Pace)
        {
            Loop = true,
            Tracks =
            [
                Quarters(first, Lifted(0), Spread(30), Spread(14), Spread(-8)),
                Quarters(second, Spread(-6), Spread(-26), Lifted(-14), Spread(6)),
                Swing("arm left", Pace, 6, -6), Swing("arm right", Pace, -6, 6),
                new("chest", [new(0, new Vector3(3, 0, -3 * side)), new(Pace / 2, new Vector3(3, 0, -6 * side))]),
                Swing("head", Pace / 2, -3, -3),
            ],
        };

        Vector3 Spread(float degrees) => new(0, 0, degrees * side);
        Vector3 Lifted(float degrees) => new(-12, 0, degrees * side);
    }

    static Clip.Track Quarters(string bone, params Vector3[] angles) => new(bone, [.. angles.Select((turn, i) => new Clip.Key(Pace * i / 4, turn))]);

    public static readonly Clip Wave = new("wave", 1.5f)
    {
        Tracks = [new("arm right", [new(0), Raised(0.25f, 150), Raised(0.5f, 118), Raised(0.75f, 155), Raised(1, 118), Raised(1.5f, 0)])],
    };

    static Clip.Key Raised(float time, float sideways) => new(time, new Vector3(0, 0, sideways));

    static readonly (string Bone, Vector3 Angles)[] pistol = [("arm right", aiming)];

    /// <summary>The right shoulder goes back, so that the left hand reaches the barrel.</summary>
    static readonly (string Bone, Vector3 Angles)[] rifle =
        [("chest", Turned(30)), ("head", Turned(-30)), ("arm right", aiming + Turned(-30)), ("arm left", new Vector3(-78, 38, 0))];

    static readonly Clip Aim = Hold("aim", pistol), Support = Hold("support", rifle);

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

    internal static Clip.Track Swing(string bone, float length, float from, float to) =>
        new(bone, [new(0, new Vector3(from, 0, 0)), new(length / 2, new Vector3(to, 0, 0)), new(length, new Vector3(from, 0, 0))]);

    // ---- what passes in a moment ----

    /// <summary>Bones jump aside and come back to the pose that they are held in.</summary>
    static Clip Jolt(string name, float seconds, Vector3 aside, params IEnumerable<(string Bone, Vector3 Angles)> pose) => new(name, seconds)
    {
        Tracks = [.. pose.Select(part => new Clip.Track(part.Bone, [new(0, part.Angles), new(0.04f, part.Angles + aside), new(seconds, part.Angles)]))],
    };

    static Clip Kick(string name, (string Bone, Vector3 Angles)[] hold) =>
        Jolt(name, 0.16f, new Vector3(-11, 0, 0), hold.Where(part => part.Bone.StartsWith("arm", StringComparison.Ordinal)));

    static Clip Flinch(string name, float yaw) => Jolt(name, 0.28f, new Vector3(-26, 14, 8), ("head", Turned(yaw)));

    /// <summary>A blow from behind the shoulder down across the body.</summary>
    static readonly Clip Strike = new("strike", 0.42f)
    {
        Tracks =
        [
            new("arm right", [new(0, new(-165, 0, 25)), new(0.08f, new(-175, 0, 30)), new(0.2f, new(-45, -40, 0)), new(0.42f, aiming)]),
            new("chest", [new(0, Turned(22)), new(0.08f, Turned(30)), new(0.2f, new(12, -28, 0)), new(0.42f, Vector3.Zero)]),
        ],
    };

    /// <summary>With the hand that doesn't hold the weapon.</summary>
    static readonly Clip Throw = new("throw", 0.45f)
    {
        Tracks = [new("arm left", [new(0, new(-200, 0, 0)), new(0.08f, new(-190, 0, 0)), new(0.22f, new(-50, 15, 0)), new(0.45f, new(-10, 0, 0))])],
    };

    /// <summary>A trigger starts one of the clips over everything else; each begins anew when it is triggered again.</summary>
    internal static AnimatorGraph.Layer Once(string name, params (string Trigger, Clip Clip, AnimatorGraph.Condition[] When)[] moves) => new(name,
    [
        new("rest", null, []),
        .. moves.Select(move => new AnimatorGraph.State(move.Clip.Name, move.Clip, [new("rest", 0.1f, AtEnd: true)])),
        new(AnimatorGraph.Any, null,
            [.. moves.Select(move => new AnimatorGraph.Way(move.Clip.Name, 0.03f, When: [new(move.Trigger, AnimatorGraph.Test.Triggered), .. move.When]))]),
    ]);

    static AnimatorGraph.Condition Holds(int kind) => new("Weapon", AnimatorGraph.Test.Equal, kind);

    /// <summary>
    /// Stands, or walks any way by "speed", "X" and "Z"; holds by "Weapon". "Shoot", "Throw", "Flinch" and "wave" are done once.
    /// </summary>
    public static readonly AnimatorGraph Moves = new()
    {
        Layers =
        [
            new("all",
            [
                new("stand", Stand, [new("walk", When: [new("speed", AnimatorGraph.Test.Above, 0.1f)])]),
                new("walk", null, [new("stand", When: [new("speed", AnimatorGraph.Test.Below, 0.1f)])], Mix: ways),
            ]),
            Holding(Aim, Blade),
            Holding(Support, TwoHands),
            Once("throw", ("Throw", Throw, [])),
            Once("pain", ("Flinch", Flinch("flinch", -30), [Holds(TwoHands)]), ("Flinch", Flinch("wince", 0), [])),
            Once("shot",
                ("Shoot", Strike, [Holds(Blade)]),
                ("Shoot", Kick("kick", pistol), [Holds(OneHand)]),
                ("Shoot", Kick("recoil", rifle), [Holds(TwoHands)])),
            Once("arm", ("wave", Wave, [])),
        ],
    };
}
