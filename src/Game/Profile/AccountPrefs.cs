using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Settings that belong to an account and not to the machine. Those of whoever plays stand under their plain names; everybody else's
/// wait behind his uid.
/// </summary>
static class AccountPrefs
{
    const string Whose = "account";

    /// <summary>How their names begin: the free gifts, the advice of the day, special items in the slots, the ticket, won and lost battles.</summary>
    static readonly string[] own = ["rof.", "rv.", "slot.", "TicketArendaWeapon", "win_Balance"];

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
