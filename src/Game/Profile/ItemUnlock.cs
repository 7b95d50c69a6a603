using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What the player may buy or play before his level allows it.</summary>
public static class ItemUnlock
{
    /// <summary>Codes such as "w12": weapons, special items, items, missions.</summary>
    public static void Parse(JsonNode? unl)
    {
        if (Zolt.GPS is not { } profile) return;
        foreach (var code in Json.Elements(unl).Select(Json.Text).OfType<string>())
        {
            var unlocked = code.FirstOrDefault() switch
            {
                'w' => profile.weaponUnlock,
                's' => profile.specUnlock,
                'i' => profile.itemUnlock,
                'm' => profile.missionUnlock,
                _ => null,
            };
            if (unlocked is null) continue;
            if (int.TryParse(code[1..], out var number)) unlocked[number] = true;
            else Log.Error($"\"{code}\" unlocks nothing.");
        }
    }
}
