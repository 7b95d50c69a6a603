using Vantor.Engine;

namespace Vantor.Game;

// Three rows of weapons and items for the battle, one of which is in use.
partial class GameParamsScript
{
    /// <summary>Only the first six are kept by the server and seen by others.</summary>
    public const int SlotsInSet = 11, SharedSlots = 6, SpecialSlots = 2;

    const int PublishedParts = 6;
    const byte NoByte = 255;

    public readonly FastInventar[][] fastInventarABC = new FastInventar[3][];
    public int fastInventarSet;

    /// <summary>The row in use itself, not a copy.</summary>
    public FastInventar[] fastInventar => fastInventarABC[fastInventarSet];

    public string QuickSlotText => WriteQuickSlots(fastInventarSet, fastInventarABC.SelectMany(set => set.Take(SharedSlots)));

    /// <summary>As the server keeps them: "%", the row in use, then two characters for each slot of the three rows.</summary>
    public static string WriteQuickSlots(int set, IEnumerable<FastInventar> slots) =>
        "%" + ServerScript.GetServerCode(set, 1) + string.Concat(slots.Select(Code));

    static string Code(FastInventar slot) => ServerScript.GetServerCode(slot.Num & 0xFF | (int)slot.Type << 8 & 0xF00, 2);

    public void SaveFastInventory() => Send(ServerRequestCode.SaveFastInventory,
        new() { ["type"] = $"{fastInventarSet}", ["data"] = QuickSlotText, ["id"] = $"{playerId}" }, Log.Info);

    /// <summary>Puts something into a slot of the row in use. Where it was before, nothing is left.</summary>
    public void Equip(int slot, FastInventar entry)
    {
        foreach (ref var other in fastInventar.AsSpan())
            if (other == entry) other = FastInventar.NONE;
        fastInventar[slot] = entry;
        SaveFastInventory();
        KeepOwnSlots();
        Announce(Messages.WeaponsChanged);
    }

    /// <summary>The slots that take an item, the best first.</summary>
    public static int[] SlotsFor(FastInventar item) =>
        item.Type == InventarType.spec ? [6, 7]
        : Zolt.IS?.itemDesc.ElementAtOrDefault(item.Num) is { page: Items3DMenu.Health } ? [5, 4]
        : [PlayerScript.ItemSlot, 4, 5];

    public int? FreeSlotFor(FastInventar item)
    {
        foreach (var slot in SlotsFor(item))
            if (fastInventar[slot] == FastInventar.NONE) return slot;
        return null;
    }

    /// <summary>What is thrown or heals, was just won or bought and lies in no slot goes into an empty one that takes it.</summary>
    public void Stock(IEnumerable<int> items)
    {
        var before = QuickSlotText;
        foreach (var item in items)
        {
            var entry = new FastInventar(InventarType.items, item);
            var fits = Zolt.IS?.itemDesc.ElementAtOrDefault(item) is { itemType: ShopItemType.damage or ShopItemType.health } && !fastInventar.Contains(entry);
            if (fits && FreeSlotFor(entry) is { } free) fastInventar[free] = entry;
        }
        if (QuickSlotText == before) return;
        SaveFastInventory();
        Announce(Messages.WeaponsChanged);
    }

    /// <summary>The server has no place for special items: this machine remembers them.</summary>
    void KeepOwnSlots()
    {
        foreach (var (set, slot) in OwnSlots) Prefs.Set(KeyOf(set, slot), fastInventarABC[set][slot] is { Type: InventarType.spec, Num: var item } ? item : -1);
    }

    public void LoadOwnSlots()
    {
        foreach (var (set, slot) in OwnSlots)
            if (Prefs.Int(KeyOf(set, slot), -1) is >= 0 and var item) fastInventarABC[set][slot] = new FastInventar(InventarType.spec, item);
    }

    IEnumerable<(int Set, int Slot)> OwnSlots =>
        from set in Enumerable.Range(0, fastInventarABC.Length) from slot in Enumerable.Range(SharedSlots, SpecialSlots) select (set, slot);

    static string KeyOf(int set, int slot) => $"{AccountPrefs.Slots}{set}.{slot}";

    public void ChangeSet(int set)
    {
        fastInventarSet = set;
        Zolt.IS?.resetInventory();
        Zolt.BCS?.hud?.SetItemIcon(fromPlayer: false);
        Send(ServerRequestCode.ChangeSet, new() { ["set"] = $"{set}" }, answer => Log.Info("set: " + answer));
    }

    /// <summary>The room's property "fi": kind and number of each slot, for a weapon also its skin and modules.</summary>
    public byte[] FastInventarToBytes(IReadOnlyList<FastInventar>? slots = null)
    {
        slots ??= fastInventar;
        var bytes = new List<byte>();
        for (var i = 0; i < SharedSlots; i++)
        {
            var (kind, number) = (slots[i].Type, Byte(slots[i].Num));
            bytes.AddRange([(byte)kind, number]);
            if (kind != InventarType.weapons) continue;
            for (var part = 0; part < PublishedParts; part++) bytes.Add(Byte(weaponsCurrentSkin[number, part]));
        }
        return [.. bytes];
    }

    /// <summary>What another player published. Where his bytes end too early, the rest is empty.</summary>
    public static FastInventarExt[] FastInventarFromBytes(byte[] bytes)
    {
        var at = 0;
        var slots = new FastInventarExt[SharedSlots];
        for (var i = 0; i < slots.Length; i++)
        {
            var entry = new FastInventar(Next(), Next());
            var parts = entry.Type == InventarType.weapons ? Enumerable.Range(0, PublishedParts).Select(_ => Next()).ToArray() : null;
            slots[i] = new FastInventarExt(entry, parts);
        }
        return slots;

        int Next() => at >= bytes.Length || bytes[at++] is NoByte ? -1 : bytes[at - 1];
    }

    static byte Byte(int number) => number < 0 ? NoByte : (byte)number;

    /// <summary>With a ticket, what the player takes into a battle royale.</summary>
    public FastInventar[]? GivefastInventarSetBuyToStart()
    {
        if (!CheckTimeArendaWeapon()) return null;
        if (fastInventar[4].Type == InventarType.money) fastInventar[4] = new FastInventar(0, 0);
        return [.. fastInventar];
    }
}
