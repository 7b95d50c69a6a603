using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Vantor.Engine.Tests;

public class RuntimeTests
{
    public RuntimeTests() => Runtime.Start(headless: true);

    /// <summary>Takes part in every step of a frame.</summary>
    sealed class Everywhere : Component, ITouchable, IAnimated
    {
        public readonly List<string> Told = [];

        protected override void OnCreate()
        {
            TouchKeys.Bind(this, Key.Space);
            Animations.Add(this);
            Run(Wait("routine", null));
            Run(Wait("finished picture", new WaitEndOfFrame()));
            Call(nameof(Ring), 0);
        }

        protected override void OnDestroy() => Animations.Remove(this);

        IEnumerator Wait(string name, object? wait)
        {
            yield return wait;
            Told.Add(name);
        }

        void Ring() => Told.Add("timed call");
        public void TouchDown(Vector2 deflection) => Told.Add("keys");
        public void TouchMove(Vector2 deflection) { }
        public void TouchUp(Vector2 deflection) { }
        protected override void OnStart() => Told.Add("start");
        protected override void OnPhysicsStep() => Told.Add("physics step");
        protected override void OnUpdate() => Told.Add("update");
        public void Advance() => Told.Add("animation");
        protected override void OnLateUpdate() => Told.Add("late update");
        protected override void OnGui() => Told.Add("gui");
    }

    [Fact]
    public void The_steps_of_a_frame_come_in_their_order()
    {
        var everywhere = new Everywhere();
        Scenes.Add(new SceneObject("everywhere") { Parts = { everywhere } });
        var doomed = new Witness("doomed") { Does = { ["destroy"] = _ => everywhere.Told.Add("destruction") } };
        Scenes.Add(new SceneObject("doomed") { Parts = { doomed } });
        doomed.Object.Destroy();
        Assets.Register("next", () => new SceneObject("next"));
        Scenes.LoadBeside("next");
        Scenes.Loaded += _ => everywhere.Told.Add("new scene");
        Input.Feed.Down(Key.Space);
        Runtime.Post(() => everywhere.Told.Add("results from outside"));

        Runtime.Frame(0.02f);
        Assert.Equal(
        [
            "results from outside", "keys", "start", "physics step", "update", "routine", "timed call", "animation", "late update",
            "destruction", "new scene", "gui", "finished picture",
        ], everywhere.Told);
    }

    [Fact]
    public void A_new_run_knows_nothing_of_the_last_one()
    {
        var first = State();
        Screen.Resize(300, 200);
        (Screen.Tint, Sound.Volume, Time.FixedDelta, Time.Scale, Regions.Enabled) = (Color.Red, 0.1f, 0.5f, 3, 1);
        (Runtime.Quit, Input.Clipboard) = (true, "text");
        Prefs.Set("volume", 5);
        var heard = 0;
        Scenes.Loaded += _ => heard++;
        Scenes.Load("anywhere");
        Runtime.Post(() => heard++);
        Runtime.Start(headless: true);
        Assert.Equal(first, State());
        Assets.Register("next", () => new SceneObject("next"));
        Scenes.Load("next");
        Runtime.Frame(0.02f);
        Assert.Equal(0, heard);

        static object State() =>
            (Screen.Width, Screen.Height, Screen.Tint, Sound.Volume, Time.FixedDelta, Time.Scale, Regions.Enabled, Runtime.Quit, Prefs.Has("volume"));
    }

    sealed class Steps : Component
    {
        public readonly List<float> Deltas = [];
        protected override void OnPhysicsStep() => Deltas.Add(Time.Delta);
    }

    [Fact]
    public void A_long_frame_moves_the_game_by_a_tenth_of_a_second_and_the_real_clock_by_all_of_it()
    {
        var steps = new Steps();
        Scenes.Add(new SceneObject("x") { Parts = { steps } });
        Runtime.Frame(3);
        Assert.Equal((0.1f, 0.1f, 3f), (Time.Now, Time.Delta, Time.Real));
        Assert.Equal(Enumerable.Repeat(0.02f, 5), steps.Deltas);
        Time.Scale = 0;
        Runtime.Frame(0.02f);
        Assert.Equal((0.1f, 0f, 5), (Time.Now, Time.Delta, steps.Deltas.Count));
        Time.Scale = 5;                  // 25 steps would be due
        Runtime.Frame(0.1f);
        Runtime.Frame(0);
        Assert.Equal(15, steps.Deltas.Count);
    }

    sealed class Midnight : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);
    }

    [Fact]
    public void The_wall_clock_can_be_set()
    {
        Time.Clock = new Midnight();
        Assert.Equal(new DateTime(2030, 1, 1), Time.Utc);
    }

    [Fact]
    public void Numbers_are_written_alike_on_every_system()
    {
        CultureInfo.CurrentCulture = new CultureInfo("ru-RU");
        Assert.Equal("0,5", $"{0.5f}");
        Runtime.Start(headless: true);
        Assert.Equal("0.5", $"{0.5f}");
    }

    [Fact]
    public void Work_beside_the_game_ends_on_its_thread_at_the_beginning_of_a_frame()
    {
        var (own, worker, end) = (Environment.CurrentManagedThreadId, 0, 0);
        using var done = new ManualResetEventSlim();
        Runtime.Beside(() =>
        {
            worker = Environment.CurrentManagedThreadId;
            Log.Info("from beside");
            done.Set();
            return 5;
        }, _ => end = Environment.CurrentManagedThreadId);
        var heard = 0;
        Log.Written += Keep;
        done.Wait();
        Assert.Equal((0, 0), (heard, end));
        Patience.Until(() => end != 0, static () => Runtime.Frame(0.02f));
        Log.Written -= Keep;
        Assert.Equal((own, own), (heard, end));
        Assert.NotEqual(own, worker);
        void Keep(string line, LogKind kind) => heard = Environment.CurrentManagedThreadId;
    }

    [Fact]
    public void A_line_written_by_a_listener_of_the_log_does_not_come_back()
    {
        var heard = new List<string>();
        Log.Written += Throw;
        Log.Written += Answer;
        Log.Info("one");
        Log.Written -= Throw;
        Log.Written -= Answer;
        Assert.Equal(["one"], heard);
        void Throw(string line, LogKind kind) => throw new InvalidOperationException("on purpose");
        void Answer(string line, LogKind kind)
        {
            heard.Add(line);
            Log.Info("answer");
        }
    }
}
