using System.Globalization;
using System.Text;

namespace Vantor.Engine.Ui;

/// <summary>
/// The codes of labels: [RRGGBB] and [-] for a colour and its end; [b], [i], [u] and [s] with [/b], [/i], [/u] and [/s].
/// Every other bracket is text.
/// </summary>
public static class Markup
{
    internal const int LongestCode = 8;

    /// <summary>The text without its codes: for whatever other players wrote. Codes that only appear when others are gone go too.</summary>
    public static string Strip(string? text)
    {
        if (string.IsNullOrEmpty(text) || !text.Contains('[')) return text ?? "";
        var kept = new StringBuilder(text.Length);
        Span<char> end = stackalloc char[LongestCode];
        foreach (var character in text)
        {
            kept.Append(character);
            if (character != ']') continue;
            var length = Math.Min(LongestCode, kept.Length);
            kept.CopyTo(kept.Length - length, end, length);
            var open = end[..length].LastIndexOf('[');
            if (open >= 0 && CodeAt(end[..length], open) is { Length: > 0 } code && open + code.Length == length) kept.Length -= code.Length;
        }
        return kept.ToString();
    }

    internal enum CodeKind { None, Color, ColorEnd, Style, StyleEnd }

    internal readonly record struct Code(CodeKind Kind, int Length, Color32 Color = default, FontStyle Style = default);

    /// <summary>The code that begins at a place of a text; of no length if there is none.</summary>
    internal static Code CodeAt(ReadOnlySpan<char> text, int at)
    {
        var rest = text[at..];
        if (rest.Length < 3 || rest[0] != '[') return default;
        if (rest[1] == '-' && rest[2] == ']') return new Code(CodeKind.ColorEnd, 3);
        if (rest[2] == ']' && StyleOf(rest[1]) is var style and not FontStyle.Normal) return new Code(CodeKind.Style, 3, Style: style);
        if (rest.Length >= 4 && rest[1] == '/' && rest[3] == ']' && StyleOf(rest[2]) is var ended and not FontStyle.Normal)
            return new Code(CodeKind.StyleEnd, 4, Style: ended);
        if (rest.Length < 8 || rest[7] != ']') return default;
        if (!uint.TryParse(rest[1..7], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var rgb)) return default;
        return new Code(CodeKind.Color, 8, new Color32((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb));
    }

    static FontStyle StyleOf(char letter) => letter switch
    {
        'b' => FontStyle.Bold,
        'i' => FontStyle.Italic,
        'u' => FontStyle.Underlined,
        's' => FontStyle.Struck,
        _ => FontStyle.Normal,
    };
}
