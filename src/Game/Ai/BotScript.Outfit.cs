using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What a bot carries and wears.
partial class BotScript
{
    static readonly FastInventar[] firstWeapons = [KnownEntries.TrainingRifle, KnownEntries.GuardsRifle, KnownEntries.ScoutsRifle];

    static readonly FastInventar[] skins =
        [KnownEntries.Finn, KnownEntries.Mira, KnownEntries.Rook, KnownEntries.RookTheGuard, KnownEntries.LenaTheScout, KnownEntries.RookTheKing];

    protected FastInventar[]? cachedInventory;

    /// <summary>The range at which the bot fights with the weapon in its hand.</summary>
    float weaponDistanc => Weapon?.Distance ?? 0;

    /// <summary>The quick slots of a life that begins: the same in all its lives.</summary>
    public virtual FastInventar[] MakeInventory() => cachedInventory ??= Slots(ChooseWeapon(), FastInventar.NONE);

    protected static FastInventar[] Slots(int weapon, FastInventar item)
    {
        var slots = new FastInventar[PlayerScript.Slots];
        slots[0] = new(InventarType.weapons, weapon);
        slots[PlayerScript.ItemSlot] = item;
        return slots;
    }

    /// <summary>The first weapon of the catalogue that its level allows and that luck doesn't pass over: rare ones are rarer.</summary>
    protected int ChooseWeapon()
    {
        foreach (var weapon in Zolt.IS?.weaponParams ?? [])
        {
            if (weapon.hidden || avatar.levelIndex + 1 < weapon.needLevel || !IsMainWeapon(weapon)) continue;
            var luck = weapon.rareType switch { RareType.legendary => 0.2f, RareType.rare => 0.4f, _ => 0.8f };
            if (Chance.Of(luck)) return weapon.id;
        }
        return Chance.OneOf(firstWeapons).Num;
    }

    static bool IsMainWeapon(WeaponParamsObj weapon) => weapon.weaponGroup is not
        (InventoryScript.WeaponGroup.melee or InventoryScript.WeaponGroup.pistol or InventoryScript.WeaponGroup.special);

    /// <summary>Takes over a bot that was in the room before, with the properties that the room knows of it.</summary>
    void TakeBack(RelayBotPlayer record, PropertyTable known, BattleControllerScript battle)
    {
        var item = known.GetValueOrDefault(RoomKeys.BotItem) is int number ? new FastInventar(InventarType.items, number) : FastInventar.NONE;
        if (known.GetValueOrDefault(RoomKeys.Weapon) is int weapon) cachedInventory = Slots(weapon, item);
        avatar.slots.Fill(MakeInventory());
        avatar._ReadSynhronizePlayer(null);
        avatar.GoBack(record, battle);
    }

    void TakeLooks(GameParamsScript profile, RelayBotPlayer record)
    {
        avatar.slots.Fill(MakeInventory());
        var skin = Chance.OneOf(skins).Num;
        record.Write(new PropertyTable
        {
            [RoomKeys.Weapon] = MakeInventory()[0].Num,
            [RoomKeys.Skin] = skin,
            [RoomKeys.Clothes] = GenerateClothes(profile, skin),
            [RoomKeys.MaxHealth] = ChooseHealth(profile.botConfig, Chance.Next(100)),
        });
        avatar._ReadSynhronizePlayer(null);
    }

    /// <param name="draw">0 to 99.</param>
    internal static int ChooseHealth(BotConfig config, int draw)
    {
        const int usual = 100;
        foreach (var (health, percent) in config.healthStruct)
            if ((draw -= percent) < 0) return health;
        return usual;
    }

    /// <summary>Some of what its character can wear at its level.</summary>
    string GenerateClothes(GameParamsScript profile, int skin)
    {
        var worn = Enumerable.Repeat(-1, InventoryDressDesc.drawItemsOrder.Length).ToArray();
        foreach (var piece in profile.GetCharWithSkin(skin)?.dress ?? [])
        {
            var place = Array.IndexOf(InventoryDressDesc.drawItemsOrder, piece.group);
            var fits = place >= 0 && avatar.levelIndex + 1 >= piece.needLevel && (int)piece.copy <= profile.minCopyright;
            if (fits && Chance.Of(0.5f)) worn[place] = piece.id;
        }
        return DataUtils.Join(worn, ';');
    }

    /// <summary>The catalogue's numbers of the weapon in the bot's hand.</summary>
    WeaponParamsObj? Weapon => Zolt.IS?.weaponParams.ElementAtOrDefault(avatar.currentWeapon);
}
