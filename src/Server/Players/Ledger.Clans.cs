using Microsoft.Data.Sqlite;
using Vantor.Game;

namespace Vantor.Server;

// Clans, their members, and those who would like to be members. Nobody is in two clans.
partial class Ledger
{
    const int MostApplicants = 50;

    const string Clans = """
        SELECT clan.id, clan.name, tag, home, type, owner, wins, loses, clan.rating,
            count(player.id), total(belongings ->> '$.Frags'), total(belongings ->> '$.Kills')
        FROM clan JOIN member ON member.clan = clan.id JOIN player ON player.id = member.player
        """;

    public Clan? ClanWithId(int id) => FindClan("clan.id = $value", id);

    /// <summary>The clan that the player is in.</summary>
    public Clan? ClanOf(int player) => FindClan("clan.id = (SELECT clan FROM member WHERE player = $value)", player);

    /// <summary>The number of the clan that he is in, or 0.</summary>
    public int ClanIdOf(string uid) => Number("SELECT clan FROM member JOIN player ON player.id = player WHERE uid = $uid", ("$uid", uid));

    /// <summary>The player leads his clan, or came into it before that moment.</summary>
    public bool IsSettled(int player, long since) => Number(
        "SELECT count(*) FROM member JOIN clan ON clan.id = clan WHERE player = $player AND (owner = $player OR since <= $since)",
        ("$player", player), ("$since", since)) > 0;

    Clan? FindClan(string condition, int value) => Rows($"{Clans} WHERE {condition} GROUP BY clan.id", ReadClan, ("$value", value)).FirstOrDefault();

    /// <summary>The clans whose name or tag contains a text, the best first.</summary>
    /// <param name="type">The type to look for; none for both.</param>
    /// <param name="withRoom">Only clans that can take somebody in.</param>
    public List<Clan> ClansNamed(string part, int? type, bool withRoom, int count) => Rows(
        $"""
        {Clans} WHERE (instr(clan.nameKey, $part) > 0 OR instr(tagKey, $part) > 0) AND type = coalesce($type, type)
        GROUP BY clan.id HAVING count(player.id) < $most ORDER BY clan.rating DESC, clan.id LIMIT $count
        """,
        ReadClan, ("$part", part.ToUpperInvariant()), ("$type", type ?? (object)DBNull.Value),
        ("$most", withRoom ? ClanInfo.MostPlayers : int.MaxValue), ("$count", count));

    static Clan ReadClan(SqliteDataReader row) => new(row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetString(3),
        row.GetInt32(4), row.GetInt32(5), row.GetInt32(6), row.GetInt32(7), row.GetInt32(8), row.GetInt32(9), Most(row, 10), Most(row, 11));

    static int Most(SqliteDataReader row, int column) => (int)Math.Min(row.GetDouble(column), int.MaxValue);

    /// <summary>Another clan has this name or tag, whatever their case.</summary>
    /// <param name="but">The clan that may keep its own.</param>
    public bool IsClanNameTaken(string name, string tag, int but = 0) => Number(
        "SELECT count(*) FROM clan WHERE (nameKey = $name OR tagKey = $tag) AND id <> $but",
        ("$name", name.ToUpperInvariant()), ("$tag", tag.ToUpperInvariant()), ("$but", but)) > 0;

    public int AddClan(int owner, string name, string tag, string home, int type, long now)
    {
        var id = Number(
            "INSERT INTO clan (name, nameKey, tag, tagKey, home, type, owner, rating) VALUES ($name, $nameKey, $tag, $tagKey, $home, $type, $owner, $rating) RETURNING id",
            [.. Named(name, tag, home, type), ("$owner", owner), ("$rating", Clan.FirstRating)]);
        AddMember(id, owner, now);
        return id;
    }

    public void EditClan(int id, string name, string tag, string home, int type) => Run(
        "UPDATE clan SET name = $name, nameKey = $nameKey, tag = $tag, tagKey = $tagKey, home = $home, type = $type WHERE id = $id",
        [.. Named(name, tag, home, type), ("$id", id)]);

    static (string, object)[] Named(string name, string tag, string home, int type) =>
        [("$name", name), ("$nameKey", name.ToUpperInvariant()), ("$tag", tag), ("$tagKey", tag.ToUpperInvariant()), ("$home", home), ("$type", type)];

    // ---- its people ----

    /// <summary>The members of a clan, the oldest first.</summary>
    public List<ClanPerson> MembersOf(int clan) => People("member", clan);

    /// <summary>The players who have asked to be let into a clan.</summary>
    public List<ClanPerson> ApplicantsOf(int clan) => People("applicant", clan);

    List<ClanPerson> People(string table, int clan) => Rows(
        $"""
        SELECT id, uid, name, rating, belongings ->> '$.Frags', belongings ->> '$.Deaths'
        FROM {table} JOIN player ON player.id = player WHERE clan = $clan ORDER BY since, id LIMIT $most
        """,
        row => new ClanPerson(row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetInt32(3), row.GetInt32(4), row.GetInt32(5)),
        ("$clan", clan), ("$most", MostApplicants));

    /// <summary>The numbers of the clans that the player has asked to let him in.</summary>
    public List<int> AskedBy(int player) => Rows("SELECT clan FROM applicant WHERE player = $player", static row => row.GetInt32(0), ("$player", player));

    public void Apply(int clan, int player, long now) =>
        Run("INSERT OR IGNORE INTO applicant (clan, player, since) VALUES ($clan, $player, $now)", ("$clan", clan), ("$player", player), ("$now", now));

    public bool Reject(int clan, int player) => Run("DELETE FROM applicant WHERE clan = $clan AND player = $player", ("$clan", clan), ("$player", player));

    /// <summary>Takes the player into a clan; whatever else he has asked for is done with.</summary>
    public void AddMember(int clan, int player, long now)
    {
        Run("DELETE FROM applicant WHERE player = $player", ("$player", player));
        Run("INSERT INTO member (clan, player, since) VALUES ($clan, $player, $now)", ("$clan", clan), ("$player", player), ("$now", now));
    }

    /// <summary>An owner who leaves hands the clan to its oldest member; the last one ends it.</summary>
    public void RemoveMember(Clan clan, int player)
    {
        Run("DELETE FROM member WHERE player = $player", ("$player", player));
        if (MembersOf(clan.Id) is not [var oldest, ..]) EndClan(clan.Id);
        else if (player == clan.Owner) Run("UPDATE clan SET owner = $owner WHERE id = $id", ("$owner", oldest.Id), ("$id", clan.Id));
    }

    public void EndClan(int id)
    {
        foreach (var table in (string[])["member", "applicant"]) Run($"DELETE FROM {table} WHERE clan = $id", ("$id", id));
        Run("DELETE FROM line WHERE room = $room", ("$room", ChatRooms.OfClan(id)));
        Run("DELETE FROM clan WHERE id = $id", ("$id", id));
    }
}
