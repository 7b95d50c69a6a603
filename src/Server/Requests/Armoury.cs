using System.Text.Json.Nodes;
using Vantor.Game;

namespace Vantor.Server;

/// <summary>Weapons' levels, skins and modules, and the quick slots that hold weapons and items.</summary>
static class Armoury
{
    const int Sets = 3, SavedSlots = GameParamsScript.SharedSlots;
    const int NoPart = -1;

    /// <summary>Raises a weapon by one level. The answer has the levels of all weapons, whether this one rose or not.</summary>
    public static string RaiseLevel(Visit visit)
    {
        var player = visit.Player;
        var prices = visit.Catalogue.WeaponLevelPrices;
        if (visit.TryNumber("weapon", visit.Catalogue.Weapons.Length, out var weapon))
        {
            var level = player.WeaponLevels.GetValueOrDefault(weapon);
            var rises = player.HasWeapon(weapon, visit.Now) && level + 1 < visit.Catalogue.Weapons[weapon].Levels && level < prices.Length;
            if (rises && player.Pay(prices[level])) player.WeaponLevels[weapon] = level + 1;
        }
        return new JsonArray(Levels(player, visit.Catalogue), new JsonArray(player.Money)).ToJsonString();
    }

    public static JsonObject Levels(Player player, Catalogue catalogue) =>
        new(Enumerable.Range(0, catalogue.Weapons.Length).Select(weapon =>
            KeyValuePair.Create<string, JsonNode?>($"{weapon}_0", player.WeaponLevels.GetValueOrDefault(weapon))));

    public static string BuyPart(Visit visit)
    {
        if (!BoughtPart(visit)) return new JsonObject { ["error"] = 1 }.ToJsonString();
        return new JsonObject { ["money"] = visit.Player.Money }.ToJsonString();
    }

    static bool BoughtPart(Visit visit)
    {
        var catalogue = visit.Catalogue;
        if (!visit.TryNumber("weaponId", catalogue.Weapons.Length, out var weapon)) return false;
        if (!visit.TryNumber("index", catalogue.WeaponParts.Length, out var part)) return false;
        var only = catalogue.WeaponParts[part].Weapon;
        if (only >= 0 && only != weapon || visit.Player.HasPart(weapon, part)) return false;
        return visit.Player.Pay(catalogue.PriceOfPart(weapon, part)) && visit.Player.WeaponParts.Add($"{part}:{weapon}");
    }

    /// <summary>Puts skin and modules on a weapon: one number is the skin, a list the parts of all slots.</summary>
    public static string SetParts(Visit visit)
    {
        if (!visit.TryNumber("weaponId", visit.Catalogue.Weapons.Length, out var weapon)) return Visit.Refused;
        var chosen = visit.Form["index"].Split(';');
        if (!visit.Player.WeaponSetups.TryGetValue(weapon, out var setup))
            visit.Player.WeaponSetups[weapon] = setup = [.. Enumerable.Repeat(NoPart, GameParamsScript.SavedSetupSlots)];
        for (var slot = 0; slot < Math.Min(GameParamsScript.SavedSetupSlots, chosen.Length); slot++)
            setup[slot] = int.TryParse(chosen[slot], out var part) && part >= 0 && visit.Player.HasPart(weapon, part) ? part : NoPart;
        return Visit.Done;
    }

    public static string SaveSlots(Visit visit)
    {
        var slots = visit.Form["data"];
        var isWhole = slots.Length == EmptySlots.Length && slots[0] == '%' && slots.Skip(1).All(ServerScript.serverCodes.Contains);
        if (!isWhole) return Visit.Refused;
        visit.Player.QuickSlots = slots;
        return Visit.Done;
    }

    public static string ChooseSet(Visit visit)
    {
        if (!visit.TryNumber("set", Sets, out var set)) return Visit.Refused;
        var slots = visit.Player.QuickSlots != "" ? visit.Player.QuickSlots : EmptySlots;
        visit.Player.QuickSlots = $"%{ServerScript.GetServerCode(set, 1)}{slots[2..]}";
        return Visit.Done;
    }

    static readonly string EmptySlots = WriteSlots([]);

    /// <summary>Quick slots as the client saves them: the set in use is the first, and begins with these.</summary>
    public static string WriteSlots(IEnumerable<FastInventar> first)
    {
        const int all = Sets * SavedSlots;
        var slots = first.Take(SavedSlots).Concat(Enumerable.Repeat(FastInventar.NONE, all)).Take(all);
        return GameParamsScript.WriteQuickSlots(0, slots);
    }
}
