using Vantor.Game;

namespace Vantor.Server;

/// <summary>An offer that comes back every week.</summary>
/// <param name="Type">By which the client knows what it is.</param>
/// <param name="Turns">What it gives, one after the other, a week each.</param>
public sealed record WeeklyOffer(int Type, DayOfWeek Day, int Days, string[] Turns)
{
    const int Week = 7 * DataUtils.SecondsOfDay;
    const int DayOfEpoch = (int)DayOfWeek.Thursday;

    /// <summary>What it gives at a moment, and when that ends; nothing on other days.</summary>
    /// <param name="grace">Seconds for which it still holds after its end.</param>
    public (string Gives, long End)? At(long now, int grace = 0)
    {
        var first = ((int)Day - DayOfEpoch + 7) % 7 * (long)DataUtils.SecondsOfDay;          // the offer's first day since 1970
        var turn = (now - first) / Week;
        var end = first + turn * Week + (long)Days * DataUtils.SecondsOfDay;
        return now < first || now >= end + grace ? null : (Turns[turn % Turns.Length], end);
    }
}
