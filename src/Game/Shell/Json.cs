using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor.Game;

/// <summary>Values from servers: a number may come as a text and the other way round.</summary>
public static class Json
{
    /// <summary>Reads a JSON text; none if it is no JSON.</summary>
    public static JsonNode? Parse(string text)
    {
        try { return JsonNode.Parse(text); }
        catch (JsonException) { return null; }
    }

    /// <summary>A text itself, a number as it is written; none for anything else.</summary>
    public static string? Text(JsonNode? value) => value?.GetValueKind() switch
    {
        JsonValueKind.String => value.GetValue<string>(),
        JsonValueKind.Number or JsonValueKind.True or JsonValueKind.False => value.ToJsonString(),
        _ => null,
    };

    public static int Int(JsonNode? value) => TryConvert.ToInt32(Text(value));

    /// <summary>The elements of a list, or the values of an object in their order.</summary>
    public static IEnumerable<JsonNode?> Elements(JsonNode? value) => value switch
    {
        JsonArray list => list,
        JsonObject pairs => pairs.Select(pair => pair.Value),
        _ => [],
    };
}
