using Microsoft.Data.Sqlite;

namespace Vantor.Server;

/// <summary>Whole copies of the players' file, one for each of the last days on which it was used, and the way back to them.</summary>
sealed class GoodCopies(string file)
{
    const int Kept = 3;
    const string Ending = ".good", DayFormat = "yyyy-MM-dd";

    string[] NewestFirst =>
        [.. Directory.GetFiles(Path.GetDirectoryName(Path.GetFullPath(file)) ?? ".", $"{Path.GetFileName(file)}.*{Ending}").OrderDescending()];

    /// <summary>Replaces the copy of that day; a failure leaves the old ones.</summary>
    /// <param name="source">An open connection to the file, without a transaction.</param>
    public void Keep(SqliteConnection source, DateTimeOffset day)
    {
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

    /// <summary>Puts the newest whole copy in the file's place and the damaged file aside. None if there is no such copy.</summary>
    public (string Day, string Aside)? Restore(DateTimeOffset now)
    {
        if (Array.Find(NewestFirst, copy => DamageOf(copy) is null) is not { } whole) return null;
        var aside = $"{file}.damaged-{now:yyyyMMdd-HHmmss}";
        // What SQLite has beside the file belongs to the damaged one.
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + part)) File.Move(file + part, aside + part, overwrite: true);
        File.Copy(whole, file);
        return (whole[(file.Length + 1)..^Ending.Length], aside);
    }

    /// <summary>What is wrong with a players' file, or none. It reads all of it.</summary>
    public static string? DamageOf(string file)
    {
        const int corrupt = 11, noDatabase = 26;
        // Without a pool the file is free to be moved at once.
        using var open = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            open.Open();
            if (Ask("PRAGMA integrity_check(1)") is not "ok" and var damage) return damage;
            if (Ask("SELECT count(*) FROM sqlite_master WHERE name = 'player'") == "0") return null;         // not yet used
            return Ask("SELECT count(*) FROM player WHERE NOT json_valid(belongings)") is not "0" and var players
                ? $"{players} players cannot be read" : null;
        }
        catch (SqliteException e) when (e.SqliteErrorCode is corrupt or noDatabase)
        {
            return e.Message;
        }

        string Ask(string question)
        {
            using var command = open.CreateCommand();
            command.CommandText = question;
            return $"{command.ExecuteScalar()}";
        }
    }
}
