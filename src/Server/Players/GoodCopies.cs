using Microsoft.Data.Sqlite;

namespace Vantor.Server;

/// <summary>Whole copies of the players' file, one for each of the last days on which it was used, and the way back to them.</summary>
sealed class GoodCopies(string file, TimeProvider clock)
{
    const int Kept = 3;
    const string Ending = ".good", DayFormat = "yyyy-MM-dd";

    /// <summary>
    /// The copies from the newest to the oldest. Those of days yet to come are from a time when the clock was wrong, and come last.
    /// </summary>
    string[] NewestFirst =>
        [.. Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(file)) ?? ".", $"{Path.GetFileName(file)}.*{Ending}")
            .OrderBy(copy => string.CompareOrdinal(DayOf(copy), clock.GetLocalNow().ToString(DayFormat)) > 0).ThenByDescending(static copy => copy)];

    /// <summary>Replaces the copy of that day; a failure leaves the old ones. Where nobody plays yet there is nothing to keep.</summary>
    /// <param name="source">An open connection to the file, without a transaction.</param>
    public void Keep(SqliteConnection source, DateTimeOffset day)
    {
        if (!HasPlayers(source)) return;
        var copy = $"{file}.{day.ToString(DayFormat)}{Ending}";
        var unfinished = copy + ".tmp";
        File.Delete(unfinished);
        using (var command = source.CreateCommand())
        {
            command.CommandText = "VACUUM INTO $copy";
            command.Parameters.AddWithValue("$copy", unfinished);
            command.ExecuteNonQuery();
        }
        File.Move(unfinished, copy, overwrite: true);
        foreach (var old in NewestFirst.Skip(Kept)) File.Delete(old);
    }

    /// <summary>What is wrong with the file, or none. A file without players, though a copy has some, has lost them.</summary>
    public string? DamageOf()
    {
        if (DamageOf(file) is { } damage) return damage;
        using var open = Open(file);
        return !HasTable(open) && NewestWhole is not null ? "it is empty" : null;
    }

    string? NewestWhole => Array.Find(NewestFirst, static copy => DamageOf(copy) is null && HasPlayersIn(copy));

    /// <summary>Puts the newest whole copy in the file's place and the damaged file aside. None if there is no such copy.</summary>
    public (string Day, string Aside)? Restore(DateTimeOffset now)
    {
        if (NewestWhole is not { } whole) return null;
        var aside = $"{file}.damaged-{now:yyyyMMdd-HHmmss}";
        // What SQLite has beside the file belongs to the damaged one.
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + part)) File.Move(file + part, aside + part, overwrite: true);
        File.Copy(whole, file);
        return (DayOf(whole), aside);
    }

    /// <summary>Keeps the newest whole copy under another name, too: later ones take its place. None if there is no such copy.</summary>
    public (string Day, string Aside)? KeepNewest(DateTimeOffset now)
    {
        if (NewestWhole is not { } whole) return null;
        var aside = $"{file}.kept-{now:yyyyMMdd-HHmmss}";
        File.Copy(whole, aside, overwrite: true);
        return (DayOf(whole), aside);
    }

    string DayOf(string copy) => Path.GetFileName(copy)[(Path.GetFileName(file).Length + 1)..^Ending.Length];

    /// <summary>What is wrong with a players' file, or none. It reads all of it.</summary>
    static string? DamageOf(string file)
    {
        const int corrupt = 11, noDatabase = 26;
        try
        {
            using var open = Open(file);
            if (Ask(open, "PRAGMA integrity_check(1)") is not "ok" and var damage) return damage;
            if (!HasTable(open)) return null;                    // not yet used
            return Ask(open, "SELECT count(*) FROM player WHERE NOT json_valid(belongings)") is not "0" and var players
                ? $"{players} players cannot be read" : null;
        }
        catch (SqliteException e) when (e.SqliteErrorCode is corrupt or noDatabase)
        {
            return e.Message;
        }
    }

    static bool HasPlayersIn(string file)
    {
        using var open = Open(file);
        return HasPlayers(open);
    }

    static bool HasPlayers(SqliteConnection open) => HasTable(open) && Ask(open, "SELECT count(*) FROM player") != "0";

    static bool HasTable(SqliteConnection open) => Ask(open, "SELECT count(*) FROM sqlite_master WHERE name = 'player'") != "0";

    /// <summary>Without a pool the file is free to be moved at once.</summary>
    static SqliteConnection Open(string file)
    {
        var open = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        open.Open();
        return open;
    }

    static string Ask(SqliteConnection open, string question)
    {
        using var command = open.CreateCommand();
        command.CommandText = question;
        return $"{command.ExecuteScalar()}";
    }
}
