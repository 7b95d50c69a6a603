using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game.Tests;

/// <summary>Texts and marks that keep themselves up to date.</summary>
public sealed class LabelTests : ScreenTests
{
    [Fact]
    public void Texts_follow_the_language_also_as_placeholders_and_pictures()
    {
        var (title, sprite) = (new Label { Text = "ui_test_title" }, new Sprite());
        var line = Kit.Input("line", "", 0, 0, 200);
        var hint = line.Child("text")!;
        hint.Add(new TeskLocalize { key = "ui_test_hint" });
        var hidden = Holding(new Label { Text = "ui_test_title" }, new TeskLocalize());
        var (progress, binding) = (new Label(), new TeskLocalize { key = "ui_test_title" });
        Scenes.Add(new SceneObject("screen")
        {
            Parts =
            {
                Holding(title, new TeskLocalize()), Holding(sprite, new TeskLocalize { key = "ui_test_flag" }),
                line, hidden, Holding(progress, binding),
            },
        });
        Frames();
        Assert.Equal("ui_test_title", title.Text);
        hidden.ActiveSelf = false;
        (binding.Enabled, progress.Text) = (false, "3 of 7");

        LocalizeUtils.load("key;text\nui_test_title;Титул\nui_test_hint;Имя\nui_test_flag;circle\n"u8.ToArray());
        Scenes.SendAll("OnLocalize");
        Assert.Equal(("Титул", "Имя", "circle", 32), (title.Text, line.Get<TextInput>()!.Placeholder, sprite.Name, sprite.Width));
        hidden.ActiveSelf = true;
        Assert.Equal("Титул", hidden.Get<Label>()!.Text);
        Assert.Equal("3 of 7", progress.Text);
    }

    [Fact]
    public void Seconds_run_down_to_nothing()
    {
        var timer = new SecondsTimer { timersecond = 3, label = new Label() };
        Scenes.Add(Holding(timer, timer.label));
        var shown = new List<string>();
        for (var second = 0; second < 5; second++)
        {
            for (var frame = 0; frame < 16; frame++) Runtime.Frame(1 / 16f);
            shown.Add(timer.label.Text);
        }
        Assert.Equal(["2", "1", "0", "0", "0"], shown);
    }

    [Theory]
    [InlineData(0.257f, "25%")]
    [InlineData(0.53f, "53%")]
    [InlineData(0.999f, "99%")]
    [InlineData(1, "100%")]
    public void A_slider_shows_its_whole_percents(float value, string shown)
    {
        var (slider, text) = (new Slider(), new Label());
        Scenes.Add(new SceneObject("slider") { Parts = { slider, new SliderValue { label = text }, Holding(text) } });
        Frames();
        slider.Value = value;
        Assert.Equal(shown, text.Text);
    }

    [Fact]
    public void Marks_light_wherever_their_path_is_part_of_a_marked_one()
    {
        HotMarker.ToggleMark("epicshop_menu/free", true);
        string[] paths = ["epicshop_menu", "epicshop_menu/free", "tasks_menu"];
        Assert.Equal([true, true, false], paths.Select(HotMarker.IsMarked));
        var mark = new SceneObject("mark");
        Scenes.Add(new SceneObject("button") { Parts = { new HotMarker { marker = mark, patch = "epicshop_menu" }, mark } });
        Assert.True(mark.ActiveSelf);
        HotMarker.ToggleMark("epicshop_menu/free", false);
        Assert.False(mark.ActiveSelf);
    }
}
