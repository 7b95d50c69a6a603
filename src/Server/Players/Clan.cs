using System.Text.Json.Nodes;

namespace Vantor.Server;

/// <summary>A clan with what its members have done together.</summary>
sealed record Clan(int Id, string Name, string Tag, string Home, int Type, int Owner, int Wins, int Loses, int Rating, int Players, int Frags, int Kills)
{
    public const int FirstRating = 1000;

    /// <summary>The clan's record as the game reads it.</summary>
    public JsonObject Write() => new()
    {
        ["id"] = Id,
        ["name"] = Name,
        ["sname"] = Tag,
        ["players"] = Players,
        ["frags"] = Frags,
        ["kills"] = Kills,
        ["wins"] = Wins,
        ["loses"] = Loses,
        ["owner"] = Owner,
        ["home"] = Home,
        ["type"] = Type,
        ["rating"] = Rating,
    };
}
