using System.Runtime.CompilerServices;
using static Vantor.Engine.Tests.Witness;

namespace Vantor.Engine.Tests;

/// <summary>How one scene follows another.</summary>
public class SceneLoadTests
{
    public SceneLoadTests() => Begin();

    static void Frame() => Runtime.Frame(0.02f);

    static void Register(string scene, params SceneObject[] roots) => Assets.Register(scene, () => new SceneObject(scene) { Parts = { roots } });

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
        Assert.Equal(
            ["old update", "child update", "old disable", "child disable", "old destroy", "child destroy", "new create", "new enable"],
            Heard());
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
        string[] first = ["1 create", "1 enable", "1 disable", "1 destroy"], others = ["2 create", "2 enable", "3 create", "3 enable"];
        Assert.Equal([.. first, .. others, "2 start", "3 start", "2 update", "3 update"], Heard());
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
        SceneObject? left = null;
        Of(root).Does["destroy"] = _ => Scenes.Add(left = new SceneObject("left over"));
        Register("empty");
        Scenes.Load("empty");
        Frame();
        Assert.NotNull(left);
        Assert.Empty(Scenes.Roots);
    }

    [Fact]
    public void Who_remembers_a_part_of_an_ended_scene_keeps_no_more_than_that_in_memory()
    {
        Register("next");
        var (part, others) = Build();
        Scenes.Load("next");
        Frame();
        Frame();
        GC.Collect();
        Assert.All(others, static one => Assert.False(one.IsAlive));
        Assert.False(part.IsAlive);

        // In a method of its own: this one would keep all that it has touched.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static (Witness Kept, WeakReference[] Others) Build()
        {
            var (part, beside) = (Tree("part"), Tree("beside"));
            var root = Put(Tree("root", part, beside));
            Frame();
            return (Of(part), [new(Of(root)), new(Of(beside))]);
        }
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
        var needy = new SceneObject("b") { ActiveSelf = false, Parts = { new Needy { Door = new SceneObject("door") } } };
        Register("scene",
            new SceneObject("a") { Parts = { needy } },
            new SceneObject("c") { Parts = { new Able(), new SceneObject("d") { ActiveSelf = false, Parts = { new Able() } } } });
        Scenes.Load("scene");
        using var log = new LogLines();
        Frame();
        Assert.Equal(["Needy.Handle on 'a/b' is empty."], log.All);
    }
}
