using System.Diagnostics;
using Raylib_cs;
using Vantor.Engine.Ui;

namespace Vantor.Engine;

/// <summary>The native window: opens it, runs the frames until it closes, draws.</summary>
public static class Window
{
    const int UsualPace = 60;            // frames a second
    const int TitleBar = 60;             // lines that it takes at most, with the system's own bar

    static double due;                   // when the next picture may be shown

    /// <summary>The most pictures that are shown in a second.</summary>
    internal static int Pace { get; set; } = UsualPace;

    /// <exception cref="InvalidOperationException">There is nothing to open a window on.</exception>
    public static void Open(string title, int width, int height)
    {
        if (!Display.Exists) throw NoWindow;
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        // A minimised game goes on: it may decide things for its whole room.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady()) throw NoWindow;
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 400);
        Fit(width, height);
        SetPace();
        Screen.Resize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    /// <summary>No more frames than the screen shows.</summary>
    internal static void SetPace()
    {
        var frames = Math.Max(UsualPace, Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()));
        Pace = Screen.IsCalm && GraphicsCard.IsMissing ? UsualPace / 2 : frames;
    }

    internal static void SetSize(int width, int height)
    {
        if (Raylib.IsWindowMaximized()) Raylib.RestoreWindow();
        Raylib.SetWindowSize(width, height);
        Fit(width, height);
    }

    /// <summary>
    /// Puts the window into the middle of the screen: systems leave the upper left corner of one that grows where it is, or its
    /// title bar above the edge.
    /// </summary>
    static void Fit(int width, int height)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (free, below) = (Raylib.GetMonitorWidth(monitor) - width, Raylib.GetMonitorHeight(monitor) - height);
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowPosition((int)corner.X + Math.Max(0, free / 2), (int)corner.Y + Math.Max(0, below / 2));
        if (free < 0 || below < TitleBar) Raylib.MaximizeWindow();
    }

    /// <summary>The small picture by which the window is found among others.</summary>
    public static unsafe void SetIcon(Texture picture)
    {
        var rows = picture.Pixels.Chunk(picture.Width).Reverse().SelectMany(row => row).ToArray();
        fixed (Color32* data = rows)
        {
            Raylib.SetWindowIcon(new Image
            {
                Data = data, Width = picture.Width, Height = picture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8,
            });
        }
    }

    static InvalidOperationException NoWindow => new("No window can be opened: the game needs a display with OpenGL 3.3.");

    /// <summary>Frames until the player closes the window or <see cref="Runtime.Quit"/> is set.</summary>
    public static void Run() => RunUntil(static () => Runtime.Quit);

    /// <summary>Takes the window and all sounds away, and lets the game go on without them until it is ready to end.</summary>
    public static void RunHidden(Func<bool> isOver)
    {
        Sound.Volume = 0;
        Raylib.SetWindowState(ConfigFlags.HiddenWindow);
        RunUntil(isOver);
    }

    static void RunUntil(Func<bool> isOver)
    {
        var clock = Stopwatch.StartNew();
        var before = clock.Elapsed;
        while (!isOver())
        {
            var now = clock.Elapsed;
            Runtime.Frame((float)(now - before).TotalSeconds);
            before = now;
        }
    }

    public static void Close()
    {
        Runtime.Stop();
        Raylib.CloseWindow();
    }

    /// <summary>The window is minimised or gone, so nobody sees what is drawn.</summary>
    internal static bool IsHidden => Raylib.IsWindowMinimized() || Raylib.IsWindowHidden();

    /// <summary>Takes a frame's time without drawing one.</summary>
    internal static void Rest()
    {
        Input.Listen();
        Thread.Sleep(1000 / UsualPace);
    }

    /// <summary>Draws the cameras, then the screens over them.</summary>
    internal static void Draw()
    {
        if (Raylib.GetScreenWidth() > 0) Screen.Resize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Renderer.Draw();
        if (Screen.Tint.A > 0) Raylib.DrawRectangle(0, 0, Screen.Width, Screen.Height, Native(Screen.Tint));
        Widgets.Draw();
    }

    /// <summary>
    /// Shows the finished picture and asks the window what happened meanwhile. Raylib's own EndDrawing would also save a picture
    /// whenever F12 is pressed.
    /// </summary>
    internal static void Present()
    {
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
        var early = due - Raylib.GetTime();
        if (early > 0) Raylib.WaitTime(early);
        due = Raylib.GetTime() + 1.0 / Pace;
        Raylib.PollInputEvents();
    }

    static Raylib_cs.Color Native(Color32 color) => new(color.R, color.G, color.B, color.A);
}
