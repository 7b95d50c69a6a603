using Microsoft.Data.Sqlite;

namespace Vantor.Server;

/// <summary>The players and their progress, in one SQLite file.</summary>
sealed class PlayerStore
{
    const string Tables = """
        PRAGMA journal_mode = WAL;
        CREATE TABLE IF NOT EXISTS player (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            uid TEXT NOT NULL UNIQUE,
            secret TEXT NOT NULL,
            token TEXT UNIQUE,
            name TEXT NOT NULL DEFAULT '',
            nameKey TEXT UNIQUE,
            rating INTEGER NOT NULL DEFAULT 0,
            belongings TEXT NOT NULL);
        CREATE INDEX IF NOT EXISTS byRating ON player (rating);
        """;

    readonly string connection;

    /// <summary>
    /// SQLite lets one write at a time, and who finds it busy sleeps before he tries again: without a queue, some wait for a
    /// second.
    /// </summary>
    readonly SemaphoreSlim turn = new(1);

    /// <exception cref="IOException">The file cannot be opened.</exception>
    public PlayerStore(string file)
    {
        connection = new SqliteConnectionStringBuilder { DataSource = file }.ToString();
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file) ?? ".");
            using var open = Open();
            using var command = open.CreateCommand();
            command.CommandText = Tables;
            command.ExecuteNonQuery();
        }
        catch (SqliteException e)
        {
            throw new IOException($"The players' progress in '{file}' cannot be opened: {e.Message}", e);
        }
    }

    /// <summary>A transaction that nobody else's can slip into between reading and writing.</summary>
    public Ledger Begin()
    {
        turn.Wait();
        try { return new(Open(), ended: () => turn.Release()); }
        catch
        {
            turn.Release();
            throw;
        }
    }

    SqliteConnection Open()
    {
        var open = new SqliteConnection(connection);
        open.Open();
        return open;
    }
}
