using System.Text.Json.Serialization;

namespace Vantor.Server;

/// <summary>A line as the game reads it.</summary>
sealed record ChatLine(
    [property: JsonIgnore] int Id,
    [property: JsonPropertyName("timeMessage")] DateTime Time,
    [property: JsonIgnore] int Player,
    [property: JsonPropertyName("guid")] string Uid,
    [property: JsonPropertyName("text")] string Text,
    [property: JsonPropertyName("username")] string Name,
    [property: JsonPropertyName("ChatId")] int Room)
{
    [JsonPropertyName("system")] public bool IsSystem => false;
    [JsonPropertyName("privateMess")] public bool IsPrivate => false;
    [JsonPropertyName("flagmes")] public int Flag => 0;
    [JsonPropertyName("timeSlice")] public ulong Slice => (ulong)Id;
}
