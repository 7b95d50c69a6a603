using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

public static class TreeParts
{
    /// <summary>A component that a tree under construction is known to have.</summary>
    public static T Part<T>(this SceneObject from) where T : class => from.Get<T>() ?? throw new InvalidOperationException($"'{from.Name}' has no {typeof(T).Name}.");

    /// <summary>A text that can be read before any picture.</summary>
    public static SceneObject Outlined(this SceneObject text)
    {
        text.Part<Label>().Effect = TextEffect.Outline;
        return text;
    }
}
