using System.Collections;
using System.Numerics;
using Raylib_cs;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Desktop.Tests;

/// <summary>The way from the player's keyboard and mouse into the game.</summary>
[Collection(nameof(OneWindow))]
public sealed class ControlTests : IDisposable
{
    string typed = "";
    float scrolled;

    public ControlTests() => Runtime.Start(headless: false);

    public void Dispose() => Runtime.Stop();

    void Until(Func<bool> so) => Patience.Until(so, () =>
    {
        Runtime.Frame(0.02f);
        typed += Input.Typed;
        scrolled += Input.Scrolled;
    });

    [Fact]
    public void What_the_window_hears_reaches_the_game()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only an X server can be told so.");
        XServer.Point(100, 80);
        Until(() => Input.Pointer == new Vector2(100, Screen.Height - 80));

        XServer.Key('w', down: true);
        Until(() => Input.Held(Key.W));
        XServer.Key('w', down: false);
        Until(() => Input.Released(Key.W));
        Assert.Equal("w", typed);

        XServer.Button(XServer.LeftButton, down: true);
        Until(() => Input.Pressed(Key.Pointer0));
        XServer.Button(XServer.LeftButton, down: false);
        Until(() => Input.Released(Key.Pointer0));
        for (var click = 0; click < 3; click++)              // a touchpad's are over within 20 ms
        {
            XServer.Button(XServer.LeftButton, down: true);
            XServer.Button(XServer.LeftButton, down: false);
            Until(() => Input.Pressed(Key.Pointer0));
            Until(() => Input.Released(Key.Pointer0));
        }
        XServer.Button(XServer.WheelUp, down: true);
        Until(() => scrolled > 0);
    }

    [Fact]
    public void A_quick_correction_takes_back_the_letter_before_it()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only an X server can be told so.");
        var line = Kit.Input("line", "", 0, 0, 300).Get<TextInput>()!;
        Scenes.Add(line.Object);
        line.HasFocus = true;
        Runtime.Frame(0.02f);
        foreach (var key in (char[])['a', 'b', XServer.Backspace, 'c'])          // all before the next picture
        {
            XServer.Key(key, down: true);
            XServer.Key(key, down: false);
        }
        Until(() => typed.Length == 3);
        Until(() => !Input.Held(Key.C));
        Assert.Equal("ac", line.Value);
    }

    /// <summary>Presses it where the library looks for it: while a picture is shown.</summary>
    sealed class F12 : Component
    {
        protected override void OnStart() => Run(Press());

        static IEnumerator Press()
        {
            yield return new WaitEndOfFrame();
            XServer.Key(XServer.F12, down: true);
        }
    }

    /// <summary>The library would save a picture into the folder in which the game was started.</summary>
    [Fact]
    public void F12_leaves_no_file_behind()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only an X server can be told so.");
        var before = Directory.GetFiles(Environment.CurrentDirectory);
        Scenes.Add(new SceneObject("hand") { Parts = { new F12() } });
        Until(() => Input.Held(Key.F12));
        XServer.Key(XServer.F12, down: false);
        Until(() => !Input.Held(Key.F12));
        Assert.Equal(before, Directory.GetFiles(Environment.CurrentDirectory));
    }

    [Fact]
    public void A_window_that_grows_stays_on_the_screen()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (width, height) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        foreach (var part in (float[])[1, 0.8f, 0.5f])
        {
            var (wide, high) = ((int)(width * part), (int)(height * part));
            Screen.SetSize(wide, high);
            Until(() => Raylib.GetScreenWidth() > wide * 0.9f && Corner() is { X: >= 0, Y: >= 0 } corner
                && corner.X + Raylib.GetScreenWidth() <= width && corner.Y + Raylib.GetScreenHeight() <= height);
        }
        Screen.SetSize(320, 320);

        static Vector2 Corner() => Raylib.GetWindowPosition() - Raylib.GetMonitorPosition(Raylib.GetCurrentMonitor());
    }
}
