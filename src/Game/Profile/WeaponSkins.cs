using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Which skins and modules the player has, and what is on his weapons.</summary>
public static class WeaponSkins
{
    /// <summary>"w3" lists what is on weapon 3; "s5" owns entry 5 for all weapons, "s5:12" for weapon 12.</summary>
    public static void Parse(JsonNode? wpu)
    {
        if (wpu is not JsonObject pairs || Zolt.GPS is not { } profile) return;
        foreach (var (key, value) in pairs)
        {
            if (key.StartsWith('w')) Install(profile, TryConvert.ToInt32(key[1..], -1), Json.Text(value) ?? "");
            if (key.StartsWith('s')) Own(profile, key[1..].Split(':'));
        }
    }

    static void Install(GameParamsScript profile, int weapon, string parts)
    {
        var installed = profile.weaponsCurrentSkin;
        if (weapon < 0 || weapon >= installed.GetLength(0)) return;
        foreach (var (slot, part) in parts.Split(';').Take(installed.GetLength(1)).Index()) installed[weapon, slot] = TryConvert.ToInt32(part, -1);
    }

    static void Own(GameParamsScript profile, string[] key)
    {
        var index = TryConvert.ToInt32(key[0]);
        if (index < 0 || index >= profile.weaponsSkin.Length) return;
        if (key.Length > 1) profile.weaponsSkin[index, TryConvert.ToInt32(key[1])] = true;
        else profile.weaponsSkin[index] = 1;
    }

    /// <summary>The skins to choose from for a weapon, the bare weapon first.</summary>
    public static WSkinDescObj[] select(int weaponId, bool onlyAwail)
    {
        var choices = new List<WSkinDescObj> { new() { icon = Icon(Zolt.RM.inventarWeaponsTex, weaponId), id = -1 } };
        foreach (var skin in Zolt.IS?.weaponSkins ?? [])
        {
            if (skin.weaponParams is not { } weapon || weapon.id != weaponId) continue;
            if (Zolt.GPS?.weaponsSkin[skin.id] > 0 || !onlyAwail && !skin.hidden)
                choices.Add(new() { icon = Icon(Zolt.RM.inventarWeaponsSkinTex, skin.id), id = skin.id });
        }
        return [.. choices];
    }

    static TexureRef? Icon(PrefabLoader<Texture> icons, int number)
    {
        if (number < 0 || icons[number] is not { } picture) return null;
        return picture;
    }

    /// <summary>The weapon that a skin is made for; -1 if it fits all.</summary>
    public static int weaponId(int skinId) => Zolt.IS?.weaponSkins[skinId].weaponParams?.id ?? -1;

    public static string GetName(int num) => weaponId(num) is >= 0 and var weapon ? Localize.weaponNames[weapon] : Localize.weaponSkinNames[num];

    public static int Count(int weaponId) => Zolt.IS?.weaponParams[weaponId].upgrades.Count ?? 0;
}
