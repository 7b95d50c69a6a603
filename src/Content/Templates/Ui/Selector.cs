using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>One of a few texts between two arrows: a language, a quality, a way to play.</summary>
public static class Selector
{
    public static SceneObject Build(string name, float x, float y, int width, int height = 40, params string[] texts)
    {
        var theme = Theme.Current;
        var text = Kit.Text("text", "", 0, 1, width: width - 2 * height - theme.Space, depth: 2);
        var left = Kit.IconButton("left", "left", (height - width) / 2f, 0, height, depth: 2);
        var right = Kit.IconButton("right", "right", (width - height) / 2f, 0, height, depth: 2);
        var selector = Kit.Box(name, x, y, width, height, theme.Sunk, sprite: "flat", depth: 1);
        var choice = new LRButton { left = left.Part<Button>(), right = right.Part<Button>(), label = text.Part<Label>() };
        selector.Add(choice);
        selector.Parts.Add([text, left, right]);
        choice.PreSet(0, texts);
        return selector;
    }
}
