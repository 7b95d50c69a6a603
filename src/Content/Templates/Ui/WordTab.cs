using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>A tab as wide as its word, so that all words of a row have one size. A <see cref="WordTabRow"/> arranges them.</summary>
static class WordTab
{
    public static SceneObject Build(string name, string text, string group, bool on = false)
    {
        var tab = Kit.Tab(name, text, group, 0, 0, on: on);
        var label = tab.Child("text")!.Part<Label>();
        (label.Width, label.Overflow) = (0, TextOverflow.Grow);
        return tab;
    }
}
