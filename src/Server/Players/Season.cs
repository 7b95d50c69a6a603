namespace Vantor.Server;

/// <summary>A month in which players compete for the most experience; everybody begins the next one with nothing.</summary>
/// <param name="Number">Counts the months since the year 0.</param>
readonly record struct Season(int Number)
{
    public static Season At(long now)
    {
        var time = DateTimeOffset.FromUnixTimeSeconds(now);
        return new Season(time.Year * 12 + time.Month - 1);
    }

    public DateTime End => new((Number + 1) / 12, (Number + 1) % 12 + 1, 1, 0, 0, 0, DateTimeKind.Utc);
}
