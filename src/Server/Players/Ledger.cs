using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vantor.Server;

/// <summary>One transaction over the players. What isn't committed has not happened.</summary>
sealed class Ledger : IDisposable
{
    readonly SqliteConnection connection;
    readonly SqliteTransaction transaction;
    readonly Dictionary<int, (Player Player, string Before)> read = [];

    Action? ended;

    internal Ledger(SqliteConnection connection, Action ended)
    {
        (this.connection, this.ended) = (connection, ended);
        // Opened before the first read: two purchases at once would otherwise both see the same money.
        transaction = connection.BeginTransaction();
    }

    public Player? WithId(int id) => Find("id = $value", id);
    public Player? WithUid(string uid) => Find("uid = $value", uid);
    public Player? WithToken(string token) => token == "" ? null : Find("token = $value", Digest(token));

    public Player Add(string uid, string secret, long now)
    {
        using var command = Command("INSERT INTO player (uid, secret, belongings) VALUES ($uid, $secret, '{}') RETURNING id",
            ("$uid", uid), ("$secret", Digest(secret)));
        var player = new Player { Id = Convert.ToInt32(command.ExecuteScalar()), Uid = uid, Registered = now, IsNew = true };
        read[player.Id] = (player, "");
        return player;
    }

    public bool IsSecretOf(Player player, string secret)
    {
        using var command = Command("SELECT secret FROM player WHERE id = $id", ("$id", player.Id));
        return command.ExecuteScalar() is string bound && bound == Digest(secret);
    }

    /// <summary>A token of his own for all that he asks from now on. The one before it is worth nothing.</summary>
    public string BeginSession(Player player)
    {
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Run("UPDATE player SET token = $token WHERE id = $id", ("$token", Digest(token)), ("$id", player.Id));
        return token;
    }

    /// <summary>Names differ by more than upper and lower case. False if somebody else has it.</summary>
    public bool Rename(Player player, string name)
    {
        using var command = Command("SELECT count(*) FROM player WHERE nameKey = $key AND id <> $id",
            ("$key", name.ToUpperInvariant()), ("$id", player.Id));
        if (Convert.ToInt32(command.ExecuteScalar()) > 0) return false;
        player.Name = name;
        return true;
    }

    /// <summary>Those with the highest rating in a range; its lower end is not part of it.</summary>
    public IEnumerable<Player> Best(int count, int above, int upTo) =>
        Select("name <> '' AND rating > $above AND rating <= $upTo ORDER BY rating DESC, id LIMIT $count",
            ("$above", above), ("$upTo", upTo), ("$count", count));

    public IEnumerable<Player> MostExperienced(int count) =>
        Select("name <> '' ORDER BY belongings ->> '$.Experience' DESC, id LIMIT $count", ("$count", count));

    public IEnumerable<Player> BestOfSeason(int count, Season season) =>
        Select("name <> '' AND belongings ->> '$.Season' = $season ORDER BY belongings ->> '$.SeasonExperience' DESC, id LIMIT $count",
            ("$season", season.Number), ("$count", count));

    IEnumerable<Player> Select(string which, params (string Name, object Value)[] values)
    {
        var ids = new List<int>();
        using (var command = Command($"SELECT id FROM player WHERE {which}", values))
        using (var rows = command.ExecuteReader())
            while (rows.Read()) ids.Add(rows.GetInt32(0));
        return ids.Select(WithId).OfType<Player>();
    }

    public bool HasChanged(Player player) => Write(player) != read[player.Id].Before;

    /// <summary>Writes whoever changed, and makes it last.</summary>
    public void Commit()
    {
        foreach (var (player, before) in read.Values)
        {
            var now = Write(player);
            if (now != before) Save(player, now);
        }
        transaction.Commit();
    }

    public void Dispose()
    {
        transaction.Dispose();
        connection.Dispose();
        ended?.Invoke();
        ended = null;
    }

    Player? Find(string condition, object value)
    {
        using var command = Command($"SELECT id, belongings FROM player WHERE {condition}", ("$value", value));
        using var rows = command.ExecuteReader();
        if (!rows.Read()) return null;
        var id = rows.GetInt32(0);
        if (read.TryGetValue(id, out var known)) return known.Player;
        var belongings = rows.GetString(1);
        if (JsonSerializer.Deserialize<Player>(belongings) is not { } player) return null;
        read[id] = (player, belongings);
        return player;
    }

    void Save(Player player, string belongings) =>
        Run("UPDATE player SET name = $name, nameKey = $key, rating = $rating, belongings = $belongings WHERE id = $id",
            ("$name", player.Name),
            ("$key", player.Name == "" ? DBNull.Value : player.Name.ToUpperInvariant()),
            ("$rating", player.Rating),
            ("$belongings", belongings),
            ("$id", player.Id));

    static string Write(Player player) => JsonSerializer.Serialize(player);

    void Run(string text, params (string Name, object Value)[] values)
    {
        using var command = Command(text, values);
        command.ExecuteNonQuery();
    }

    SqliteCommand Command(string text, params (string Name, object Value)[] values)
    {
        var command = connection.CreateCommand();
        command.Transaction = transaction;
        command.CommandText = text;
        foreach (var (name, value) in values) command.Parameters.AddWithValue(name, value);
        return command;
    }

    /// <summary>Secrets are random and long: their digest is as good a lock, and useless to a thief.</summary>
    static string Digest(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
