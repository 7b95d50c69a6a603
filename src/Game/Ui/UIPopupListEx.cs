using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Shows the chosen one of several texts; a click opens the others in a list made from a template.</summary>
public partial class UIPopupListEx : Component
{
    public enum Position { Auto, Above, Below }

    string? mSelectedItem;

    /// <summary>Shows the chosen text.</summary>
    public Label? label;

    /// <summary>The opened list: a background with a scroll view, its panel and its bar.</summary>
    public required Template popupPrefab;

    public List<string> items = [];

    /// <summary>The texts are keys.</summary>
    public bool isLocalized;

    public readonly Handlers onChange = [];

    /// <summary>The one that tells its change.</summary>
    public static UIPopupListEx? current { get; private set; }

    public string? value
    {
        get => mSelectedItem;
        set
        {
            mSelectedItem = value;
            if (value is not null) TriggerCallbacks();
        }
    }

    protected override void OnStart()
    {
        if (string.IsNullOrEmpty(mSelectedItem) && items.Count > 0) value = items[0];
    }

    /// <summary>Shows the chosen text again: the language may have changed while the control was out of sight.</summary>
    protected override void OnEnable()
    {
        if (isLocalized && mSelectedItem is { } chosen) label?.Text = Shown(chosen);
    }

    protected override void OnDisable() => Close();

    [Hears(Messages.LanguageChanged)]
    void OnLocalize()
    {
        if (isLocalized && mSelectedItem is not null) TriggerCallbacks();
    }

    string Shown(string item) => isLocalized ? Localize.T(item) : item;

    /// <summary>Tells a change. If a handler chooses another text, that is not told a second time.</summary>
    void TriggerCallbacks()
    {
        label?.Text = Shown(mSelectedItem ?? "");
        if (current == this) return;
        var before = current;
        current = this;
        onChange.Run();
        current = before;
    }
}
