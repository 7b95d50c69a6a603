using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Where screens, the HUD and the avatar find the pictures and models of the catalogue. All answers are none until their bundle has
/// arrived.
/// </summary>
public sealed class ResourceManager
{
    public Texture?[] gameItemsTex = [], specItemsInvTex = [], bonusTex = [], moneyIcon = [];
    public Texture?[] inventarSkinsTex = [], inventarClothesHeadTex = [];
    public Texture? frags, kills, mission;

    /// <summary>One for each league, from the lowest.</summary>
    public Material[] ligaMat = [];

    public readonly PrefabLoader<Texture> inventarWeaponsTex, inventarWeaponsSkinTex;
    public readonly PrefabLoader<Template> charWeaponsGO;
    public readonly PrefabLoader<Material> weaponSkins;

    public ResourceManager()
    {
        inventarWeaponsTex = new(getWeaponTex);
        inventarWeaponsSkinTex = new(getWeaponSkinTex);
        charWeaponsGO = new(getWeaponGo);
        weaponSkins = new(getWeaponSkin);
    }

    /// <param name="offset">For money the picture of that amount; -1 shows a weapon without its skin.</param>
    public Texture? getTextureByFI(FastInventar entry, int offset = 0)
    {
        if (entry.Num < 0) return null;
        return entry.Type switch
        {
            InventarType.items => gameItemsTex.ElementAtOrDefault(entry.Num),
            InventarType.weapons => offset == -1 ? inventarWeaponsTex[entry.Num] : WeaponInItsSkin(entry.Num),
            InventarType.weaponSkin => inventarWeaponsSkinTex[entry.Num],
            InventarType.spec => specItemsInvTex.ElementAtOrDefault(entry.Num),
            InventarType.skin => inventarSkinsTex.ElementAtOrDefault(entry.Num),
            InventarType.dress => inventarClothesHeadTex.ElementAtOrDefault(entry.Num),
            InventarType.money => moneyIcon.ElementAtOrDefault(Math.Clamp(offset, 0, Math.Max(0, moneyIcon.Length - 1))),
            _ => null,
        };
    }

    /// <summary>The icon of a weapon as the player has it: with the skin that he gave it.</summary>
    public Texture? WeaponInItsSkin(int weapon)
    {
        var skins = Zolt.GPS?.weaponsCurrentSkin;
        var skin = skins is not null && weapon >= 0 && weapon < skins.GetLength(0) ? skins[weapon, 0] : -1;
        return skin >= 0 ? inventarWeaponsSkinTex[skin] : inventarWeaponsTex[weapon];
    }

    public Material? ligaMatForRating(int rating) =>
        ligaMat.Length == 0 || Zolt.GPS is not { } profile ? null : ligaMat[Math.Clamp(profile.ligaIntForRating(rating), 0, ligaMat.Length - 1)];

    public Texture? ligaTexForRating(int rating) => ligaMatForRating(rating)?.Texture;

    // ---- by number, from the catalogue's references ----

    public Template? getWeaponGo(int number) => LoadAsset<Template>(Zolt.IS?.weaponParams.ElementAtOrDefault(number)?.go);
    public Texture? getWeaponTex(int number) => LoadAsset<Texture>(Zolt.IS?.weaponParams.ElementAtOrDefault(number)?.icon);
    public Material? getWeaponSkin(int number) => number < 0 ? null : LoadAsset<Material>(Zolt.IS?.weaponSkins.ElementAtOrDefault(number)?.material);

    /// <summary>Only the low 8 bits choose the skin.</summary>
    public Texture? getWeaponSkinTex(int number) =>
        number < 0 ? null : LoadAsset<Texture>(Zolt.IS?.weaponSkins.ElementAtOrDefault(number & 0xFF)?.icon);

    static T? LoadAsset<T>(ObjectRef? reference) where T : class => reference is { path.Length: > 0 } ? LoadAsset<T>(reference.path) : null;

    /// <summary>From the first loaded bundle that has it; a game that fetches none has what comes with the program.</summary>
    public static T? LoadAsset<T>(string path) where T : class
    {
        if (Zolt.SS is null) return Assets.Load<T>(path);
        foreach (var info in Zolt.SS?.downloadInfo ?? [])
            if (info.ab is { } bundle && bundle.Contains(path)) return bundle.Load<T>(path);
        return null;
    }

    /// <summary>Loads a weapon's model ahead of its use.</summary>
    public void Precache(FastInventar entry)
    {
        if (entry.Type == InventarType.weapons) charWeaponsGO.Precache(entry.Num);
        else Log.Error($"Cant precache {entry}");
    }

    /// <summary>A battle needs no icons of skins and clothes. The bundle stays, and its holder comes back when it is next required.</summary>
    public void UnloadASS2()
    {
        if (Zolt.ASS2 is not { } holder || Zolt.SS is not { } server || server.findInfo("Assets2") is not { ready: true }) return;
        inventarSkinsTex = inventarClothesHeadTex = [];
        holder.Object.Destroy();
        Zolt.ASS2 = null;
        server.Unload("Assets2");
    }
}
