using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>What controls do about the pointer.</summary>
public sealed class PointerTests : ScreenTests
{
    [Fact]
    public void A_lit_toggle_is_large_again_when_its_page_is_shown_again()
    {
        var toggle = Holding(new Sprite(), new HitBox(), new Toggle { StartsOn = true }, new UIToggleScale());
        var page = new SceneObject("page") { Parts = { toggle } };
        Scenes.Add(page);
        Frames(20);
        Assert.Equal(1.1f, toggle.Transform.LocalScale.X, 0.001);
        page.ActiveSelf = false;
        page.ActiveSelf = true;
        Frames(20);
        Assert.Equal(1.1f, toggle.Transform.LocalScale.X, 0.001);
        toggle.Send("OnPress", true);
        toggle.Send("OnPress", false);                   // let go beside it
        Frames(20);
        Assert.Equal(1, toggle.Transform.LocalScale.X, 0.001);
        toggle.Send("OnSelect", false);
        Frames(20);
        Assert.Equal(1.1f, toggle.Transform.LocalScale.X, 0.001);
        toggle.Get<Toggle>()!.Value = false;
        Frames(20);
        Assert.Equal(1, toggle.Transform.LocalScale.X, 0.001);
    }

    [Theory]
    [InlineData(false, 1.1f)]
    [InlineData(true, 1)]
    public void A_group_stays_large_while_the_pointer_is_at_one_of_its_controls(bool alone, float besideIt)
    {
        var first = Kit.Box("first", -100, 0, 80, 80);
        var second = Kit.Box("second", 100, 0, 80, 80);
        first.Add(new HitBox());
        second.Add(new HitBox());
        first.Add(new UIGroupScale { ownSubtreeOnly = alone });
        Scenes.Add(new SceneObject("group") { Parts = { first, second } });
        Assert.Equal(1.1f, ScaleAt(-100), 0.001);
        Assert.Equal(besideIt, ScaleAt(100), 0.001);
        Assert.Equal(1, ScaleAt(300), 0.001);

        float ScaleAt(float x)
        {
            Input.Feed.Point(UiSpace.ToPixel(new Vector2(x, 0)));
            Frames(20);
            return first.Transform.LocalScale.X;
        }
    }

    sealed class Listener(string name, List<string> heard) : Component
    {
        void OnPress(bool down) => heard.Add($"{name} {down}");
    }

    [Fact]
    public void What_happens_to_an_object_is_passed_on_once_to_those_above_that_want_to_know()
    {
        var heard = new List<string>();
        var top = Holding(new BubleUp(), new Listener("top", heard));
        var deaf = top.Add(Holding(new Listener("deaf", heard)));
        var middle = deaf.Add(Holding(new BubleUp(), new Listener("middle", heard)));
        var control = middle.Add(Holding(new BubleUp()));
        Scenes.Add(top);
        control.Send("OnPress", true);
        Assert.Equal(["middle True", "top True"], heard);
        control.Get<BubleUp>()!.eat = true;
        control.Send("OnPress", false);
        Assert.Equal(2, heard.Count);
    }
}
