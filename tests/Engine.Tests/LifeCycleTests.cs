/*
 * Follows objects after they have entered the scene, through switching, moving and destroying,
 * including changes made from inside hooks. Witness components log their hooks and run the actions
 * stored in Does, and Heard returns what was logged since its last call. Destroy marks an object
 * for the end of the frame, while DestroyNow acts at once. The last test measures memory, using a
 * component that keeps every kind of regular hook busy.
 */
using System.Numerics;
using static Vantor.Engine.Tests.Witness;

namespace Vantor.Engine.Tests;

/// <summary>Objects that are switched, moved and destroyed.</summary>
public class LifeCycleTests
{
    public LifeCycleTests() => Begin();

    static void Frame() => Runtime.Frame(0.02f);

    [Fact]
    public void Components_may_switch_themselves_and_others_in_any_hook()
    {
        var (a, b, c) = (Put(Tree("a")), Put(Tree("b")), Put(Tree("c")));
        Of(a).Does["create"] = _ => { };
        Of(a).Does["start"] = witness => witness.Enabled = false;
        Of(b).Does["update"] = _ => c.ActiveSelf = false;
        Frame();
        // The first six lines are create and enable of the three objects. After them, a has
        // switched itself off before its update, and b switches c off before c's turn.
        Assert.Equal(["a start", "a disable", "b start", "c start", "b update", "c disable"], Heard().Skip(6));
        Of(b).Does["update"] = _ =>
        {
            c.ActiveSelf = true;
            Of(a).Enabled = true;
        };
        Frame();
        // Enabling takes effect at once, but c and a get no update in this frame, although c comes
        // after b.
        Assert.Equal(["b update", "c enable", "a enable"], Heard());
        Of(b).Does.Clear();
        Frame();
        // Both had started before they were switched off, so no second start appears.
        Assert.Equal(["a update", "b update", "c update"], Heard());
    }

    [Fact]
    public void Children_that_leave_while_their_parent_wakes_do_not_hide_their_siblings()
    {
        var parent = Tree("parent", Tree("a"), Tree("b"), Tree("c"), Tree("d"));
        // The first child moves away and the second destroys itself while the parent is still
        // waking its children. An index into the shrinking list would skip c or d.
        Of(parent.Children[0]).Does["create"] = a => a.Transform.SetParent(null);
        Of(parent.Children[1]).Does["create"] = b => b.Object.DestroyNow();
        Put(parent);
        // The child that moves away is still enabled, whereas the destroyed one gets no enable and
        // no disable.
        string[] leaving = ["a create", "a enable", "b create", "b destroy"], staying = ["c create", "c enable", "d create", "d enable"];
        Assert.Equal(["parent create", "parent enable", .. leaving, .. staying], Heard());
        Assert.Equal(2, parent.Children.Count);
    }

    [Fact]
    public void A_moved_object_wakes_in_its_new_place()
    {
        var sleeping = Put(new SceneObject("off") { ActiveSelf = false, Parts = { Tree("x") } });
        var target = Put(new SceneObject("target") { Transform = { Position = new Vector3(3, 0, 0) } });
        var x = sleeping.Children[0];
        var place = Vector3.Zero;
        Of(x).Does["enable"] = witness => place = witness.Transform.Position;
        // Without keeping the world pose, the local position of zero puts it at the target, (3, 0,
        // 0). It wakes under an active parent for the first time, and the hook must already see
        // that place.
        x.Transform.SetParent(target, keepWorldPose: false);
        Assert.Equal(["x create", "x enable"], Heard());
        Assert.Equal(new Vector3(3, 0, 0), place);
    }

    [Fact]
    public void A_hook_that_throws_disturbs_nobody()
    {
        var (a, b) = (Put(Tree("a")), Put(Tree("b")));
        // The witness logs a hook before it runs the action, so a hook that throws still leaves
        // its line.
        foreach (var hook in new[] { "start", "update", "step", "late", "disable", "destroy" })
            Of(a).Does[hook] = _ => throw new InvalidOperationException("on purpose");
        Heard();
        Frame();
        Assert.Equal(["a start", "b start", "a update", "b update"], Heard());
        a.Destroy();
        b.Destroy();
        Frame();
        // Destruction waits until the updates are over, and a failed disable does not keep the
        // destroy hook from running.
        Assert.Equal(["a update", "b update", "a disable", "a destroy", "b disable", "b destroy"], Heard());
    }

    [Fact]
    public void Destruction_takes_effect_at_the_end_of_the_frame_and_then_counts_as_none()
    {
        var x = Put(Tree("x", Tree("child")));
        var (witness, child) = (Of(x), x.Children[0]);
        x.Destroy();
        // The second call changes nothing: each hook appears once below.
        x.Destroy();
        Assert.True(x.IsAlive && witness.IsAlive && child.IsAlive);
        Assert.Same(witness, Scenes.First<Witness>());
        Heard();
        Frame();
        // The whole tree is disabled before any part of it is destroyed, parent before child in
        // both rounds.
        Assert.Equal(["x start", "child start", "x update", "child update", "x disable", "child disable", "x destroy", "child destroy"], Heard());
        Assert.False(x.IsAlive || witness.IsAlive || child.IsAlive);
        Assert.Null(Scenes.First<Witness>());
        Assert.Null(x.Get<Witness>());
        Assert.Null(x.Find("child"));
        Assert.Null(x.GetBelow<Witness>(inactiveToo: true));
        // On a dead object this does nothing, and a dead parent given to Spawn counts as no
        // parent.
        x.DestroyNow();
        Assert.Empty(Heard());
        Assert.Null(new Template(Tree("late")).Spawn(parent: x).Parent);
    }

    [Fact]
    public void An_object_goes_after_a_delay_and_a_component_alone()
    {
        var x = Put(Tree("x"));
        // Frames of 0.02 s add up to 0.04 after two and 0.06 after three, so the third passes the
        // delay of 0.05.
        x.Destroy(after: 0.05f);
        Frame();
        Frame();
        Assert.True(x.IsAlive);
        Frame();
        Assert.False(x.IsAlive);

        var y = Put(Tree("y"));
        // Destroys the component alone; its object lives on without it.
        Of(y).Destroy();
        Frame();
        Assert.True(y.IsAlive);
        Assert.Null(y.Get<Witness>());
    }

    [Fact]
    public void A_last_hook_can_save_a_child()
    {
        var x = Put(Tree("x", Tree("trail")));
        var trail = x.Children[0];
        // The child leaves during the parent's destroy hook and so escapes the destruction. It
        // becomes a root and keeps running.
        Of(x).Does["destroy"] = _ => trail.Transform.SetParent(null);
        x.DestroyNow();
        Assert.True(trail.IsAlive);
        Assert.Equal([trail], Scenes.Roots);
        Assert.True(Of(trail).Running);
    }

    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        for (var i = 0; i < 100; i++)
        {
            var busy = Put(new SceneObject("busy") { Parts = { new Waiting() } });
            busy.Get<Waiting>()!.Begin();
        }
        // Two seconds of warm-up let buffers grow and code get compiled, and the repeated call
        // comes round many times before measuring begins.
        for (var i = 0; i < 100; i++) Frame();
        // Counts this thread's allocations only, so other threads cannot disturb the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    sealed class Waiting : Component
    {
        int frames;

        public void Begin()
        {
            // The coroutine waits for the next frame forever, and the call by name repeats every
            // 0.1 s. Both therefore stay active while memory is measured.
            Run(Forever());
            Call(nameof(Count), 0.1f, 0.1f);
        }

        System.Collections.IEnumerator Forever()
        {
            while (true) yield return null;
        }

        void Count() => frames++;
        protected override void OnUpdate() => frames++;
        protected override void OnPhysicsStep() => frames++;
        /// <summary>
        /// The counter has grown since the last frame, so the transform really changes each time
        /// and that path is measured too.
        /// </summary>
        protected override void OnLateUpdate() => Transform.LocalPosition = new Vector3(frames, 0, 0);
    }
}
