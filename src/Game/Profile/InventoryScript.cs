using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The catalogue: everything that can be had, by kind and number.</summary>
public partial class InventoryScript : Component
{
    public enum WeaponGroup { melee, pistol, shotgun, assault, machinegun, tactical, submachineGun, special }
    public enum TypeBurst { Default, withPhysicsSingle, withPhysicsBurst, withPhysicsFan, withPhysicsShootgun, random }

    public readonly record struct rareColors(RareType rareType, Color rareColor);

    /// <summary>The price of each level that the player lacks for something and buys off.</summary>
    public const int LevelPrice = 1000;

    /// <summary>The price of playing a mission before the one that leads to it is won.</summary>
    public const int MissionPrice = 1000;

    public List<ItemDescObj> itemDesc = [], specItemDesc = [];
    public List<CharDescObj> chars = [];
    public List<SkinDescObj> skins = [];
    public List<DressDescObj> dressItems = [];
    public List<WSkinDescObj> weaponSkins = [];
    public List<WeaponParamsObj> weaponParams = [];
    public List<rareColors> rareColorsConfig = [];

    /// <summary>The bones that wear clothes, in the order of the places on a body.</summary>
    public string[] clothesTransforms = [];

    /// <summary>The skin that one has to own to see purchases of skins; everybody does.</summary>
    public int chosenSkin;

    bool initialized;

    protected override void OnCreate()
    {
        Zolt.IS = this;
        foreach (var (number, item) in itemDesc.Index()) item.id = number;
        foreach (var (number, character) in chars.Index()) character.id = number;
        foreach (var (number, skin) in skins.Index()) skin.id = number;
        foreach (var (number, weapon) in weaponParams.Index()) weapon.id = number;
        foreach (var (number, piece) in dressItems.Index()) piece.id = number;
        foreach (var (number, skin) in weaponSkins.Index()) skin.id = number;
    }

    protected override void OnStart()
    {
        Object.KeepAcrossLoads = true;
        Init();
        Zolt.GPS?.Init();
        tempClothes = [.. Zolt.GPS?.playerClothes ?? []];
    }

    protected override void OnDestroy()
    {
        if (Zolt.IS == this) Zolt.IS = null;
    }

    /// <summary>Puts the weapons into their starting state.</summary>
    public void Init()
    {
        if (initialized) return;
        initialized = true;
        foreach (var weapon in weaponParams)
        {
            weapon.currentDamageIndex = weapon.currentDeltaShotIndex = weapon.currentClipSizeIndex = 0;
            weapon.DeltaShot = weapon.DeltaShotArray.FirstOrDefault();
            weapon.initialAmount = weapon.initialAmountArray.Length > 0 ? weapon.initialAmountArray[0] : weapon.maxAmount;
        }
    }

    // ---- what may be bought ----

    public int needLevel(FastInventar fi) => fi.Type switch
    {
        InventarType.weapons => weaponParams[fi.Num].needLevel,
        InventarType.items => itemDesc[fi.Num].needLevel,
        InventarType.dress => dressItems[fi.Num].needLevel,
        InventarType.weaponSkin => weaponSkins[fi.Num].addLevel + 1,
        InventarType.skin => 0,
        _ => specItemDesc[fi.Num].needLevel,
    };

    public bool canBuy(FastInventar fi)
    {
        if (Zolt.GPS is not { } profile) return false;
        var isItem = fi.Type == InventarType.items;
        var (unlocked, records) = isItem ? (profile.itemUnlock, itemDesc) : (profile.specUnlock, specItemDesc);
        return unlocked[fi.Num] || profile.playerLevel >= records[fi.Num].needLevel;
    }

    /// <summary>An earlier entry of the same page has to come first.</summary>
    public bool needUnlock(FastInventar fi)
    {
        var isItem = fi.Type == InventarType.items;
        var entries = isItem ? itemDesc : specItemDesc;
        for (var i = 0; i < fi.Num; i++)
        {
            if (isItem && entries[i].Hidden || entries[i].page != entries[fi.Num].page) continue;
            if (!canBuy(new FastInventar(isItem ? InventarType.items : InventarType.spec, i))) return true;
        }
        return false;
    }

    public int needLevelPrice(int level) => level * LevelPrice;

    /// <summary>A weapon's <see cref="WeaponGroup"/>; -1 for any other cause of death.</summary>
    public static int FamilyOf(int weapon) => Zolt.IS?.weaponParams.ElementAtOrDefault(weapon) is { } known ? (int)known.weaponGroup : -1;

    // ---- how it is shown ----

    public Color getRareColor(RareType rareType)
    {
        foreach (var entry in rareColorsConfig)
            if (entry.rareType == rareType) return entry.rareColor;
        return Color.White;
    }

    /// <param name="useSkin">A weapon in a rarer skin takes the skin's colour.</param>
    public Color getRareColorByFI(FastInventar fi, bool useSkin)
    {
        var rarity = RareType.standart;
        if (fi.Type == InventarType.weapons && weaponParams.ElementAtOrDefault(fi.Num) is { } weapon)
        {
            rarity = weapon.rareType;
            var skin = Zolt.GPS?.weaponsCurrentSkin[fi.Num, 0] ?? -1;
            if (useSkin && skin >= 0 && weaponSkins[skin].rareType > rarity) rarity = weaponSkins[skin].rareType;
        }
        return getRareColor(rarity);
    }

    public string? getLocaleByFI(FastInventar fi) => fi.Num < 0 ? null : fi.Type switch
    {
        InventarType.weapons => Localize.weaponNames.ElementAtOrDefault(fi.Num),
        InventarType.items => Localize.gameItemsNames.ElementAtOrDefault(fi.Num),
        _ => null,
    };

    public SkinDescObj? GetCharSkinDesc(int character, bool onlyAvail) =>
        Zolt.GPS?.GetCharSkin(character, onlyAvail) is >= 0 and var skin ? skins[skin] : null;

    /// <summary>The first character that can wear a skin; the first of all if none can.</summary>
    public int FindCharFromSkin(int skinId) => chars.Find(character => character.skins.Any(skin => skin.id == skinId))?.id ?? 0;
}
