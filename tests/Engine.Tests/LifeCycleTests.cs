using System.Numerics;
using static Vantor.Engine.Tests.Witness;

namespace Vantor.Engine.Tests;

public class LifeCycleTests
{
    public LifeCycleTests()
    {
        Runtime.Start(headless: true);
        Told.Clear();
    }

    static void Frame() => Runtime.Frame(0.02f);

    static SceneObject Put(SceneObject tree)
    {
        Scenes.Add(tree);
        return tree;
    }

    static Witness Of(SceneObject sceneObject) => sceneObject.Get<Witness>() ?? throw new InvalidOperationException("no witness");

    static void Register(string scene, params SceneObject[] roots) => Assets.Register(scene, () => new SceneObject(scene) { Parts = { roots } });

    // ---- scenes ----

    [Fact]
    public void A_scene_wakes_in_tree_order_and_starts_before_its_first_frame()
    {
        Register("scene", Tree("a", Tree("b")), Tree("c"));
        Scenes.Load("scene");
        Assert.Empty(Heard());
        Frame();
        Assert.Equal(["a create", "a enable", "b create", "b enable", "c create", "c enable"], Heard());
        Frame();
        Assert.Equal(["a start", "b start", "c start", "a update", "b update", "c update"], Heard());
    }

    [Fact]
    public void The_old_scene_has_ended_before_the_new_one_begins()
    {
        Put(Tree("old", Tree("child")));
        Frame();
        Heard();
        var unloading = false;
        Of(Scenes.Roots[0]).Does["disable"] = _ => unloading = Scenes.Unloading;
        Register("next", Tree("new"));
        var notices = new List<string>();
        Scenes.Loaded += notices.Add;
        Scenes.Load("next");
        Frame();
        Assert.Equal(["old update", "child update", "old disable", "child disable", "old destroy", "child destroy", "new create", "new enable"], Heard());
        Assert.True(unloading);
        Assert.False(Scenes.Unloading);
        Assert.Equal(["next"], notices);
    }

    [Fact]
    public void Kept_roots_survive_a_load_until_the_mark_is_taken_off()
    {
        var kept = Put(Tree("kept"));
        kept.KeepAcrossLoads = true;
        Put(Tree("other"));
        Register("empty");
        Scenes.Load("empty");
        Frame();
        Assert.Equal([kept], Scenes.Roots);
        kept.KeepAcrossLoads = false;
        Scenes.Load("empty");
        Frame();
        Assert.Empty(Scenes.Roots);
    }

    [Fact]
    public void Loads_come_in_the_order_asked_and_all_before_any_start()
    {
        Register("one", Tree("1"));
        Register("two", Tree("2"));
        Register("three", Tree("3"));
        Scenes.Load("one");
        Scenes.Load("two");
        Scenes.LoadBeside("three");
        Scenes.Load("unknown");
        Frame();
        Frame();
        Assert.Equal(["1 create", "1 enable", "1 disable", "1 destroy", "2 create", "2 enable", "3 create", "3 enable", "2 start", "3 start", "2 update", "3 update"], Heard());
    }

    [Fact]
    public void A_scene_that_leads_to_another_lasts_for_a_frame()
    {
        var gate = Tree("gate");
        Of(gate).Does["create"] = _ => Scenes.Load("garden");
        Register("gate", gate);
        Register("garden");
        Scenes.Load("gate");
        Frame();
        Assert.Equal(("gate", 0f), (Scenes.Current, Time.SinceSceneLoad));
        Frame();
        Assert.Equal("garden", Scenes.Current);
        Frame();
        Assert.Equal((0.02f, 0.06f), (Time.SinceSceneLoad, Time.Now));
    }

    [Fact]
    public void What_last_hooks_create_goes_with_their_scene()
    {
        var root = Put(Tree("root"));
        Of(root).Does["destroy"] = _ => Scenes.Add(new SceneObject("left over"));
        Register("empty");
        Scenes.Load("empty");
        Frame();
        Assert.Empty(Scenes.Roots);
    }

    class Needy : Component
    {
        public SceneObject Door = null!;
        public string? Note { get; set; }
        public SceneObject Handle { get; set; } = null!;
    }

    sealed class Able : Needy
    {
        protected override void OnCreate() => (Door, Handle) = (Object, Object);
    }

    [Fact]
    public void A_loaded_scene_names_the_fields_it_forgot_to_fill()
    {
        Register("scene",
            new SceneObject("a") { Parts = { new SceneObject("b") { ActiveSelf = false, Parts = { new Needy { Door = new SceneObject("door") } } } } },
            new SceneObject("c") { Parts = { new Able(), new SceneObject("d") { ActiveSelf = false, Parts = { new Able() } } } });
        Scenes.Load("scene");
        using var log = new LogLines();
        Frame();
        Assert.Equal(["Needy.Handle on 'a/b' is empty."], log.All);
    }

    // ---- creation ----

    [Fact]
    public void A_creator_sets_fields_and_sends_messages_before_the_start()
    {
        var spawned = new Template(Tree("x")).Spawn();
        spawned.Send("Prepare", 7);
        Frame();
        Assert.Equal(["x create", "x enable", "x prepare 7", "x start", "x update"], Heard());
    }

    [Fact]
    public void What_is_born_in_mid_frame_starts_in_the_next()
    {
        var parent = Put(Tree("a"));
        Of(parent).Does["update"] = a =>
        {
            a.Does.Remove("update");
            a.Object.Add(new Witness("b"));
            Scenes.Add(Tree("c"));
        };
        Frame();
        Assert.Equal(["a create", "a enable", "a start", "a update", "b create", "b enable", "c create", "c enable"], Heard());
        Frame();
        Assert.Equal(["b start", "c start", "a update", "b update", "c update"], Heard());
    }

    [Fact]
    public void No_hook_of_a_frame_comes_before_the_start()
    {
        var early = new List<string>();
        var x = Put(Tree("x"));
        foreach (var hook in new[] { "step", "late" })
            Of(x).Does[hook] = _ => early.Add($"{hook} after {Told.Count(line => line == "x start")} start");
        Frame();
        Assert.Equal(["step after 1 start", "late after 1 start"], early);
    }

    [Fact]
    public void An_inactive_object_is_filled_before_its_first_hook()
    {
        var dialog = Tree("dialog", Tree("row"));
        dialog.ActiveSelf = false;
        var hud = Put(new SceneObject("hud") { Parts = { dialog } });
        Frame();
        Assert.Empty(Heard());
        var found = hud.GetBelow<Witness>(inactiveToo: true);
        Assert.Null(hud.GetBelow<Witness>());
        Assert.NotNull(found);
        found.Name = "filled";
        dialog.Send("Prepare", 1);
        dialog.ActiveSelf = true;
        Assert.Equal(["filled prepare 1", "filled create", "filled enable", "row create", "row enable"], Heard());
        dialog.ActiveSelf = false;
        dialog.ActiveSelf = true;
        Frame();
        Assert.Equal(["filled disable", "row disable", "filled enable", "row enable", "filled start", "row start", "filled update", "row update"], Heard());
    }

    [Fact]
    public void A_renewed_tree_is_created_now_and_started_in_the_next_frame()
    {
        var never = Tree("never shown");
        never.ActiveSelf = false;
        var x = Put(Tree("x", Tree("child"), never));
        Frame();
        Heard();
        Template.Renew(x);
        Assert.Equal(["x create", "child create"], Heard());
        Frame();
        Assert.Equal(["x start", "child start", "x update", "child update"], Heard());
    }

    [Fact]
    public void What_is_renewed_in_mid_frame_has_no_hook_before_its_start()
    {
        var (pool, used) = (Put(Tree("pool")), Put(Tree("used")));
        Frame();
        Of(pool).Does["update"] = _ => Template.Renew(used);
        Of(used).Does["late"] = _ => Told.Add("used late");
        Heard();
        Frame();
        Assert.Equal(["pool update", "used create"], Heard());
    }

    [Fact]
    public void Starts_follow_the_order_of_creation_not_of_waking()
    {
        var first = Tree("first");
        first.ActiveSelf = false;
        Put(first);
        Put(Tree("second"));
        first.ActiveSelf = true;
        Heard();
        Frame();
        Assert.Equal(["first start", "second start", "first update", "second update"], Heard());
    }

    // ---- switching ----

    [Fact]
    public void Components_may_switch_themselves_and_others_in_any_hook()
    {
        var (a, b, c) = (Put(Tree("a")), Put(Tree("b")), Put(Tree("c")));
        Of(a).Does["create"] = _ => { };
        Of(a).Does["start"] = witness => witness.Enabled = false;
        Of(b).Does["update"] = _ => c.ActiveSelf = false;
        Frame();
        Assert.Equal(["a start", "a disable", "b start", "c start", "b update", "c disable"], Heard().Skip(6));
        Of(b).Does["update"] = _ =>
        {
            c.ActiveSelf = true;
            Of(a).Enabled = true;
        };
        Frame();
        Assert.Equal(["b update", "c enable", "a enable"], Heard());
        Of(b).Does.Clear();
        Frame();
        Assert.Equal(["a update", "b update", "c update"], Heard());
    }

    [Fact]
    public void Children_that_leave_while_their_parent_wakes_do_not_hide_their_siblings()
    {
        var parent = Tree("parent", Tree("a"), Tree("b"), Tree("c"), Tree("d"));
        Of(parent.Children[0]).Does["create"] = a => a.Transform.SetParent(null);
        Of(parent.Children[1]).Does["create"] = b => b.Object.DestroyNow();
        Put(parent);
        Assert.Equal(["parent create", "parent enable", "a create", "a enable", "b create", "b destroy", "c create", "c enable", "d create", "d enable"], Heard());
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
        x.Transform.SetParent(target, keepWorldPose: false);
        Assert.Equal(["x create", "x enable"], Heard());
        Assert.Equal(new Vector3(3, 0, 0), place);
    }

    [Fact]
    public void A_hook_that_throws_disturbs_nobody()
    {
        var (a, b) = (Put(Tree("a")), Put(Tree("b")));
        foreach (var hook in new[] { "start", "update", "step", "late", "disable", "destroy" })
            Of(a).Does[hook] = _ => throw new InvalidOperationException("on purpose");
        Heard();
        Frame();
        a.Destroy();
        b.Destroy();
        Frame();
        Assert.Equal(["a start", "b start", "a update", "b update", "a update", "b update", "a disable", "a destroy", "b disable", "b destroy"], Heard());
    }

    // ---- the end ----

    [Fact]
    public void Destruction_takes_effect_at_the_end_of_the_frame_and_then_counts_as_none()
    {
        var x = Put(Tree("x", Tree("child")));
        var (witness, child) = (Of(x), x.Children[0]);
        x.Destroy();
        x.Destroy();
        Assert.True(x.IsAlive && witness.IsAlive && child.IsAlive);
        Assert.Same(witness, Scenes.First<Witness>());
        Frame();
        Assert.False(x.IsAlive || witness.IsAlive || child.IsAlive);
        Assert.Null(Scenes.First<Witness>());
        Assert.Null(x.Get<Witness>());
        Assert.Null(x.Find("child"));
        Assert.Null(x.GetBelow<Witness>(inactiveToo: true));
        Assert.Equal(["x start", "child start", "x update", "child update", "x disable", "child disable", "x destroy", "child destroy"], Heard().Skip(4));
        x.DestroyNow();
        Assert.Empty(Heard());
        Assert.Null(new Template(Tree("late")).Spawn(parent: x).Parent);
    }

    [Fact]
    public void An_object_goes_after_a_delay_and_a_component_alone()
    {
        var x = Put(Tree("x"));
        x.Destroy(after: 0.05f);
        Frame();
        Frame();
        Assert.True(x.IsAlive);
        Frame();
        Assert.False(x.IsAlive);

        var y = Put(Tree("y"));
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
        for (var i = 0; i < 100; i++) Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    sealed class Waiting : Component
    {
        int frames;

        public void Begin()
        {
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
        protected override void OnLateUpdate() => Transform.LocalPosition = new Vector3(frames, 0, 0);
    }
}
