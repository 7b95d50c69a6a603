using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Vantor.Server;

// Many players at once, each with the little that lists show of him.
partial class Ledger
{
    const string Shown = "SELECT id, uid, name";

    /// <summary>The players with the highest rating in a range; its lower end is not part of it.</summary>
    public List<Listed> Best(int count, int above, int upTo) => Rows(
        $"{Shown}, rating FROM player WHERE name <> '' AND rating > $above AND rating <= $upTo ORDER BY rating DESC, id LIMIT $count",
        Scored, ("$above", above), ("$upTo", upTo), ("$count", count));

    public List<Listed> MostExperienced(int count) => Rows(
        $"{Shown}, belongings ->> '$.Experience' AS score FROM player WHERE name <> '' ORDER BY score DESC, id LIMIT $count",
        Scored, ("$count", count));

    public List<Listed> BestOfSeason(int count, Season season) => Rows(
        $"""
        {Shown}, belongings ->> '$.SeasonExperience' AS score FROM player
        WHERE name <> '' AND belongings ->> '$.Season' = $season ORDER BY score DESC, id LIMIT $count
        """,
        Scored, ("$season", season.Number), ("$count", count));

    /// <summary>The players with these ids, as far as they play here.</summary>
    public List<Listed> WithIds(IEnumerable<int> ids) => Known("id", ids);
    public List<Listed> WithUids(IEnumerable<string> uids) => Known("uid", uids);

    List<Listed> Known<T>(string column, IEnumerable<T> values) => Rows(
        $"{Shown}, 0 FROM player WHERE {column} IN (SELECT value FROM json_each($values)) ORDER BY id",
        Scored, ("$values", JsonSerializer.Serialize(values)));

    static Listed Scored(SqliteDataReader row) => new(row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetInt32(3));
}
