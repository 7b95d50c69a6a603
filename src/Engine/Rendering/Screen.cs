using Raylib_cs;

namespace Vantor.Engine;

/// <summary>The window as the game sees it. Without one it has the size that a test gives it.</summary>
public static class Screen
{
    static readonly (int Width, int Height)[] usual =
    [
        (800, 600), (1024, 768), (1280, 720), (1366, 768), (1600, 900), (1920, 1080), (2560, 1080), (2560, 1440), (3840, 2160),
    ];

    const string QualityKey = "quality";
    const int Finest = 2, UsualWidth = 1280, UsualHeight = 720;

    static bool fullScreen;

    public static int Width { get; private set; } = UsualWidth;
    public static int Height { get; private set; } = UsualHeight;

    public static bool FullScreen
    {
        get => fullScreen;
        set
        {
            if (fullScreen == value) return;
            fullScreen = value;
            if (!Runtime.Headless) Raylib.ToggleBorderlessWindowed();
        }
    }

    /// <summary>0 is the fastest, 2 the finest. It is remembered from one start to the next.</summary>
    public static int Quality
    {
        get => Prefs.Int(QualityKey, Finest);
        set => Prefs.Set(QualityKey, Math.Clamp(value, 0, Finest));
    }

    /// <summary>What can be asked of this machine, from 0 to 2.</summary>
    public static int Tier => Runtime.Headless ? Finest : GraphicsCard.Tier();

    /// <summary>What draws here, as its driver calls it.</summary>
    public static string CardName => Runtime.Headless ? "" : GraphicsCard.Name();

    /// <summary>The window sizes this display offers.</summary>
    public static IReadOnlyList<(int Width, int Height)> Sizes
    {
        get
        {
            if (Runtime.Headless) return usual;
            var monitor = Raylib.GetCurrentMonitor();
            int width = Raylib.GetMonitorWidth(monitor), height = Raylib.GetMonitorHeight(monitor);
            return [.. usual.Where(size => size.Width <= width && size.Height <= height)];
        }
    }

    /// <summary>Little moves, as in a menu: where the processor draws, half as many pictures will do.</summary>
    public static bool IsCalm
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (!Runtime.Headless) Window.SetPace();
        }
    }

    /// <summary>Colours the whole picture; there is one tint at a time.</summary>
    public static Color Tint { get; set; } = Color.Clear;

    public static event Action? Resized;

    /// <summary>Asks the window for another size; without a window it has it at once.</summary>
    public static void SetSize(int width, int height)
    {
        if (Runtime.Headless) Resize(width, height);
        else Window.SetSize(width, height);
    }

    /// <summary>Nothing of an earlier run in this process stays; only a window keeps its size.</summary>
    internal static void Begin()
    {
        Tint = Color.Clear;
        IsCalm = false;
        if (Runtime.Headless) (Width, Height) = (UsualWidth, UsualHeight);
    }

    /// <summary>Takes note of the size that the window has.</summary>
    public static void Resize(int width, int height)
    {
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Guard.Tell(Resized);
    }

    /// <summary>The picture of the finished frame; read it after waiting for the end of the frame. None without a window.</summary>
    public static unsafe Texture? Capture()
    {
        if (Runtime.Headless) return null;
        var rows = Rlgl.ReadScreenPixels(Width, Height);
        var pixels = new Color32[Width * Height];
        for (var y = 0; y < Height; y++)
            new ReadOnlySpan<Color32>((Color32*)rows + (Height - 1 - y) * Width, Width).CopyTo(pixels.AsSpan(y * Width));
        Raylib.MemFree(rows);
        return new Texture(Width, Height, pixels);
    }
}
