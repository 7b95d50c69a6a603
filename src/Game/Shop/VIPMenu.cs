using Vantor.Engine;

namespace Vantor.Game;

public static class VIPMenu
{
    const int Hour = 3600, Minute = 60, UnlimitedDays = 30;

    /// <summary>The time that is left until a moment of the game clock, in words; nothing for what is held for good.</summary>
    public static string ExpriteTime(float expiry)
    {
        if (expiry == Expiry.ForGood) return "";
        var left = expiry - Time.Now;
        var days = (int)MathF.Ceiling(left / DataUtils.SecondsOfDay);
        if (days > UnlimitedDays) return Localize.is_unlimit;
        return Localize.is_time_left + (days > 1
            ? string.Format(Localize.is_days_left, days)
            : string.Format(Localize.is_hours_left, (int)MathF.Floor(left / Hour), (int)MathF.Floor(left % Hour / Minute)));
    }
}
