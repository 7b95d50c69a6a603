using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Vantor.Engine.Ui;

/// <summary>A line that the player types. While one has the focus the game hears no keys.</summary>
public sealed partial class TextInput : Motion, ITakesDrags
{
    static TextInput? current;

    string value = "", placeholder = "";
    long focusedAt;

    /// <summary>The one being typed into.</summary>
    public static TextInput? Focused { get; private set; }

    /// <summary>The input whose change or submission is being told.</summary>
    public static TextInput? Current => current;

    [AllowNull]
    public string Value
    {
        get => value;
        set => Write(value, value?.Length ?? 0);
    }

    /// <summary>Shown while the value is empty.</summary>
    [AllowNull]
    public string Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value ?? "";
            ShowText();
        }
    }

    /// <summary>Most characters; 0 for any number.</summary>
    public int Limit { get; set; }

    public InputValidation Validation { get; set; }

    /// <summary>Shows dots in place of the characters.</summary>
    public bool Secret { get; set; }

    /// <summary>Shows the text; its colour is that of the value.</summary>
    public Label? Label { get; set; }

    /// <summary>Active while it has the focus.</summary>
    public SceneObject? FocusMark { get; set; }

    public bool HasFocus
    {
        get => Focused == this;
        set
        {
            if (value) Touch.Selected = Object;
            else if (Touch.Selected == Object) Touch.Selected = null;
            else if (Focused == this) Blur();
        }
    }

    public Handlers Changed { get; private set; } = [];

    /// <summary>Return was pressed.</summary>
    public Handlers Submitted { get; private set; } = [];

    void Write(string? text, int caretAfter)
    {
        text = Cut(text ?? "", Limit > 0 ? Limit : int.MaxValue);
        if (text == value)
        {
            Place(caretAfter, keepAnchor: false);
            return;
        }
        value = text;
        Place(caretAfter, keepAnchor: false);
        Changed.Run(ref current, this);
    }

    /// <summary>The beginning of a text, without half a character at its end.</summary>
    static string Cut(string text, int most)
    {
        if (text.Length <= most) return text;
        return text[..(most > 0 && char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];
    }

    // ---- focus ----

    void OnSelect(bool selected)
    {
        if (selected && Enabled) Focus();
        else Blur();
    }

    void Focus()
    {
        if (Focused == this) return;
        Focused?.Blur();
        (Focused, focusedAt) = (this, Time.Frame);
        if (Touch.Pressed == Object) ShowText();              // the caret stands where the pointer put it
        else Place(value.Length, keepAnchor: false);
    }

    void Blur()
    {
        if (Focused != this) return;
        Focused = null;
        ShowText();
    }

    protected override void OnEnable() => ShowText();
    protected override void OnDisable() => HasFocus = false;

    internal static void Reset() => Focused = null;

    // ---- pointer ----

    void OnPress(bool down)
    {
        if (down) Place(CaretAt(Touch.Position), keepAnchor: false);
    }

    void OnDrag(Vector2 delta) => Place(CaretAt(Touch.Position), keepAnchor: true);
    void OnDragStart() => HasFocus = true;

    void OnDoubleClick()
    {
        (anchor, caret) = (0, value.Length);
        ShowText();
    }
}
