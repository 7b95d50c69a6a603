using System.Globalization;
using System.Text.Json.Nodes;

namespace Vantor.Game;

/// <summary>A line of the lobby's chat. Two are the same if the server sent the same.</summary>
/// <param name="guid">The uid of the player who said it.</param>
/// <param name="ChatId">Its room: a language's, or above them a clan's.</param>
public sealed record Message(DateTime timeMessage, string guid, string text, string username, int ChatId)
{
    const int SystemFlag = 1;

    /// <summary>The line is the server's own.</summary>
    public bool system { get; private init; }

    /// <summary>Reads a line; none if it makes no sense.</summary>
    public static Message? Read(JsonNode? line)
    {
        if (line is not JsonObject || Json.Text(line["text"]) is not { } text) return null;
        if (!DateTime.TryParse(Json.Text(line["timeMessage"]), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time)) return null;
        return new(time, Json.Text(line["guid"]) ?? "", text, Json.Text(line["username"]) ?? "", Json.Int(line["ChatId"]))
        {
            system = Json.Text(line["system"]) == "true" || Json.Int(line["flagmes"]) == SystemFlag,
        };
    }
}
