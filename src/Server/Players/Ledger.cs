using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vantor.Server;

/// <summary>
/// One transaction over the players and their clans. What isn't committed has not happened. A player is read whole only to be
/// changed; lists of many come from the columns.
/// </summary>
sealed partial class Ledger : IDisposable
{
    readonly SqliteConnection connection;
    readonly SqliteTransaction transaction;
    readonly Dictionary<int, (Player Player, string Before)> read = [];
    readonly Action spoken;

    Action? ended;
    bool hasWritten, hasSpoken;

    /// <param name="spoken">Somebody's line can be read from now on.</param>
    internal Ledger(SqliteConnection connection, Action ended, Action spoken)
    {
        (this.connection, this.ended, this.spoken) = (connection, ended, spoken);
        // Opened before the first read: two purchases at once would otherwise both see the same money.
        try { transaction = connection.BeginTransaction(); }
        catch
        {
            connection.Dispose();
            throw;
        }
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

    /// <summary>From now on the account opens to this secret alone.</summary>
    public void Bind(Player player, string secret) =>
        Run("UPDATE player SET secret = $secret WHERE id = $id", ("$secret", Digest(secret)), ("$id", player.Id));

    /// <summary>Gives the player a new token for all that he asks from now on. The one before it is worth nothing.</summary>
    public string BeginSession(Player player)
    {
        var token = RandomNumberGenerator.GetHexString(32, lowercase: true);
        Run("UPDATE player SET token = $token WHERE id = $id", ("$token", Digest(token)), ("$id", player.Id));
        return token;
    }

    /// <summary>Gives the player another name; false if somebody else has it, in whatever case.</summary>
    public bool Rename(Player player, string name)
    {
        if (Number("SELECT count(*) FROM player WHERE nameKey = $key AND id <> $id", ("$key", name.ToUpperInvariant()), ("$id", player.Id)) > 0) return false;
        player.Name = name;
        return true;
    }

    /// <summary>A commit would change something.</summary>
    public bool HasChanged => hasWritten || read.Values.Any(one => Write(one.Player) != one.Before);

    /// <summary>Writes all players that have changed, and ends the transaction.</summary>
    public void Commit()
    {
        foreach (var (player, before) in read.Values)
        {
            var now = Write(player);
            if (now != before) Save(player, now);
        }
        transaction.Commit();
        if (hasSpoken) spoken();
    }

    /// <summary>Undoes what wasn't committed, and gives the next one his turn, whatever the disk says to it.</summary>
    public void Dispose()
    {
        try
        {
            transaction.Dispose();
            connection.Dispose();
        }
        finally
        {
            ended?.Invoke();
            ended = null;
        }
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

    /// <summary>Whether it changed anything.</summary>
    bool Run(string text, params (string Name, object Value)[] values)
    {
        using var command = Command(text, values);
        var changed = command.ExecuteNonQuery() > 0;
        hasWritten |= changed;
        return changed;
    }

    /// <summary>0 if nothing is found.</summary>
    int Number(string text, params (string Name, object Value)[] values)
    {
        using var command = Command(text, values);
        return Convert.ToInt32(command.ExecuteScalar());
    }

    List<T> Rows<T>(string text, Func<SqliteDataReader, T> row, params (string Name, object Value)[] values)
    {
        var all = new List<T>();
        using var command = Command(text, values);
        using var rows = command.ExecuteReader();
        while (rows.Read()) all.Add(row(rows));
        return all;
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
