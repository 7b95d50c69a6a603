using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What the avatar carries in its ten quick slots, and which weapon is in its hand.
partial class PlayerScript
{
    public const int MainSlot = 0, PistolSlot = 1, MeleeSlot = 2, ItemSlot = 3, MoneySlot = 4, SpecialSlot = 6;

    /// <summary>The number of the weapon in hand; -1 for none.</summary>
    public int currentWeapon = -1;

    public WeaponScript? weaponGOScript;

    /// <summary>The slot that was last chosen; -1 for none.</summary>
    public int chosenFastInventar = -1;

    protected FastInventar[] _inventory = NoSlots();

    /// <summary>The catalogue's row of the weapon in hand.</summary>
    WeaponParamsObj? _cw;

    /// <summary>One weapon is kept ready for each slot.</summary>
    readonly WeaponScript?[] _weaponSlots = new WeaponScript?[Slots];

    /// <summary>Seconds from one new model to the next in another client's avatar, and how much of that may come at once.</summary>
    const float BetweenModels = 0.3f, ModelsAtOnce = 1, NoticeTime = 2;

    readonly Allowance models = new();

    /// <summary>By slot, the codes of weapons that were found in this life: they keep the modules of whoever lost them.</summary>
    public readonly Dictionary<int, long> _weaponPickup = [];

    /// <summary>The quick slots of this life, themselves and not a copy.</summary>
    public FastInventar[] fastInventar => _inventory;

    public long currentWeaponSetup => WeaponScript.encodeS64(weaponGOScript);

    static FastInventar[] NoSlots() => [.. Enumerable.Repeat(FastInventar.NONE, Slots)];

    bool HoldsWeapon(int slot) => _inventory[slot].Type == InventarType.weapons;

    public static int invSlotOfWeapon(int weaponType) => Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType)?.weaponGroup switch
    {
        InventoryScript.WeaponGroup.melee => MeleeSlot,
        InventoryScript.WeaponGroup.pistol => PistolSlot,
        InventoryScript.WeaponGroup.special => SpecialSlot,
        _ => MainSlot,
    };

    /// <summary>The slot in which a weapon is carried: usually that of its kind, but a launcher from the arsenal lies in the main one.</summary>
    public int SlotHolding(int weapon) =>
        Array.IndexOf(_inventory, new FastInventar(InventarType.weapons, weapon)) is >= 0 and var slot ? slot : invSlotOfWeapon(weapon);

    // ---- the slots ----

    public void SetFastInventar(FastInventar[] slots)
    {
        _inventory = NoSlots();
        slots.AsSpan(0, Math.Min(slots.Length, Slots)).CopyTo(_inventory);
        chosenFastInventar = -1;
    }

    /// <summary>Fills the slots with what another player has published of his.</summary>
    public void ReadSynchFastInventory(FastInventarExt[] _fie)
    {
        SetFastInventar([.. _fie.Select(entry => entry.fi)]);
        ChoseFirstAvailWeapon();
    }

    /// <summary>Takes a weapon out of its slot: it is used up, or lost.</summary>
    public void RemoveWeapon(int weapon)
    {
        var slot = invSlotOfWeapon(weapon);
        _inventory[slot] = FastInventar.NONE;
        _weaponPickup.Remove(slot);
        if (weapon != currentWeapon) return;
        ChangeWeapon(WeaponScript.emptySetupCode);
        ChoseFirstAvailWeapon();
    }

    // ---- choosing ----

    /// <summary>Takes the weapon of a slot, or uses the item in it at once.</summary>
    public void ChoseFastInventar(int num)
    {
        if (dead) return;
        var slot = Within(num);
        var chosen = _inventory[slot];
        switch (chosen.Type)
        {
            case InventarType.items:
                SetDown(chosen.Num);
                break;
            case InventarType.spec:
                DoUseSpec(chosen.Num);
                break;
            case InventarType.weapons when slot == MeleeSlot:
                Strike();
                break;
            case InventarType.weapons:
                Take(slot);
                break;
        }
    }

    void Take(int slot)
    {
        if (slot == chosenFastInventar && weaponGOScript is not null && currentWeapon == _inventory[slot].Num) return;           // a reload goes on
        if (chosenFastInventar != -1 && chosenFastInventar != slot && type == Local) Zolt.BCS?.hud?.ChoseWeapon(slot);
        TakeInHand(slot, -1);
        chosenFastInventar = slot;
    }

    /// <summary>A weapon that was found keeps the modules of whoever lost it.</summary>
    void TakeInHand(int slot, int skin)
    {
        if (_weaponPickup.TryGetValue(slot, out var found)) ChangeWeapon(found);
        else ChangeWeapon(_inventory[slot].Num, skin);
    }

    static int Within(int slot) => slot < 0 ? slot + Slots : slot >= Slots ? 0 : slot;

    /// <summary>The next weapon, or the one before; never the blade, and never an item.</summary>
    public void ChoseFastInventarWheel(int shift)
    {
        var slot = chosenFastInventar;
        for (var step = 0; step < Slots; step++)
        {
            slot = Within(slot + shift);
            if (slot == chosenFastInventar) return;
            if (slot == MeleeSlot || !HoldsWeapon(slot)) continue;
            ChoseFastInventar(slot);
            return;
        }
    }

    /// <summary>Takes the first weapon in hand that is there; a blade only if there is nothing else.</summary>
    public void ChoseFirstAvailWeapon()
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            if (slot == MeleeSlot || !HoldsWeapon(slot)) continue;
            ChoseFastInventar(slot);
            return;
        }
        if (HoldsWeapon(MeleeSlot)) Take(MeleeSlot);
    }

    public void ChangeWeaponSlot(int slot)
    {
        if (HoldsWeapon(slot)) TakeInHand(slot, -2);
    }

    // ---- the weapon in hand ----

    /// <param name="numSkin">the skin that it has if it is the one in hand; another number takes it anew</param>
    public void ChangeWeapon(int _numWeapon, int numSkin)
    {
        if (_numWeapon == currentWeapon && weaponGOScript is { currentSetup: not null } weapon && weapon.currentWeaponSkin == numSkin) return;
        _ChangeWeapon(_numWeapon, null);
    }

    /// <summary>To a weapon with the modules that its code names; <see cref="WeaponScript.emptySetupCode"/> empties the hands.</summary>
    public void ChangeWeapon(long _numWeaponCode)
    {
        if (weaponGOScript is { } weapon && weapon.weaponHashCode == _numWeaponCode) return;
        var number = (int)(_numWeaponCode & 0xFF);
        _ChangeWeapon(number == WeaponScript.emptySetupCode ? -1 : number, WeaponScript.decodeS64(_numWeaponCode));
    }

    /// <summary>The weapon that another client's avatar has taken in hand, perhaps a moment before it comes to life here.</summary>
    long heardWeapon = WeaponScript.emptySetupCode;

    /// <summary>The room's time of that word: what was streamed before it is old.</summary>
    double heardWeaponAt;

    [RoomMessage(From.Owner)]
    public void _ChangedWeapon(long setup, MessageInfo info)
    {
        (heardWeapon, heardWeaponAt) = (setup, info.Seconds);
        ChangeWeapon(setup);
    }

    /// <param name="setup">none takes the modules that the player has put on it</param>
    void _ChangeWeapon(int number, int[]? setup)
    {
        aimMode = false;
        rechargingWeapon = false;
        playerStatusBar?.Reloading(0);
        currentWeapon = number;
        PutAway();
        if (dead) return;
        _cw = number < 0 ? null : Zolt.IS?.weaponParams.ElementAtOrDefault(number);
        if (_cw is { } record && Ready(number, record.go) is { } weapon)
        {
            weapon.currentSetup = setup;
            weapon.Prepare(this, number, false);
            weaponGOScript = weapon;
            anim?.Set("Weapon", record.weaponType);
        }
        else
        {
            (_cw, currentWeapon) = (null, -1);
            anim?.Set("Weapon", 0);
        }
        if (view is { ViewId: > 0, IsMine: true } own) own.Send(nameof(_ChangedWeapon), Receivers.Others, currentWeaponSetup);
    }

    void PutAway()
    {
        weaponGOScript?.Object.ActiveSelf = false;
        weaponGOScript = null;
    }

    /// <summary>Takes the weapon in hand that waits in its slot, or makes a new one.</summary>
    WeaponScript? Ready(int number, Template? model)
    {
        ref var waiting = ref _weaponSlots[SlotHolding(number)];
        if (waiting is { IsAlive: true } known && known.weaponId == number)
        {
            known.Object.ActiveSelf = true;
            return known;
        }
        waiting?.Object.Destroy();
        waiting = null;
        if (weaponObjHand is not { } hand || model is null || !MayHaveModel()) return null;
        var made = model.Spawn(parent: hand);
        made.SetLayerBelow(Layers.Default);
        DrawOutline();
        return waiting = made.GetBelow<WeaponScript>();
    }

    /// <summary>
    /// Nobody stops the others' picture by finding one weapon after the other. The stream tells again what the avatar has in hand.
    /// </summary>
    bool MayHaveModel() => viewType == Local || models.Allows(BetweenModels, ModelsAtOnce);
}
