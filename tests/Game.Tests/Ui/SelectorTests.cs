using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>Controls that choose one of several states.</summary>
public sealed class SelectorTests : ScreenTests
{
    [Fact]
    public void A_selector_wraps_by_its_buttons_and_stops_at_its_ends_by_number()
    {
        var told = 0;
        var selector = new LRButton { left = new Button(), right = new Button() };
        selector.onChange.Add(() => told++);
        selector.onLeft();
        Assert.Equal((0, ""), (told, selector.value));
        selector.PreSet(0, ["a", "b", "c"]);
        Assert.Equal(1, told);
        selector.onLeft();
        Assert.Equal(("c", 3), (selector.value, told));
        foreach (var (index, expected) in new[] { (7, "c"), (-3, "a") })
        {
            selector.index = index;
            Assert.Equal(expected, selector.value);
        }
        selector.value = "nothing of these";
        Assert.Equal("a", selector.value);
        selector.PreSet(-1, ["a", "b", "c"]);
        selector.onLeft();
        Assert.Equal("c", selector.value);
    }

    [Fact]
    public void A_control_used_again_listens_once()
    {
        var selector = new LRButton { left = new Button(), right = new Button() };
        var row = new SceneObject("row") { Parts = { selector, Holding(selector.left), Holding(selector.right) } };
        Scenes.Add(row);
        Frames();
        Template.Renew(row);
        Frames();
        selector.PreSet(0, ["a", "b", "c"]);
        selector.right.Click();
        Assert.Equal("b", selector.value);
    }

    [Fact]
    public void Each_click_brings_the_next_state()
    {
        var told = new List<string>();
        var day = new DayToggle { sprite = new Sprite(), states = ["sun", "moon"], hints = ["by day"] };
        day.onChange.Add(() => told.Add(DayToggle.current!.sprite.Name));
        var chat = new ToggleTextButton { label = new Label(), states = ["off", "on"] };
        chat.onChange.Add(() => told.Add($"{ToggleTextButton.current!.value}"));
        var control = new SceneObject("control") { Parts = { day, day.sprite, chat, Holding(chat.label) } };
        Scenes.Add(control);
        control.Send("OnTooltip", true);
        Assert.Equal("by day", Tooltip.Text);
        for (var click = 0; click < 2; click++) control.Send("OnClick");
        Assert.Equal(["moon", "True", "sun", "False"], told);
        Assert.Equal("off", chat.label.Text);

        SceneObject[] pages = [new("a"), new("b"), new("c")];
        var page = new ToggleState { objects = pages };
        Scenes.Add(new SceneObject("pages") { Parts = { page, pages } });
        page.state = 2;
        page.state = 5;
        Assert.Equal([false, false, true], pages.Select(one => one.ActiveSelf));
    }
}
