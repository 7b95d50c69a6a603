using Vantor.Game;

namespace Vantor.Server;

/// <summary>What a player has of one kind, as lists with a place for every number of the catalogue.</summary>
static class Holdings
{
    public static string List(IReadOnlyDictionary<int, int> held, int length) => Join(length, number => held.GetValueOrDefault(number));

    public static string List(IReadOnlyDictionary<int, long> ends, int length) => Join(length, number => ends.GetValueOrDefault(number));

    /// <summary>Only a weapon's time may say "for good".</summary>
    public static long PlainTime(long end, long now) => end == Player.ForGood ? Math.Min(now + FarYears, int.MaxValue) : end;

    const long FarYears = 10L * 365 * DataUtils.SecondsOfDay;

    static string Join(int length, Func<int, long> value) => string.Join(';', Enumerable.Range(0, length).Select(value));
}
