using System.Text.Json.Nodes;

namespace Vantor.Game;

/// <summary>What the server knows of each character of the player.</summary>
public static class PlayerChars
{
    public static void parse(JsonNode? adata)
    {
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue) return;
        foreach (var entry in Json.Elements(adata).OfType<JsonObject>())
        {
            var character = Json.Int(entry["char"]);
            if (character < 0 || character >= Math.Min(catalogue.chars.Count, profile.playerCharConfig.Length)) continue;
            profile.playerCharConfig[character].skin = Json.Int(entry["curskin"]);
            var worn = profile.playerCharConfig[character].clothes;
            var pieces = (Json.Text(entry["curclothes"]) ?? "").Split(';');
            foreach (var (slot, piece) in pieces.Take(worn.Length).Index()) worn[slot] = TryConvert.ToInt32(piece);
            profile.charLevel[character] = Math.Clamp(Json.Int(entry["level"]), 0, catalogue.chars[character].health.Length - 1);
        }
    }

    /// <summary>A skin that the character does not have becomes its first one.</summary>
    public static int ValidateCharSkin(int playerChar, int skin)
    {
        var skins = Zolt.IS?.chars.ElementAtOrDefault(playerChar)?.skins ?? [];
        return skins.Length == 0 || skins.Any(one => one.id == skin) ? skin : skins[0].id;
    }
}
