using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Times and lists as servers and rooms send them.</summary>
public static class DataUtils
{
    public const int SecondsOfDay = 24 * 60 * 60;

    public static double DateTimeToUnixTimestamp(DateTime time) => (time.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds;
    public static DateTime UnixTimeStampToUTC(double seconds) => DateTime.UnixEpoch.AddSeconds(seconds);
    public static DateTime UnixTimeStampToDateTime(double seconds) => UnixTimeStampToUTC(seconds).ToLocalTime();

    /// <summary>Reads "key;value;key;value".</summary>
    /// <exception cref="FormatException">A piece is no whole number, or the last key has no value.</exception>
    public static KeyValuePair<int, int>[] StringToKwp(string text)
    {
        var numbers = text.Split(';').Select(int.Parse).ToArray();
        if (numbers.Length % 2 != 0) throw new FormatException("The last key has no value.");
        return [.. numbers.Chunk(2).Select(pair => KeyValuePair.Create(pair[0], pair[1]))];
    }

    /// <summary>The number that the digits of a text make, whatever stands between them.</summary>
    public static int IntParseFast(string text)
    {
        var number = 0;
        foreach (var letter in text)
            if (char.IsAsciiDigit(letter)) number = unchecked(number * 10 + letter - '0');
        return number;
    }

    /// <summary>Lengthens the time for which something is held; what is held for good stays so, what is not begins now.</summary>
    public static int TimeAdd(int expiry, int seconds)
    {
        if (expiry == Expiry.ForGood) return expiry;
        return Math.Max(expiry, (int)Time.Now) + seconds;
    }

    /// <summary>Sorts the array.</summary>
    public static int Median(int[] values)
    {
        if (values.Length == 0) return 0;
        Array.Sort(values);
        var middle = values.Length / 2;
        return values.Length % 2 == 1 ? values[middle] : (values[middle - 1] + values[middle]) / 2;
    }

    /// <summary>Values of a room's property, arrays element by element.</summary>
    public static bool IsEqual(object? a, object? b)
    {
        if (Equals(a, b)) return true;
        if (a is not Array first || b is not Array second || first.Length != second.Length) return false;
        for (var i = 0; i < first.Length; i++)
            if (!Equals(first.GetValue(i), second.GetValue(i))) return false;
        return true;
    }

    public static bool ArraysEqual<T>(T[]? a, T[]? b) => a == b || a is not null && b is not null && a.AsSpan().SequenceEqual(b);

    public static string Join(int[] values, char separator) => string.Join(separator, values);
}
