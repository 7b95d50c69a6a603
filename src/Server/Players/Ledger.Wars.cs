using Microsoft.Data.Sqlite;
using Vantor.Game;

namespace Vantor.Server;

// Wars of clans, and which clans came to them.
partial class Ledger
{
    const string Wars = "SELECT id, room, first, second, firstRating, secondRating, began, isOver FROM war";

    public War? WarWithId(int id) => FirstWar($"{Wars} WHERE id = $id", ("$id", id));

    /// <summary>The last war between two clans in a room.</summary>
    public War? LastWar(string room, int first, int second) => FirstWar(
        $"{Wars} WHERE room = $room AND first = $first AND second = $second ORDER BY id DESC LIMIT 1",
        ("$room", room), ("$first", first), ("$second", second));

    War? FirstWar(string text, params (string, object)[] values) => Rows(text, ReadWar, values) is [var war, ..] ? war : null;

    static War ReadWar(SqliteDataReader row) => new(row.GetInt32(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3),
        row.GetInt32(4), row.GetInt32(5), row.GetInt64(6), (WarState)row.GetInt32(7));

    /// <summary>A war between two clans that began between these times, neither of them included, has changed their ratings.</summary>
    public bool HasCredited(int one, int other, long after, long before) => Number(
        "SELECT count(*) FROM war WHERE began > $after AND began < $before AND isOver NOT IN ($running, $void) AND $one IN (first, second) AND $other IN (first, second)",
        ("$after", after), ("$before", before), ("$running", (int)WarState.Running), ("$void", (int)WarState.Void), ("$one", one), ("$other", other)) > 0;

    /// <summary>Notes that a war has begun, and forgets old ones: nobody reports a war of yesterday any more.</summary>
    public void BeginWar(string room, Clan first, Clan second, long now)
    {
        Run("DELETE FROM war WHERE began < $yesterday", ("$yesterday", now - DataUtils.SecondsOfDay));
        Run("INSERT INTO war (room, first, second, firstRating, secondRating, began) VALUES ($room, $first, $second, $firstRating, $secondRating, $now)",
            ("$room", room), ("$first", first.Id), ("$second", second.Id), ("$firstRating", first.Rating), ("$secondRating", second.Rating), ("$now", now));
    }

    /// <summary>Ends a war. Its room forgets who came, since everybody must come again for the next one.</summary>
    public void EndWar(War war, WarState end)
    {
        SettleWar(war, end);
        Run("DELETE FROM muster WHERE room = $room", ("$room", war.Room));
    }

    public void SettleWar(War war, WarState end) => Run("UPDATE war SET isOver = $end WHERE id = $id", ("$id", war.Id), ("$end", (int)end));

    public void CreditClan(int clan, int rating, int wins, int loses) => Run(
        "UPDATE clan SET rating = max(0, rating + $rating), wins = wins + $wins, loses = loses + $loses WHERE id = $clan",
        ("$clan", clan), ("$rating", rating), ("$wins", wins), ("$loses", loses));

    /// <summary>Notes that a member of this clan has begun a battle in this room.</summary>
    public void Muster(string room, int clan, long now)
    {
        Run("DELETE FROM muster WHERE time < $yesterday", ("$yesterday", now - DataUtils.SecondsOfDay));
        Run("INSERT OR REPLACE INTO muster (room, clan, time) VALUES ($room, $clan, $now)", ("$room", room), ("$clan", clan), ("$now", now));
    }

    public bool HasMustered(string room, int clan, long since) => Number(
        "SELECT count(*) FROM muster WHERE room = $room AND clan = $clan AND time >= $since", ("$room", room), ("$clan", clan), ("$since", since)) > 0;
}
