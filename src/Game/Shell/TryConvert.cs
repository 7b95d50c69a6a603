using System.Globalization;

namespace Vantor.Game;

/// <summary>Numbers from texts of unknown quality: a default takes the place of an error, whatever the machine's language.</summary>
public static class TryConvert
{
    static readonly NumberFormatInfo format = new() { NumberDecimalSeparator = ".", NumberGroupSeparator = "," };

    public static int ToInt32(string? text, int def = 0)
    {
        if (text is null) return def;
        if (!text.Contains('.')) return int.TryParse(text, NumberStyles.Integer, format, out var whole) ? whole : def;
        if (!float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, format, out var number)) return def;
        return number is >= int.MinValue and < int.MaxValue ? (int)number : def;
    }
}
