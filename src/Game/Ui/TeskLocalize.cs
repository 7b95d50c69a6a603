using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the text of a key in the player's language. Without a key the label's own text is the key.</summary>
public class TeskLocalize : Component
{
    public string key = "";

    bool mStarted;

    /// <summary>For a label, the placeholder of an input's label, or the name of a sprite.</summary>
    public string value
    {
        set
        {
            if (value.Length == 0) return;
            switch (Object.Get<Widget>())
            {
                case Label label when Object.GetAbove<TextInput>() is { } input && input.Label == label: input.Placeholder = value; break;
                case Label label: label.Text = value; break;
                case Sprite sprite:
                    sprite.Name = value;
                    sprite.TakeNaturalSize();
                    break;
            }
        }
    }

    protected override void OnStart()
    {
        mStarted = true;
        OnLocalize();
    }

    protected override void OnEnable()
    {
        if (mStarted) OnLocalize();
    }

    [Hears(Messages.LanguageChanged)]
    public void OnLocalize()
    {
        if (!Enabled) return;
        if (key.Length == 0 && Object.Get<Label>() is { } label) key = label.Text;
        if (key.Length > 0) value = Localize.T(key);
    }
}
