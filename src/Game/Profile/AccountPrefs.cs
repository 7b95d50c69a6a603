using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Settings that belong to an account and not to the machine. Those of whoever plays stand under their plain names; everybody else's
/// wait behind his uid.
/// </summary>
static class AccountPrefs
{
    /// <summary>How the names begin of what is kept of the free gifts, of the advice of the day, and of special items in the slots.</summary>
    public const string FreeGifts = "rof.", Advice = "rv.", Slots = "slot.";

    /// <summary>The end of the ticket for the battle royale, and rated battles won less those lost.</summary>
    public const string Ticket = "TicketArendaWeapon", WinBalance = "win_Balance";

    const string Whose = "account";

    static readonly string[] own = [FreeGifts, Advice, Slots, Ticket, WinBalance];

    /// <summary>Puts aside what another account left, and brings back what this one had.</summary>
    public static void SignedIn(string uid)
    {
        var before = Prefs.Text(Whose);
        if (uid.Length == 0 || uid == before) return;
        Prefs.Set(Whose, uid);
        if (before.Length == 0) return;                  // nobody could sign in as another yet: they are his
        foreach (var name in own)
        {
            Prefs.Rename(name, $"{before}/{name}");
            Prefs.Rename($"{uid}/{name}", name);
        }
    }
}
