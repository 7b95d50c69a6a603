namespace Vantor.Game;

/// <summary>The weapons of a gun race from the first to the knife. Every client builds the same from the room's seed.</summary>
static class GunLadder
{
    /// <summary>Draws from what players can have, and puts each group in the catalogue's order.</summary>
    public static FastInventar[] Build(GunGameConfigObj config, IReadOnlyList<WeaponParamsObj> weapons, int seed) =>
        [.. config.weapon.SelectMany(rungs => Draw(rungs, weapons, (uint)seed)).Select(static number => new FastInventar(InventarType.weapons, number))];

    static IEnumerable<int> Draw(GunGameConfigObj.Rungs rungs, IReadOnlyList<WeaponParamsObj> weapons, uint seed)
    {
        if (rungs.weaponGroup == InventoryScript.WeaponGroup.melee) return Enumerable.Repeat(KnownEntries.Knife.Num, rungs.count);
        return weapons.Where(weapon => weapon.weaponGroup == rungs.weaponGroup && IsForPlayers(weapon)).ToArray().ShuffleCode(seed)
            .Take(rungs.count).OrderBy(static weapon => weapon.order).Select(static weapon => weapon.id);
    }

    static bool IsForPlayers(WeaponParamsObj weapon) => !weapon.hidden || weapon.caseType != CaseType.none;

    /// <summary>The quick slots on a rung: its weapon is the only one, beside what is used for a blow.</summary>
    public static FastInventar[] Slots(FastInventar[] own, IReadOnlyList<FastInventar> ladder, int level)
    {
        var slots = own.ToArray();
        foreach (ref var slot in slots.AsSpan())
            if (slot.Type == InventarType.weapons) slot = FastInventar.NONE;
        if (level < ladder.Count - 1)
        {
            slots[PlayerScript.MainSlot] = ladder[level];
            slots[PlayerScript.MeleeSlot] = own[PlayerScript.MeleeSlot];
        }
        else slots[PlayerScript.MeleeSlot] = KnownEntries.Knife;
        return slots;
    }
}
