namespace Vantor.Rooms;

/// <summary>
/// Notices that the machine's clock was set back. The transport times its repeats by it, so a link would say nothing until the
/// old time comes round again.
/// </summary>
sealed class SetBackClock(Func<DateTime> clock)
{
    static readonly TimeSpan harmless = TimeSpan.FromSeconds(5);

    DateTime latest = clock();

    /// <summary>Whether it went back further than a link can wait, since this was last true.</summary>
    public bool WentBack()
    {
        var now = clock();
        var wentBack = latest - now > harmless;
        if (wentBack || now > latest) latest = now;
        return wentBack;
    }
}
