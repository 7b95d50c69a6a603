namespace Vantor.Game;

/// <summary>What an avatar carries in one life, by quick slot, and which slot was chosen last.</summary>
public sealed class QuickSlots
{
    readonly Dictionary<int, long> found = [];

    /// <summary>The entries themselves and not a copy.</summary>
    public FastInventar[] Entries { get; private set; } = Empty();

    /// <summary>The slot that was last chosen; -1 for none.</summary>
    public int Chosen { get; private set; } = -1;

    /// <summary>By slot, the codes of weapons that were found in this life: they keep the modules of whoever lost them.</summary>
    public IReadOnlyDictionary<int, long> Found => found;

    public static FastInventar[] Empty() => [.. Enumerable.Repeat(FastInventar.NONE, PlayerScript.Slots)];

    /// <summary>Begins a life with these entries.</summary>
    public void Begin(FastInventar[] entries) => Entries = entries;

    /// <summary>Exchanges all that it carries; what was in the hand is chosen no more.</summary>
    public void Fill(FastInventar[] entries)
    {
        Entries = Empty();
        entries.AsSpan(0, Math.Min(entries.Length, PlayerScript.Slots)).CopyTo(Entries);
        Chosen = -1;
    }

    public void Choose(int slot) => Chosen = slot;

    public void Put(int slot, FastInventar entry) => Entries[slot] = entry;

    public void PutFound(int slot, int weapon, long code)
    {
        Entries[slot] = new FastInventar(InventarType.weapons, weapon);
        found[slot] = code;
    }

    public void Remove(int slot)
    {
        Entries[slot] = FastInventar.NONE;
        found.Remove(slot);
    }

    /// <summary>From now on the weapons have the modules that their player has put on them.</summary>
    public void ForgetFound() => found.Clear();

    /// <summary>Goes on with all that another avatar of the same player carried.</summary>
    public void TakeOver(QuickSlots former)
    {
        foreach (var (slot, code) in former.found) found[slot] = code;
        Fill(former.Entries);
    }

    /// <summary>Goes on with the weapons that another avatar of the same player had found; a bomb is handed over anew.</summary>
    public void TakeFinds(QuickSlots former)
    {
        foreach (var (slot, code) in former.found)
            if (slot != PlayerScript.SpecialSlot) PutFound(slot, former.Entries[slot].Num, code);
    }

    // ---- weapons ----

    public bool HoldsWeapon(int slot) => Entries[slot].Type == InventarType.weapons;

    /// <summary>The slot in which a weapon is carried: usually that of its kind, but a launcher from the arsenal lies in the main one.</summary>
    public int SlotHolding(int weapon) =>
        Array.IndexOf(Entries, new FastInventar(InventarType.weapons, weapon)) is >= 0 and var slot ? slot : PlayerScript.invSlotOfWeapon(weapon);

    /// <summary>The slot of the next gun, or of the one before; none if there is no other.</summary>
    public int? NextGun(int shift)
    {
        var slot = Chosen;
        for (var step = 0; step < PlayerScript.Slots; step++)
        {
            slot = Within(slot + shift);
            if (slot == Chosen) return null;
            if (IsGun(slot)) return slot;
        }
        return null;
    }

    public int? FirstGun()
    {
        for (var slot = 0; slot < PlayerScript.Slots; slot++)
            if (IsGun(slot)) return slot;
        return null;
    }

    /// <summary>The blade is no gun: to choose it is to strike with it.</summary>
    bool IsGun(int slot) => slot != PlayerScript.MeleeSlot && HoldsWeapon(slot);

    /// <summary>One step beyond either end leads to the other.</summary>
    public static int Within(int slot) => slot < 0 ? slot + PlayerScript.Slots : slot >= PlayerScript.Slots ? 0 : slot;
}
