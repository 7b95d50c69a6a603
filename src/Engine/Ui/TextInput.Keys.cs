using System.Text;

namespace Vantor.Engine.Ui;

// What the keys do to the text.
public sealed partial class TextInput
{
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
        if (Input.Struck(Key.Left)) Place(!mark && Selects ? From : Back(), mark);
        if (Input.Struck(Key.Right)) Place(!mark && Selects ? To : Ahead(), mark);
        if (Input.Struck(Key.Home)) Place(0, mark);
        if (Input.Struck(Key.End)) Place(value.Length, mark);
        if (Input.Struck(Key.Backspace)) Delete(Back());
        if (Input.Struck(Key.Delete)) Delete(Ahead());
        if (!command) return;
        if (Input.Pressed(Key.A)) (anchor, caret) = (0, value.Length);
        if (Input.Pressed(Key.C) || Input.Pressed(Key.X)) Copy();
        if (Input.Pressed(Key.X) && Selects && !Secret) Replace("");
        if (Input.Struck(Key.V)) Insert(Input.Clipboard);
        ShowText();

        int Back() => command ? WordBefore(caret) : Before(caret);
        int Ahead() => command ? WordAfter(caret) : After(caret);
    }

    void Copy()
    {
        if (Selects && !Secret) Input.Clipboard = value[From..To];
    }

    /// <summary>Puts a typed or pasted text in place of what is marked, as far as the input takes it.</summary>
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

    /// <summary>There is a point in what stays when the marked text is replaced.</summary>
    bool HasPoint => value.AsSpan(0, From).Contains('.') || value.AsSpan(To).Contains('.');

    /// <summary>The character as it may stand behind another one, or none.</summary>
    char? Accept(char character, char? last, bool point)
    {
        if (char.IsControl(character)) return null;
        var begins = last is null || !char.IsLetterOrDigit(last.Value);
        var inInteger = char.IsAsciiDigit(character) || character == '-' && last is null;
        return Validation switch
        {
            InputValidation.Integer => inInteger ? character : null,
            InputValidation.Float => inInteger || character == '.' && !point ? character : null,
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
}
