using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine.Tests.Ui;

/// <summary>Somebody in front of the screen. Places are those of <see cref="UiSpace"/>.</summary>
static class Player
{
    /// <summary>A new run of the game, on a screen whose pixels are its units.</summary>
    public static void SitDown()
    {
        Runtime.Start(headless: true);
        Screen.Resize(1000, 600);
        Ear.Told.Clear();
    }

    public static void Frame(int count = 1)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(0.02f);
    }

    public static Vector2 Pixel(float x, float y) => UiSpace.ToPixel(new Vector2(x, y));

    public static void Point(float x, float y)
    {
        Input.Feed.Point(Pixel(x, y));
        Frame();
    }

    public static void Click(float x, float y)
    {
        Input.Feed.Click(Pixel(x, y));
        Frame(2);
    }

    public static void Tap(Key key, Key with = Key.None)
    {
        if (with != Key.None) Input.Feed.Down(with);
        Input.Feed.Tap(key);
        Frame();
        if (with != Key.None) Input.Feed.Up(with);
        Frame();
    }

    public static void Type(string text)
    {
        Input.Feed.Type(text);
        Frame();
    }
}
