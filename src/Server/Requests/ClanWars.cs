using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>
/// Wars are fought between the clients; only their result reaches the server. It believes members of the two clans, once for each
/// war, and only if both clans came: else whoever waits alone would take rating from somebody who isn't there. No two wars between
/// the same clans begin within a minute, unless somebody begins them for their rating alone.
/// </summary>
static class ClanWars
{
    const int Minute = 60, Hour = 60 * Minute;
    const int Gathering = 120;           // s; some are in the battle so long before its master tells of the war

    /// <summary>
    /// A battle of this kind has begun for somebody. A player who has just joined a clan doesn't count: he could lose a war for it on purpose.
    /// </summary>
    public static void Muster(Visit visit)
    {
        if (visit.Ledger.ClanIdOf(visit.Player.Uid) is > 0 and var clan && visit.Ledger.IsSettled(visit.Player.Id, visit.Now - Hour))
            visit.Ledger.Muster(visit.Player.Room, clan, visit.Now);
    }

    /// <summary>Notes that a war has begun. A second master may tell of the same war once more.</summary>
    public static string Begin(Visit visit)
    {
        var (ledger, room) = (visit.Ledger, visit.Player.Room);
        if (Sides(visit) is not var (first, second) || !IsCalledAfter(room, first, second)) return "{}";
        if (ledger.LastWar(room, first.Id, second.Id) is not { IsOver: false } known || known.Began < visit.Now - Hour)
            ledger.BeginWar(room, first, second, visit.Now);
        var war = ledger.LastWar(room, first.Id, second.Id)!.Value;
        return new JsonObject { [$"r{first.Id}"] = war.FirstRating, [$"r{second.Id}"] = war.SecondRating, ["warid"] = war.Id }.ToJsonString();
    }

    /// <summary>
    /// The room is called after both clans. Otherwise anybody who knows a room could begin a war there for clans that fight each other
    /// elsewhere, and win it.
    /// </summary>
    static bool IsCalledAfter(string room, Clan one, Clan other) =>
        RoomName.Read(room).Rest is var title && (title == TitleOf(one, other) || title == TitleOf(other, one));

    static string TitleOf(Clan one, Clan other) => $"{one.Tag}{OnlineManager.BetweenTags}{other.Tag}".ToUpperInvariant();

    /// <summary>The two clans that are named, if they are two and one is his own.</summary>
    static (Clan First, Clan Second)? Sides(Visit visit)
    {
        var own = visit.Ledger.ClanIdOf(visit.Player.Uid);
        if (visit.Ledger.ClanWithId(visit.Form.Int("c0")) is not { } first || visit.Ledger.ClanWithId(visit.Form.Int("c1")) is not { } second) return null;
        return first != second && (own == first.Id || own == second.Id) ? (first, second) : null;
    }

    /// <summary>Every player reports it, and some in two ways: the first one counts, unless the other clan says that it has won itself.</summary>
    public static string End(Visit visit)
    {
        if (Sides(visit) is not var (first, second)) return Answer(0);
        var ledger = visit.Ledger;
        var named = visit.Form.Int("clanid") is > 0 and var id ? ledger.WarWithId(id) : ledger.LastWar(visit.Player.Room, first.Id, second.Id);
        if (named is not { } war || war.Room != visit.Player.Room || (war.First, war.Second) != (first.Id, second.Id)) return Answer(0);
        var (own, lead) = (ledger.ClanIdOf(visit.Player.Uid), visit.Form.Int("s0").CompareTo(visit.Form.Int("s1")));
        var result = own == war.First && lead > 0 ? WarState.FirstClaims : own == war.Second && lead < 0 ? WarState.SecondClaims : WarState.Credited;
        if (war.IsOver)
        {
            var isOther = war.Claimant > 0 && war.Claimant != own;
            if (isOther && visit.Now < war.Began + Hour && ledger.IsSettled(visit.Player.Id, visit.Now - Hour)) Settle(ledger, war, result);
            return Answer(war.Id);
        }
        var since = war.Began - Gathering;
        var counts = ledger.HasMustered(war.Room, first.Id, since) && ledger.HasMustered(war.Room, second.Id, since)
            && !ledger.HasCredited(first.Id, second.Id, war.Began - Minute, war.Began + Minute);
        if (counts) Credit(ledger, war, lead);
        ledger.EndWar(war, counts ? result : WarState.Void);
        return Answer(war.Id);
    }

    /// <summary>The other clan's first word on a victory. If it claims the same for itself, nobody knows who has won: the war counts for neither.</summary>
    static void Settle(Ledger ledger, War war, WarState word)
    {
        if (word != WarState.Credited)
        {
            Credit(ledger, war, war.State == WarState.FirstClaims ? 1 : -1, times: -1);
            word = WarState.Void;
        }
        ledger.SettleWar(war, word);
    }

    /// <param name="lead">Positive if the first clan has won.</param>
    /// <param name="times">-1 takes it back.</param>
    static void Credit(Ledger ledger, War war, int lead, int times = 1)
    {
        Credit(war.First, war.FirstRating, war.SecondRating, lead);
        Credit(war.Second, war.SecondRating, war.FirstRating, -lead);

        void Credit(int clan, int own, int other, int lead) => ledger.CreditClan(clan,
            times * (GTClanWar.calcRating(own, other, lead) - own), wins: lead > 0 ? times : 0, loses: lead < 0 ? times : 0);
    }

    static string Answer(int war) => new JsonObject { ["clanid"] = war }.ToJsonString();
}
