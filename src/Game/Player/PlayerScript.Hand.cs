using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// How the avatar chooses from its quick slots, and takes weapons in hand and loads them, for everybody to see.
partial class PlayerScript
{
    public const int MainSlot = 0, PistolSlot = 1, MeleeSlot = 2, ItemSlot = 3, MoneySlot = 4, SpecialSlot = 6;

    public readonly QuickSlots slots = new();
    public readonly Hand hand;

    public PlayerScript() => hand = new Hand(this);

    public FastInventar[] fastInventar => slots.Entries;
    public int currentWeapon => hand.Number;
    public WeaponScript? weaponGOScript => hand.Weapon;
    public bool rechargingWeapon => hand.IsReloading;
    public long currentWeaponSetup => WeaponScript.encodeS64(hand.Weapon);

    /// <summary>The slot for weapons of this kind.</summary>
    public static int invSlotOfWeapon(int weaponType) => Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType)?.weaponGroup switch
    {
        InventoryScript.WeaponGroup.melee => MeleeSlot,
        InventoryScript.WeaponGroup.pistol => PistolSlot,
        InventoryScript.WeaponGroup.special => SpecialSlot,
        _ => MainSlot,
    };

    /// <summary>Fills the slots with what another player has published of his.</summary>
    public void ReadSynchFastInventory(FastInventarExt[] _fie)
    {
        slots.Fill([.. _fie.Select(entry => entry.fi)]);
        ChoseFirstAvailWeapon();
    }

    /// <summary>Takes a weapon out of its slot: it is used up, or lost.</summary>
    public void RemoveWeapon(int weapon)
    {
        slots.Remove(invSlotOfWeapon(weapon));
        if (weapon != currentWeapon) return;
        ChangeWeapon(WeaponScript.emptySetupCode);
        ChoseFirstAvailWeapon();
    }

    // ---- choosing ----

    /// <summary>Takes the weapon of a slot, or uses the item in it at once.</summary>
    public void ChoseFastInventar(int num)
    {
        if (dead) return;
        var hud = Zolt.BCS?.hud;
        var slot = QuickSlots.Within(num);
        var chosen = slots.Entries[slot];
        switch (chosen.Type)
        {
            case InventarType.items:
                SetDown(chosen.Num, hud);
                break;
            case InventarType.spec:
                DoUseSpec(chosen.Num);
                break;
            case InventarType.weapons when slot == MeleeSlot:
                Strike();
                break;
            case InventarType.weapons:
                Take(slot, hud);
                break;
        }
    }

    void Take(int slot, UIHUD? hud)
    {
        if (slot == slots.Chosen && hand.Weapon is not null && currentWeapon == slots.Entries[slot].Num) return;           // a reload goes on
        if (slots.Chosen != -1 && slots.Chosen != slot && type == Local) hud?.ChoseWeapon(slot);
        TakeInHand(slot, -1);
        slots.Choose(slot);
    }

    /// <summary>A weapon that was found keeps the modules of whoever lost it.</summary>
    void TakeInHand(int slot, int skin)
    {
        if (slots.Found.TryGetValue(slot, out var found)) ChangeWeapon(found);
        else ChangeWeapon(slots.Entries[slot].Num, skin);
    }

    /// <summary>The next weapon, or the one before; never the blade, and never an item.</summary>
    public void ChoseFastInventarWheel(int shift)
    {
        if (slots.NextGun(shift) is { } slot) ChoseFastInventar(slot);
    }

    /// <summary>Takes the first weapon in hand that is there; a blade only if there is nothing else.</summary>
    public void ChoseFirstAvailWeapon()
    {
        if (slots.FirstGun() is { } slot) ChoseFastInventar(slot);
        else if (slots.HoldsWeapon(MeleeSlot)) Take(MeleeSlot, Zolt.BCS?.hud);
    }

    public void ChangeWeaponSlot(int slot)
    {
        if (slots.HoldsWeapon(slot)) TakeInHand(slot, -2);
    }

    // ---- the weapon in hand ----

    /// <param name="numSkin">the skin that it has if it is the one in hand; another number takes it anew</param>
    public void ChangeWeapon(int _numWeapon, int numSkin)
    {
        if (_numWeapon == currentWeapon && hand.Weapon is { currentSetup: not null } weapon && weapon.currentWeaponSkin == numSkin) return;
        _ChangeWeapon(_numWeapon, null);
    }

    /// <summary>To a weapon with the modules that its code names; <see cref="WeaponScript.emptySetupCode"/> empties the hands.</summary>
    public void ChangeWeapon(long _numWeaponCode)
    {
        if (hand.Weapon is { } weapon && weapon.weaponHashCode == _numWeaponCode) return;
        var number = (int)(_numWeaponCode & 0xFF);
        _ChangeWeapon(number == WeaponScript.emptySetupCode ? -1 : number, WeaponScript.decodeS64(_numWeaponCode));
    }

    void _ChangeWeapon(int number, int[]? setup)
    {
        StopAiming();
        hand.Take(number, setup);
        if (!dead && view is { ViewId: > 0, IsMine: true } own) own.Send(nameof(_ChangedWeapon), Receivers.Others, currentWeaponSetup);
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

    // ---- the magazine ----

    public void ReloadGun()
    {
        if (rechargingWeapon) return;
        StopAiming();
        if (!hand.Reload()) return;
        CreateRechargeSound();
        Zolt.BCS?.tutorialGO?.Send(Messages.Reloaded);
    }

    /// <summary>Every frame of an avatar that is steered here: an empty weapon reloads by itself, and a reload comes to its end.</summary>
    protected void TendMagazine()
    {
        if (hand.Weapon is { Loaded: false }) ReloadGun();
        hand.TendReload();
    }

    public void CreateRechargeSound()
    {
        if (view is { ViewId: > 0 } own) own.Send(nameof(_CreateRechargeSound), Receivers.All, currentWeapon);
        else _CreateRechargeSound(currentWeapon);
    }

    [RoomMessage(From.Owner)] public void _CreateRechargeSound(int weapon) => hand.Weapon?.WeaponReloadSound();
    [RoomMessage(From.Owner)] public void _CreateEmptyClipEvent(int weapon) => hand.Weapon?.WeaponEmptyClip();
}
