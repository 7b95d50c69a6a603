using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Text;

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

    // ---- keys ----

    /// <summary>Takes what was typed since the last frame. The key that gave the focus belongs to that frame and is no letter.</summary>
    internal void Read()
    {
        if (focusedAt == Time.Frame) return;
        foreach (var rune in Input.Typed.EnumerateRunes()) Insert(rune.ToString());
        ReadMoves();
        if (Focused != this) return;
        if (Input.Pressed(Key.Escape)) HasFocus = false;
        else if (Input.Pressed(Key.Return)) Submitted.Run(ref current, this);
    }

    void ReadMoves()
    {
        var mark = Input.Held(Key.LeftShift) || Input.Held(Key.RightShift);
        var command = Input.Held(Key.LeftControl) || Input.Held(Key.RightControl);
        if (Input.Struck(Key.Left)) Place(!mark && Selects ? From : command ? WordBefore(caret) : Before(caret), mark);
        if (Input.Struck(Key.Right)) Place(!mark && Selects ? To : command ? WordAfter(caret) : After(caret), mark);
        if (Input.Struck(Key.Home)) Place(0, mark);
        if (Input.Struck(Key.End)) Place(value.Length, mark);
        if (Input.Struck(Key.Backspace)) Delete(command ? WordBefore(caret) : Before(caret));
        if (Input.Struck(Key.Delete)) Delete(command ? WordAfter(caret) : After(caret));
        if (!command) return;
        if (Input.Pressed(Key.A)) (anchor, caret) = (0, value.Length);
        if (Input.Pressed(Key.C) || Input.Pressed(Key.X)) Copy();
        if (Input.Pressed(Key.X) && Selects && !Secret) Replace("");
        if (Input.Struck(Key.V)) Insert(Input.Clipboard);
        ShowText();
    }

    void Copy()
    {
        if (Selects && !Secret) Input.Clipboard = value[From..To];
    }

    /// <summary>What may stand there of a text that was typed or pasted.</summary>
    void Insert(string text)
    {
        var accepted = new StringBuilder();
        char? last = From == 0 ? null : value[From - 1];
        var point = HasPoint;
        foreach (var character in text)
        {
            if (Accept(character, last, point) is not { } kept) continue;
            accepted.Append(kept);
            last = kept;
            point |= kept == '.';
        }
        if (accepted.Length > 0) Replace(accepted.ToString());
    }

    /// <summary>In what stays when the marked text is replaced.</summary>
    bool HasPoint => value.AsSpan(0, From).Contains('.') || value.AsSpan(To).Contains('.');

    /// <summary>The character as it may stand behind another one, or none.</summary>
    char? Accept(char character, char? last, bool point)
    {
        if (char.IsControl(character)) return null;
        var begins = last is null || !char.IsLetterOrDigit(last.Value);
        return Validation switch
        {
            InputValidation.Integer => char.IsAsciiDigit(character) || character == '-' && last is null ? character : null,
            InputValidation.Float => char.IsAsciiDigit(character) || character == '-' && last is null || character == '.' && !point ? character : null,
            InputValidation.Alphanumeric => char.IsLetterOrDigit(character) ? character : null,
            InputValidation.Username => char.IsLetterOrDigit(character) ? char.ToLowerInvariant(character) : null,
            InputValidation.Name when char.IsLetter(character) => begins ? char.ToUpperInvariant(character) : char.ToLowerInvariant(character),
            InputValidation.Name => character is ' ' or '-' or '\'' && !begins ? character : null,
            _ => character,
        };
    }

    /// <summary>Puts a text in place of what is marked.</summary>
    void Replace(string text)
    {
        text = Cut(text, Limit > 0 ? Math.Max(0, Limit - (value.Length - (To - From))) : int.MaxValue);
        if (text.Length == 0 && !Selects) return;
        var (from, to) = (From, To);
        Write(value[..from] + text + value[to..], from + text.Length);
    }

    void Delete(int until)
    {
        if (!Selects) anchor = Math.Clamp(until, 0, value.Length);
        Replace("");
    }

    int WordBefore(int at)
    {
        while (at > 0 && value[at - 1] == ' ') at--;
        while (at > 0 && value[at - 1] != ' ') at--;
        return at;
    }

    int WordAfter(int at)
    {
        while (at < value.Length && value[at] != ' ') at++;
        while (at < value.Length && value[at] == ' ') at++;
        return at;
    }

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
