using System.Numerics;
using Vantor.Engine.Ui;

namespace Vantor.Engine.Tests;

public class TouchKeysTests
{
    readonly Stick stick = new();

    public TouchKeysTests()
    {
        Runtime.Start(headless: true);
        Scenes.Add(new SceneObject("stick") { Parts = { stick } });
    }

    sealed class Stick : Component, ITouchable
    {
        string flags = "";
        public string Seen = "";

        public void TouchDown(Vector2 deflection) => flags += $"down {deflection} ";
        public void TouchMove(Vector2 deflection) => flags += $"move {deflection} ";
        public void TouchUp(Vector2 deflection) => flags += $"up {deflection} ";

        protected override void OnUpdate()
        {
            Seen = flags.Trim();
            flags = "";
        }
    }

    string Frame()
    {
        Runtime.Frame(0.02f);
        return stick.Seen;
    }

    [Fact]
    public void Walking_keys_hold_a_stick_as_a_finger_would()
    {
        TouchKeys.Bind(stick, TouchKeys.Walk);
        Assert.Equal("", Frame());
        Input.Feed.Down(Key.W);
        Assert.Equal("down <0, 1>", Frame());
        Input.Feed.Down(Key.D);
        Assert.Equal($"move {Vector2.Normalize(Vector2.One)}", Frame());
        Input.Feed.Up(Key.W);
        Input.Feed.Down(Key.A);
        Assert.Equal("move <0, 0>", Frame());
        Input.Feed.Up(Key.A);
        Input.Feed.Up(Key.D);
        Assert.Equal("up <0, 0>", Frame());
        Assert.Equal("", Frame());
        Input.Feed.Tap(Key.S);
        Assert.Equal(["down <0, -1>", "up <0, -1>", ""], Enumerable.Range(0, 3).Select(_ => Frame()));
    }

    [Fact]
    public void The_pointers_button_holds_the_stick_that_fires()
    {
        Vector2? aim = Vector2.UnitX;
        TouchKeys.Bind(stick, TouchKeys.Fire(() => aim));
        Assert.Equal("", Frame());
        Input.Feed.Down(Key.Pointer0);
        Assert.Equal("down <1, 0>", Frame());
        aim = new Vector2(0, -1);
        Assert.Equal("move <0, -1>", Frame());
        aim = null;
        Assert.Equal("up <0, -1>", Frame());
    }

    [Fact]
    public void A_press_on_a_widget_does_not_aim()
    {
        TouchKeys.Bind(stick, TouchKeys.Fire(static () => Vector2.Zero));
        var button = Kit.Box("button", 0, 0, 100, 100);
        button.Add(new HitBox());
        Scenes.Add(button);
        Input.Feed.Point(new Vector2(Screen.Width / 2, Screen.Height / 2));
        Frame();
        Input.Feed.Down(Key.Pointer0);
        Assert.Equal("", Frame());
        Input.Feed.Up(Key.Pointer0);
        button.Destroy();
        Frame();
        Input.Feed.Down(Key.Pointer0);
        Assert.StartsWith("down", Frame());
    }

    [Fact]
    public void Who_switches_a_control_off_lets_it_go()
    {
        TouchKeys.Bind(stick, TouchKeys.Walk);
        Input.Feed.Down(Key.W);
        Assert.Equal("down <0, 1>", Frame());
        stick.Object.ActiveSelf = false;
        Runtime.Frame(0.02f);
        stick.Object.ActiveSelf = true;
        Assert.Equal("down <0, 1>", Frame());
    }

    [Theory]
    [InlineData(true, "<0, 1>")]
    [InlineData(false, "<0, 0>")]
    public void Keys_hold_sticks_and_buttons_but_not_while_the_player_types(bool walks, string deflection)
    {
        if (walks) TouchKeys.Bind(stick, TouchKeys.Walk);
        else TouchKeys.Bind(stick, Key.W);
        Input.Feed.Down(Key.W);
        Assert.Equal("down " + deflection, Frame());
        var text = Input.AskText("");
        Assert.Equal("up " + deflection, Frame());
        text.End(TextRequestState.Done);
        Input.Feed.Up(Key.W);
        Assert.Equal("", Frame());
        stick.Object.DestroyNow();
        Input.Feed.Down(Key.W);
        Assert.Equal("", Frame());
    }
}
