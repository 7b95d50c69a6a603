namespace Vantor.Game;

/// <summary>A clan. Each has one record, which everybody shares.</summary>
public sealed class ClanInfo
{
    public const int MostPlayers = 10;

    /// <summary>A <see cref="clanType"/>; the others ask their owner.</summary>
    public const int OpenToAll = 1;

    public const int ShortestName = 3, LongestName = 24, LongestTag = 5, LongestHome = 200;

    public int id;
    public string name = "", shortName = "";
    public int players, frags, kills, wins, loses, rating;

    /// <summary>The player who leads it.</summary>
    public int owner;

    /// <summary>The address of its group.</summary>
    public string home = "";

    /// <summary>0 asks the owner first, 1 lets everybody in.</summary>
    public int clanType;

    public ClanMember[] members = [];

    /// <summary>Those who have asked to be let in; only its owner sees others than himself.</summary>
    public ClanMember[] requests = [];

    public bool isMember => Holds(members);
    public bool isRequestMembership => Holds(requests);
    public bool isOwnedByCurrentPlayer => owner == (Zolt.GPS?.playerId ?? 0);

    /// <summary>The fields with which the server is told of a founding or an edit.</summary>
    public Dictionary<string, string> Fields() => new() { ["name"] = name, ["sname"] = shortName, ["home"] = home, ["type"] = $"{clanType}" };

    static bool Holds(ClanMember[] people) => Array.Exists(people, static one => one.id == (Zolt.GPS?.playerId ?? 0));

    /// <summary>True for a text that can be a clan's name. Others read it among their own texts, so signs that would change those are refused.</summary>
    public static bool IsName(string name) =>
        name.Trim().Length is >= ShortestName and <= LongestName && !name.Any(static sign => char.IsControl(sign) || TurnsWriting(sign) || sign is '[' or ']');

    /// <summary>It would turn round what stands beside the name, too.</summary>
    static bool TurnsWriting(char sign) => sign is (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069');

    public static bool IsTag(string tag) => tag.Length is >= ShortestName and <= LongestTag && tag.All(char.IsLetterOrDigit);
}
