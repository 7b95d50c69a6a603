using System.Collections;
using System.Numerics;

namespace Vantor.Engine.Tests;

public class LifeCycleTests
{
    static readonly List<string> told = [];

    public LifeCycleTests()
    {
        Runtime.Start(headless: true);
        told.Clear();
    }

    sealed class Witness : Component
    {
        public string Name = "";
        public Witness? Friend;
        public List<Witness> Friends = [];
        public Dictionary<string, Witness> ByName = [];
        public List<Callback> Clicks = [];
        readonly List<int> own = [1];

        public IReadOnlyList<int> Own => own;

        protected override void OnCreate() => told.Add(Name + " create");
        protected override void OnEnable() => told.Add(Name + " enable");
        protected override void OnStart() => told.Add(Name + " start");
        protected override void OnUpdate() => told.Add(Name + " update");
        protected override void OnDisable() => told.Add(Name + " disable");
        protected override void OnDestroy() => told.Add(Name + " destroy");
        void Prepare(int value) => told.Add(Name + " prepare " + value);
    }

    static SceneObject Object(string name, params SceneObject[] children) => new(name) { Parts = { new Witness { Name = name }, children } };

    [Fact]
    public void A_scene_wakes_in_tree_order_and_starts_before_its_first_frame()
    {
        Assets.Register("scene", () => new SceneObject("scene") { Parts = { Object("a", Object("b")), Object("c") } });
        Scenes.Load("scene");
        Assert.Empty(told);
        Runtime.Frame(0.02f);
        Runtime.Frame(0.02f);
        Assert.Equal(["a create", "a enable", "b create", "b enable", "c create", "c enable",
            "a start", "b start", "c start", "a update", "b update", "c update"], told);

        told.Clear();
        Assets.Register("next", () => new SceneObject("next") { Parts = { Object("d") } });
        Scenes.Load("next");
        Runtime.Frame(0.02f);
        Assert.Equal(["a update", "b update", "c update", "a disable", "b disable", "c disable",
            "a destroy", "b destroy", "c destroy", "d create", "d enable"], told);
    }

    [Fact]
    public void A_creator_can_send_messages_between_creation_and_start()
    {
        var spawned = new Template(Object("x")).Spawn();
        spawned.Send("Prepare", 7);
        Runtime.Frame(0.02f);
        Assert.Equal(["x create", "x enable", "x prepare 7", "x start", "x update"], told);
    }

    [Fact]
    public void References_of_a_copy_stay_inside_the_copy()
    {
        var child = new Witness { Name = "child" };
        var parent = new Witness { Name = "parent", Friend = child, Friends = { child }, ByName = { ["c"] = child } };
        parent.Clicks.Add(new Callback(child, "Prepare", 3));
        var template = new Template(new SceneObject("parent") { Parts = { parent, new SceneObject("child") { Parts = { child } } } });

        var copy = template.Spawn(new Vector3(1, 2, 3)).Get<Witness>()!;
        var copiedChild = copy.Object.Children[0].Get<Witness>();
        Assert.NotSame(child, copiedChild);
        Assert.Same(copiedChild, copy.Friend);
        Assert.Same(copiedChild, copy.Friends[0]);
        Assert.Same(copiedChild, copy.ByName["c"]);
        Assert.Same(copiedChild, copy.Clicks[0].Target);
        Assert.NotSame(parent.Own, copy.Own);
        Assert.Same(child, parent.Friends[0]);
    }

    [Fact]
    public void Destruction_takes_effect_at_the_end_of_the_frame()
    {
        var o = Object("x");
        Scenes.Add(o);
        o.Destroy();
        Assert.True(o.IsAlive);
        Assert.NotNull(Scenes.First<Witness>());
        Runtime.Frame(0.02f);
        Assert.False(o.IsAlive);
        Assert.Null(Scenes.First<Witness>());
        Assert.Equal(["x create", "x enable", "x start", "x update", "x disable", "x destroy"], told);
    }

    sealed class Runner : Component
    {
        public IEnumerator Outer()
        {
            told.Add("begin");
            yield return Run(Inner());
            told.Add("after inner");
            yield return new WaitSeconds(0.05f);
            told.Add("end");
        }

        IEnumerator Inner()
        {
            yield return null;
            told.Add("inner");
            throw new InvalidOperationException("on purpose");
        }
    }

    [Fact]
    public void A_routine_waits_for_another_however_it_ends()
    {
        var runner = new Runner();
        Scenes.Add(new SceneObject("r") { Parts = { runner } });
        runner.Run(runner.Outer());
        Assert.Equal(["begin"], told);
        Runtime.Frame(0.02f);
        Assert.Equal(["begin", "inner", "after inner"], told);
        for (var i = 0; i < 4; i++) Runtime.Frame(0.02f);
        Assert.Equal("end", told[^1]);
    }
}
