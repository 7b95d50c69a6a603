namespace Vantor.Game;

public static class ExtensionsMethod
{
    /// <summary>A text of that length or more is cut there and ends in the postfix.</summary>
    public static string? TruncateLongString(this string? inputString, int maxChars, string postfix = "...")
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(maxChars);
        return inputString is null || inputString.Length < maxChars ? inputString : inputString[..maxChars] + postfix;
    }
}
