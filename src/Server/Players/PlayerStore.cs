using Microsoft.Data.Sqlite;

namespace Vantor.Server;

/// <summary>The players and their progress, in one SQLite file.</summary>
sealed class PlayerStore
{
    const string Tables = """
        BEGIN;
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
        CREATE TABLE IF NOT EXISTS line (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            room INTEGER NOT NULL,
            player INTEGER NOT NULL,
            name TEXT NOT NULL,
            text TEXT NOT NULL,
            time TEXT NOT NULL,
            key TEXT,
            UNIQUE (player, key));
        CREATE INDEX IF NOT EXISTS byRoom ON line (room, id);
        CREATE TABLE IF NOT EXISTS clan (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            name TEXT NOT NULL,
            nameKey TEXT NOT NULL UNIQUE,
            tag TEXT NOT NULL,
            tagKey TEXT NOT NULL UNIQUE,
            home TEXT NOT NULL,
            type INTEGER NOT NULL,
            owner INTEGER NOT NULL,
            rating INTEGER NOT NULL,
            wins INTEGER NOT NULL DEFAULT 0,
            loses INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS member (player INTEGER PRIMARY KEY, clan INTEGER NOT NULL, since INTEGER NOT NULL);
        CREATE INDEX IF NOT EXISTS byClan ON member (clan);
        CREATE TABLE IF NOT EXISTS applicant (clan INTEGER NOT NULL, player INTEGER NOT NULL, since INTEGER NOT NULL, PRIMARY KEY (clan, player));
        CREATE TABLE IF NOT EXISTS war (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            room TEXT NOT NULL,
            first INTEGER NOT NULL,
            second INTEGER NOT NULL,
            firstRating INTEGER NOT NULL,
            secondRating INTEGER NOT NULL,
            began INTEGER NOT NULL,
            isOver INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX IF NOT EXISTS byWarRoom ON war (room);
        CREATE INDEX IF NOT EXISTS byWarTime ON war (began);
        CREATE TABLE IF NOT EXISTS muster (room TEXT NOT NULL, clan INTEGER NOT NULL, time INTEGER NOT NULL, PRIMARY KEY (room, clan));
        COMMIT;
        """;

    readonly string connection;
    readonly GoodCopies copies;
    readonly TimeProvider clock;
    readonly Action<string> log;
    DateOnly copied;

    /// <summary>
    /// The queue of transactions. SQLite lets one write at a time, and whoever finds it busy sleeps before he tries again: without a queue,
    /// some would wait for a second.
    /// </summary>
    readonly SemaphoreSlim turn = new(1);

    /// <summary>Done when the next line of a chat can be read.</summary>
    public Task NextLine => nextLine.Task;

    TaskCompletionSource nextLine = NewSignal();

    static TaskCompletionSource NewSignal() => new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>The day of the copy that had to take a damaged file's place, if any.</summary>
    public string? RestoredFrom { get; }

    /// <exception cref="IOException">The file cannot be opened, or it is damaged and there is no whole copy.</exception>
    public PlayerStore(string file, TimeProvider clock, Action<string> log)
    {
        (this.clock, this.log, copies) = (clock, log, new GoodCopies(file, clock));
        connection = new SqliteConnectionStringBuilder { DataSource = file }.ToString();
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file) ?? ".");
            if (!File.Exists(file)) TellOfLoss(file);
            else if (copies.DamageOf() is { } damage) RestoredFrom = Restore(file, damage);
            using (var open = Open())
            using (var command = open.CreateCommand())
            {
                // One after the other: what fails behind a statement that has an answer is not told.
                foreach (var text in (string[])["PRAGMA journal_mode = WAL", Tables])
                {
                    command.CommandText = text;
                    command.ExecuteNonQuery();
                }
            }
            KeepCopy();
        }
        catch (SqliteException e)
        {
            throw new IOException($"The players' progress in '{file}' cannot be opened: {e.Message}", e);
        }
    }

    /// <summary>
    /// Logs that the players' file is missing, and where its last copy is: somebody may have taken it away to begin anew, or by mistake.
    /// </summary>
    void TellOfLoss(string file)
    {
        if (copies.KeepNewest(clock.GetLocalNow()) is var (day, aside))
            log($"The players' progress in '{file}' is missing, so everybody begins anew. As it was on {day} it is kept in '{aside}': give that file the other's name to go on with it.");
    }

    string Restore(string file, string damage)
    {
        if (copies.Restore(clock.GetLocalNow()) is not var (day, aside))
            throw new IOException($"The players' progress in '{file}' is damaged, and there is no whole copy of it: {damage}");
        log($"The players' progress was damaged ({damage}). It is now as it was on {day}; the damaged file is '{aside}'.");
        return day;
    }

    /// <summary>Copies the players' file once a day. Whatever hinders that, such as a full disk, hinders nobody's game.</summary>
    void KeepCopy()
    {
        var now = clock.GetLocalNow();
        copied = DateOnly.FromDateTime(now.Date);
        try
        {
            using var open = Open();
            copies.Keep(open, now);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            log($"The players' progress could not be copied: {e.Message}");
        }
    }

    /// <summary>A transaction that nobody else's can slip into between reading and writing.</summary>
    public Ledger Begin()
    {
        turn.Wait();
        try
        {
            if (copied != DateOnly.FromDateTime(clock.GetLocalNow().Date)) KeepCopy();
            return new(Open(), ended: () => turn.Release(), spoken: () => Interlocked.Exchange(ref nextLine, NewSignal()).SetResult());
        }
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
