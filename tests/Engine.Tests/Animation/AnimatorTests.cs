using System.Numerics;
using static Vantor.Engine.AnimatorGraph;

namespace Vantor.Engine.Tests;

public class AnimatorTests
{
    static readonly List<string> told = [];

    public AnimatorTests()
    {
        Runtime.Start(headless: true);
        told.Clear();
    }

    sealed class Fighter : Component
    {
        void Strike(string how) => told.Add("strike " + how);
        void Step() => told.Add("step");
        void Done() => told.Add("done");
    }

    static Clip Turn(string name, string bone, float degrees, float length = 1, bool loop = false, params Clip.Mark[] marks) => new(name, length)
    {
        Loop = loop, Marks = marks,
        Tracks = [new Clip.Track(bone, [new Clip.Key(0, new Vector3(0, degrees, 0)), new Clip.Key(length, new Vector3(0, degrees, 0))])],
    };

    static readonly Clip
        idle = Turn("idle", "hips", 0, loop: true),
        run = Turn("run", "hips", 40, 0.5f, true, new Clip.Mark(0.1f, "Step")),
        attack = Turn("attack", "arm", 80, 1, false, new Clip.Mark(0.5f, "Strike", "hard"), new Clip.Mark(1, "Done")),
        lean = Turn("lean", "hips", -20, loop: true);

    static Animator Figure(params Layer[] layers)
    {
        var animator = new Animator { Graph = new AnimatorGraph { Layers = layers } };
        var arm = new SceneObject("arm") { Transform = { LocalPosition = new Vector3(0.3f, 1, 0) }, Parts = { new SceneObject("hand") } };
        var hips = new SceneObject("hips") { Parts = { arm, new SceneObject("leg") } };
        var figure = new SceneObject("figure") { Parts = { new Fighter(), new SceneObject("model") { Parts = { animator, hips } } } };
        Scenes.Add(figure);
        return animator;
    }

    static readonly Layer body = new("body",
    [
        new State("idle", idle, [new Way("run", 0.2f, false, new Condition("Speed", Test.Above, 0.1f))]),
        new State("run", run, [new Way("idle", 0.2f, false, new Condition("Speed", Test.Below, 0.1f))]),
        new State("attack", attack, [new Way("idle", 0, AtEnd: true)]),
        new State(Any, null, [new Way("attack", 0.1f, false, new Condition("IsAttack", Test.Triggered))]),
    ]);

    static float Yaw(Animator animator, string bone) => Angles.Difference(0, animator.Bone(bone)!.Transform.LocalAngles.Y);

    static void Run(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds / 0.05f); i++) Runtime.Frame(0.05f);
    }

    [Fact]
    public void Parameters_lead_from_state_to_state_and_the_poses_blend()
    {
        var animator = Figure(body);
        animator.Set("nobody knows this", 3);
        Run(0.2f);
        Assert.Equal("idle", animator.StateName());
        Assert.Equal(0, Yaw(animator, "hips"), 0.1f);

        animator.Set("Speed", 4f);
        Run(0.1f);
        Assert.Equal("run", animator.StateName());
        Assert.Equal(20, Yaw(animator, "hips"), 0.5f);
        Run(0.1f);
        Assert.Equal(40, Yaw(animator, "hips"), 0.1f);
        Run(0.55f);
        Assert.Equal(1.5f, animator.StateTime(), 0.01f);
        animator.Set("Speed", 0);
        Run(0.3f);
        Assert.Equal(0, Yaw(animator, "hips"), 0.1f);
    }

    [Fact]
    public void An_attack_strikes_once_at_its_moment_and_a_broken_off_one_does_not()
    {
        var animator = Figure(body);
        Run(0.1f);
        animator.Trigger("IsAttack");
        Run(0.45f);
        Assert.Empty(told);
        Run(0.1f);
        Assert.Equal(["strike hard"], told);
        Run(1);
        Assert.Equal(["strike hard", "done"], told);
        Assert.Equal("idle", animator.StateName());

        told.Clear();
        animator.Trigger("IsAttack");
        animator.ResetTrigger("IsAttack");
        Run(0.1f);
        Assert.Equal("idle", animator.StateName());
        animator.Trigger("IsAttack");
        Run(0.3f);
        animator.Play("run");
        animator.Set("Speed", 1f);
        Run(0.5f);
        Assert.Equal(["step"], told);
    }

    [Fact]
    public void An_upper_layer_moves_its_own_bones_only_as_far_as_it_weighs()
    {
        Clip.Key[] turned = [new(0, new Vector3(0, 60, 0))];
        var twist = new Clip("twist", 1) { Loop = true, Tracks = [new("arm", turned), new("leg", turned)] };
        var animator = Figure(body, new Layer("arms", [new State("hold", twist, [])], ["arm"]));
        Run(0.1f);
        Assert.Equal(60, Yaw(animator, "arm"), 0.1f);
        Assert.Equal(0, Yaw(animator, "leg"), 0.1f);
        Assert.Equal(new Vector3(0.3f, 1, 0), animator.Bone("arm")!.Transform.LocalPosition);
        animator.SetLayerWeight(1, 0.5f);
        animator.SetLayerWeight(6, 1);
        Run(0.1f);
        Assert.Equal(30, Yaw(animator, "arm"), 0.1f);
        animator.SetLayerWeight(1, 0);
        Run(0.1f);
        Assert.Equal(0, Yaw(animator, "arm"), 0.1f);
    }

    /// <summary>What a clip says nothing of stays as the bone has it.</summary>
    [Fact]
    public void Clips_also_move_and_scale_and_come_in_little_by_little()
    {
        var grow = new Clip("grow", 1) { Loop = true, Tracks = [new("arm", [new(0, Position: new Vector3(0, 2, 0), Scale: new Vector3(3))])] };
        var growing = new State("grow", grow, [new Way("idle", 0.2f, false, new Condition("Small", Test.True))]);
        var animator = Figure(new Layer("body", [growing, new State("idle", idle, [])]));
        var arm = animator.Bone("arm")!.Transform;
        arm.LocalAngles = new Vector3(0, 70, 0);
        Run(0.1f);
        Assert.Equal((new Vector3(0, 2, 0), new Vector3(3)), (arm.LocalPosition, arm.LocalScale));
        Assert.Equal(70, arm.LocalAngles.Y, 0.1f);
        animator.Set("Small", true);
        Run(0.1f);
        Assert.Equal((0.15f, 1.5f, 2f), (arm.LocalPosition.X, arm.LocalPosition.Y, arm.LocalScale.X));
        Run(0.2f);
        Assert.Equal((new Vector3(0.3f, 1, 0), Vector3.One), (arm.LocalPosition, arm.LocalScale));
    }

    [Fact]
    public void A_mix_follows_two_parameters()
    {
        var mix = new Mix("X", "Z", [(new Vector2(0, 0), idle), (new Vector2(0, 4), run), (new Vector2(4, 0), lean)]);
        var animator = Figure(new Layer("body", [new State("move", null, [], Mix: mix)]));
        foreach (var (x, z, yaw) in new[] { (0f, 0f, 0f), (0, 4, 40), (4, 0, -20), (0, 2, 20), (float.NaN, 4, 40) })
        {
            animator.Set("X", x);
            animator.Set("Z", z);
            Run(0.05f);
            Assert.Equal(yaw, Yaw(animator, "hips"), 1.5f);
        }
    }

    /// <summary>A dead figure falls once, however long it stays dead.</summary>
    [Fact]
    public void A_state_that_every_other_leads_to_does_not_begin_again_and_again()
    {
        var dying = new State(Any, null, [new Way("dead", 0, false, new Condition("Dead", Test.True))]);
        var animator = Figure(new Layer("body", [new State("idle", idle, []), new State("dead", attack, []), dying]));
        animator.Set("Dead", true);
        Run(0.8f);
        Assert.Equal("dead", animator.StateName());
        Assert.Equal(0.8f, animator.StateTime(), 0.051f);
        Assert.Equal(["strike hard"], told);
    }

    [Fact]
    public void Poses_blend_while_clips_run_backward_too()
    {
        var animator = Figure(body);
        animator.Speed = -1;
        Run(0.1f);
        animator.Set("Speed", 4f);
        Run(0.1f);
        Assert.Equal(20, Yaw(animator, "hips"), 0.5f);
        Run(0.1f);
        Assert.Equal(40, Yaw(animator, "hips"), 0.1f);
    }

    [Fact]
    public void A_late_hook_may_overwrite_a_bone_without_leaving_a_trace()
    {
        var animator = Figure(body);
        Run(0.1f);
        animator.Bone("hips")!.Transform.LocalAngles = new Vector3(0, 90, 0);
        Run(0.05f);
        Assert.Equal(0, Yaw(animator, "hips"), 0.1f);
    }

    [Fact]
    public void A_copy_moves_its_own_bones()
    {
        var animator = Figure(body);
        animator.Set("Speed", 2f);
        Run(0.5f);
        var copy = Template.Copy(animator.Object).Get<Animator>()!;
        copy.Set("Speed", 0f);
        Run(0.5f);
        Assert.Equal(0, Yaw(copy, "hips"), 0.1f);
        Assert.Equal(40, Yaw(animator, "hips"), 0.1f);
    }

    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        var mix = new Mix("X", "Z", [(default, idle), (new Vector2(0, 4), lean)]);
        for (var i = 0; i < 5; i++) Figure(body, new Layer("more", [new State("move", null, [], Mix: mix)])).Set("Speed", 1f);
        told.Capacity = 1000;
        Run(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_clip_player_opens_and_closes_a_door()
    {
        var open = new Clip("open", 0.5f)
        {
            Marks = [new Clip.Mark(0.5f, "Done")], Tracks = [new Clip.Track("wing", [new(0, Vector3.Zero), new(0.5f, new Vector3(0, 90, 0))])],
        };
        var player = new ClipPlayer { Clips = { open } };
        var wing = new SceneObject("wing");
        Scenes.Add(new SceneObject("door") { Parts = { player, new Fighter(), wing } });
        wing.Transform.LocalPosition = Vector3.One;
        Run(0.2f);
        Assert.Equal(0, wing.Transform.LocalAngles.Y);
        player.Play("close");                                // it has no such clip
        Assert.False(player.Playing);
        player.Play();
        Run(0.25f);
        Assert.True(player.IsPlaying("open"));
        Assert.Equal(45, wing.Transform.LocalAngles.Y, 0.5f);
        Run(0.3f);
        Assert.False(player.Playing);
        Assert.Equal(["done"], told);
        Assert.Equal(90, wing.Transform.LocalAngles.Y, 0.1f);
        Assert.Equal(Vector3.One, wing.Transform.LocalPosition);

        player.Speed = -1;
        player.Play("open");
        Run(0.6f);
        Assert.Equal(0, wing.Transform.LocalAngles.Y, 0.1f);
        player.Speed = 1;
        player.Play();
        Run(0.3f);
        player.Rewind();
        Assert.Equal(0, wing.Transform.LocalAngles.Y, 0.1f);
        Assert.True(player.Playing);
        for (var opening = 0; opening < 2; opening++)
        {
            player.Play();                                   // from the beginning, once it has come to its end
            Run(0.25f);
            Assert.Equal(45, wing.Transform.LocalAngles.Y, 10.0);
            Run(0.5f);
            Assert.Equal(90, wing.Transform.LocalAngles.Y, 0.1f);
        }
    }

    [Fact]
    public void A_loop_turns_evenly_and_keys_are_not_overshot()
    {
        var spin = new Clip("spin", 1) { Loop = true, Tracks = [new Clip.Track("", [new(0, Vector3.Zero), new(1, new Vector3(0, 360, 0))])] };
        var o = new SceneObject("card") { Parts = { new ClipPlayer { PlaysOnWake = "spin", Clips = { spin } } } };
        Scenes.Add(o);
        Runtime.Frame(0.1f);
        for (var i = 2; i < 30; i++)
        {
            Runtime.Frame(0.1f);
            Assert.Equal(0, Angles.Difference(36 * i, o.Transform.LocalAngles.Y), 0.5f);
        }
        var curve = Curve.Through([(0, Vector3.Zero), (1, Vector3.One), (2, Vector3.One), (3, Vector3.Zero)], 3, false)!;
        for (var t = 0f; t <= 3; t += 0.05f) Assert.InRange(curve.At(t).X, -1e-5f, 1 + 1e-5f);
    }
}
