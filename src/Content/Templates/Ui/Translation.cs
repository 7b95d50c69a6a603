using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

public static class Translation
{
    /// <summary>Binds every label and input below whose text is a key, such as "ui_quit", to the texts of the player's language.</summary>
    public static SceneObject Localized(this SceneObject tree)
    {
        foreach (var label in tree.AllBelow<Label>(inactiveToo: true))
        {
            if (!IsKey(label.Text) || label.Object.Get<TeskLocalize>() is not null) continue;
            label.Object.Add(new TeskLocalize { key = label.Text });
            label.Text = Localize.T(label.Text);
        }
        foreach (var input in tree.AllBelow<TextInput>(inactiveToo: true))
        {
            if (input.Label is not { } label || !IsKey(input.Placeholder)) continue;
            label.Object.Add(new TeskLocalize { key = input.Placeholder });
            input.Placeholder = Localize.T(input.Placeholder);
        }
        return tree;

        static bool IsKey(string text) => Localize.T(text, def: "").Length > 0 || text.IndexOf('[') > 0 && text.EndsWith(']');
    }
}
