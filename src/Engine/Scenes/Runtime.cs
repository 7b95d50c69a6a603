using System.Globalization;
using Vantor.Engine.Ui;

namespace Vantor.Engine;

/// <summary>Starts the services and runs the frames, in a window or without one.</summary>
public static class Runtime
{
    const int MostPhysicsSteps = 10;     // in one frame

    static readonly MainThread mainThread = new();
    static float physicsDue;
    static CancellationTokenSource run = new();
    static int ownThread = Environment.CurrentManagedThreadId;

    public static bool Headless { get; private set; } = true;

    internal static bool OnOwnThread => Environment.CurrentManagedThreadId == ownThread;

    /// <summary>Set to end the program after this frame.</summary>
    public static bool Quit { get; set; }

    /// <summary>Makes everything new: an earlier run in this process ends with all its hooks.</summary>
    public static void Start(bool headless, string profileFolder = "")
    {
        Stop();
        // With a Russian system 0.5 would be written as "0,5", on some players' machines only.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        ownThread = Environment.CurrentManagedThreadId;
        Headless = headless;
        Quit = false;
        physicsDue = 0;
        Time.Reset();
        Screen.Begin();
        Prefs.Open(profileFolder);
    }

    public static void Stop()
    {
        Scenes.Unload(keptToo: true);
        Scenes.Reset();
        Net.Reset();
        World.Reset();
        Routines.Reset();
        TimedCalls.Reset();
        Physics.Reset();
        Widgets.Reset();
        Input.Reset();
        Navigation.Clear();
        Sound.Reset();
        Assets.Reset();
        Prefs.Close();
        run.Cancel();
        run = new CancellationTokenSource();
        mainThread.Clear();
    }

    /// <summary>Runs one frame that took so many seconds. Several clients in one process take turns with this.</summary>
    public static void Frame(float seconds)
    {
        var before = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(mainThread);
        try
        {
            Time.Advance(seconds);
            mainThread.Pump();
            Guard.Tell(FrameBegan);
            Input.Read();
            Widgets.TellEvents();
            TouchKeys.Press();
            World.StartNew();
            StepPhysics();
            Input.Listen();
            World.Update();
            Input.Listen();
            Routines.Resume(endOfFrame: false);
            TimedCalls.Run();
            Animations.Advance();
            Widgets.Advance();
            World.LateUpdate();
            Sound.Advance();
            World.Bury();
            var loaded = Scenes.CarryOut();
            Prefs.EndFrame();
            Input.Listen();
            Gui.Pass();
            // A new scene is shown once its start hooks have run; until then the last picture stays.
            var hidden = !Headless && Window.IsHidden;
            var draws = !Headless && !loaded && !hidden;
            if (draws) Window.Draw();
            Routines.Resume(endOfFrame: true);
            if (draws) Present();
            else if (hidden) Window.Rest();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(before);
        }
    }

    static void Present()
    {
        Window.Present();
        Input.Drawn();
    }

    /// <summary>The first thing in every frame: the room's client delivers its notices here.</summary>
    public static event Action? FrameBegan;

    /// <summary>Runs an action at the beginning of the next frame, from any thread.</summary>
    public static void Post(Action action) => mainThread.Post(static state => ((Action)state!)(), action);

    /// <summary>
    /// Does long work on another thread and goes on with its result at the beginning of a frame, unless this run of the game
    /// has ended by then.
    /// </summary>
    public static void Beside<T>(Func<T> work, Action<T> then) => Beside(_ => Task.FromResult(work()), then);

    internal static void Beside<T>(Func<CancellationToken, Task<T>> work, Action<T> then)
    {
        var ownRun = run.Token;
        Task.Run(async () =>
        {
            try
            {
                var result = await work(ownRun);
                Post(() =>
                {
                    if (!ownRun.IsCancellationRequested) then(result);
                });
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        });
    }

    static void StepPhysics()
    {
        physicsDue += Time.Delta;
        var frameDelta = Time.Delta;
        Time.Delta = Time.FixedDelta;
        for (var steps = 0; physicsDue >= Time.FixedDelta && steps < MostPhysicsSteps; steps++)
        {
            physicsDue -= Time.FixedDelta;
            World.PhysicsStep();
            Physics.Step(Time.FixedDelta);
        }
        if (physicsDue >= Time.FixedDelta) physicsDue = 0;
        Time.Delta = frameDelta;
    }
}
