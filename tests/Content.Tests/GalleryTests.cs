using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content.Tests;

public class GalleryTests
{
    public GalleryTests()
    {
        Runtime.Start(headless: true);
        Theme.Current = GameTheme.Create();
    }

    static Bounds InWindow(Widget widget) => widget.Bounds.Moved(widget.Transform.ToWorld);

    static bool IsScrolled(Widget widget) => widget.Panel is { Clips: true };

    [Theory]
    [InlineData(800, 600)]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1080)]
    public void At_every_window_size_all_text_lies_inside_and_none_on_another(int width, int height)
    {
        Assets.Register("gallery", GalleryScene.Build);
        Scenes.Load("gallery");
        Runtime.Frame(0.02f);
        Screen.Resize(width, height);
        var tabs = Scenes.All<Toggle>().Where(toggle => toggle.Group == "pages").ToArray();
        Assert.Equal(4, tabs.Length);
        foreach (var tab in tabs)
        {
            tab.Value = true;
            Runtime.Frame(0.02f);
            Runtime.Frame(0.02f);
            var half = new Vector3(UiSpace.Width / 2f, UiSpace.Height / 2f, 1);
            var labels = Scenes.All<Label>().Where(label => label is { Running: true, Text.Length: > 0 } && !IsScrolled(label)).ToArray();
            Assert.NotEmpty(labels);
            for (var i = 0; i < labels.Length; i++)
            {
                var bounds = InWindow(labels[i]);
                Assert.True(bounds.Min.X >= -half.X && bounds.Max.X <= half.X && bounds.Min.Y >= -half.Y && bounds.Max.Y <= half.Y, $"\"{labels[i].Text}\" leaves the window.");
                // A line is a little higher than its letters.
                var letters = new Bounds(bounds.Min + new Vector3(0, 4, 0), bounds.Max - new Vector3(0, 4, 0));
                for (var k = 0; k < i; k++) Assert.False(letters.Touches(InWindow(labels[k])), $"\"{labels[i].Text}\" lies on \"{labels[k].Text}\".");
            }
        }
    }
}
