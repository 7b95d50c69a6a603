using System.Net;

namespace Vantor.Server;

/// <summary>Counts the accounts that are made from one address: whoever made them without end would fill the disk.</summary>
sealed class NewAccounts(TimeProvider clock)
{
    const int MostAMinute = 200;

    readonly Dictionary<IPAddress, int> made = [];
    DateTimeOffset since;

    public bool Allows(IPAddress from)
    {
        lock (made)
        {
            var now = clock.GetUtcNow();
            if ((now - since).Duration() >= TimeSpan.FromMinutes(1))
            {
                made.Clear();
                since = now;
            }
            var count = made.GetValueOrDefault(from);
            if (count == MostAMinute) return false;
            made[from] = count + 1;
            return true;
        }
    }
}
