using System.Globalization;

namespace Vantor.Game;

/// <summary>Numbers from texts and values of unknown quality: a default takes the place of an error, whatever the machine's language.</summary>
public static class TryConvert
{
    const NumberStyles Decimal = NumberStyles.Float | NumberStyles.AllowThousands;

    static readonly NumberFormatInfo format = new() { NumberDecimalSeparator = ".", NumberGroupSeparator = "," };

    /// <summary>A value of a room's property; only whole numbers and floats of 32 bits count.</summary>
    public static int ToInt32(object? value) => value switch { int whole => whole, float number => Truncated(number, 0), _ => 0 };

    public static float ToFloat(object? value) => value switch { float number => number, int whole => whole, _ => 0 };

    public static int ToInt32(string? text, int def = 0)
    {
        if (text is null) return def;
        if (!text.Contains('.')) return int.TryParse(text, NumberStyles.Integer, format, out var whole) ? whole : def;
        return float.TryParse(text, Decimal, format, out var number) ? Truncated(number, def) : def;
    }

    /// <summary>The low 16 bits.</summary>
    public static short ToInt16(long value) => unchecked((short)value);

    static int Truncated(float number, int def) => number is >= int.MinValue and < int.MaxValue ? (int)number : def;

    public static long ToLong(string? text, int def = 0)
    {
        if (text is null) return 0;
        return long.TryParse(text, NumberStyles.Integer, format, out var whole) ? whole : def;
    }

    public static int HexToInt32(string? text, int def = 0)
    {
        if (text is null) return 0;
        var digits = text.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? text[2..] : text;
        return int.TryParse(digits, NumberStyles.AllowHexSpecifier, format, out var whole) ? whole : def;
    }

    public static float ToFloat(string? text, float def = 0)
    {
        if (text is null) return 0;
        return float.TryParse(text, Decimal, format, out var number) ? number : def;
    }

    public static double ToDouble(string? text) => double.TryParse(text, Decimal, format, out var number) ? number : 0;

    public static string ToString(double number) => number.ToString("G15", format);
}
