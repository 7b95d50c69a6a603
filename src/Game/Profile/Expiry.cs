using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Until when something is held, in seconds of the game clock. Two values are no times: <see cref="Never"/> and everything
/// below it is not held, <see cref="ForGood"/> never ends. Servers write the same two beside Unix seconds.
/// </summary>
public static class Expiry
{
    public const int Never = 0, ForGood = 1;

    const int Long = 10_000_000;         // seconds: the time for which the game itself gives things that are held for good

    public static bool IsHeld(long expiry) => expiry == ForGood || expiry > Time.Now;

    /// <summary>No rental lasts half as long as what the game itself gives for good.</summary>
    public static bool IsForGood(long expiry) => expiry == ForGood || expiry > Time.Now + Long / 2;

    /// <summary>The expiry of something that will not end in this run.</summary>
    public static long LongFromNow => (long)Time.Now + Long;

    /// <summary>Turns a server's value, sent at its own time, into one of the game clock.</summary>
    public static long FromServer(long value, long serverTime) => value switch
    {
        <= Never => Never,
        ForGood => LongFromNow,
        _ => (long)Time.Now + value - serverTime is var end and not ForGood ? end : Never,       // a time that would end in the clock's first second is over
    };
}
