using System.Numerics;
using Vantor.Engine;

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
}
