using System.Globalization;

namespace Vantor.Server;

// What was said. Lines are numbered in the order in which they came, in all rooms together, and the numbers go on after a restart:
// clients ask for what is newer than the last one that they have.
partial class Ledger
{
    /// <summary>The most lines that a room keeps; older ones are forgotten.</summary>
    const int MostLines = 100;

    /// <summary>True for a line that was said already, and is sent again because the answer was lost.</summary>
    public bool HasSaid(Player player, string key) =>
        Number("SELECT count(*) FROM line WHERE player = $player AND key = $key", ("$player", player.Id), ("$key", key)) > 0;

    /// <param name="key">Tells a line that is sent again from the same words said twice; none for a sender that repeats nothing.</param>
    public void Say(Player player, int room, string text, string key, DateTime time)
    {
        Run("INSERT INTO line (room, player, name, text, time, key) VALUES ($room, $player, $name, $text, $time, $key)",
            ("$room", room), ("$player", player.Id), ("$name", player.Name), ("$text", text),
            ("$time", time.ToString("O", CultureInfo.InvariantCulture)), ("$key", key == "" ? DBNull.Value : key));
        Run("DELETE FROM line WHERE room = $room AND id <= (SELECT id FROM line WHERE room = $room ORDER BY id DESC LIMIT 1 OFFSET $most)",
            ("$room", room), ("$most", MostLines));
        hasSpoken = true;
    }

    /// <summary>The newest lines of each room, the oldest first, and the number of the last one in any room.</summary>
    public (ChatLine[] Lines, int Last) Said(int after, IEnumerable<int> rooms, int most)
    {
        var last = Number("SELECT seq FROM sqlite_sequence WHERE name = 'line'");
        if (after > last) after = 0;         // a client that remembers more than there is comes from another server
        return ([.. rooms.SelectMany(room => SaidIn(room, after, most)).OrderBy(static line => line.Id)], last);
    }

    List<ChatLine> SaidIn(int room, int after, int most) => Rows(
        """
        SELECT line.id, time, player, uid, text, line.name FROM line JOIN player ON player.id = player
        WHERE room = $room AND line.id > $after ORDER BY line.id DESC LIMIT $most
        """,
        row => new ChatLine(row.GetInt32(0), DateTime.Parse(row.GetString(1), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind),
            row.GetInt32(2), row.GetString(3), row.GetString(4), row.GetString(5), room),
        ("$room", room), ("$after", after), ("$most", most));
}
