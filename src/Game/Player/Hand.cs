using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>The weapon in an avatar's hand, the others that wait beside it, and the magazine that is being changed.</summary>
public sealed class Hand(PlayerScript avatar)
{
    /// <summary>Seconds from one new model to the next in another client's avatar, and how much of that may come at once.</summary>
    const float BetweenModels = 0.3f, ModelsAtOnce = 1;

    readonly Allowance models = new();

    /// <summary>One weapon is kept ready for each slot.</summary>
    readonly WeaponScript?[] ready = new WeaponScript?[PlayerScript.Slots];

    float reloadBegun;

    /// <summary>The number of the weapon in hand; -1 for none.</summary>
    public int Number { get; private set; } = -1;

    public WeaponScript? Weapon { get; private set; }

    /// <summary>The catalogue's row of the weapon in hand.</summary>
    public WeaponParamsObj? Record { get; private set; }

    /// <summary>Cartridges are on their way into the weapon.</summary>
    public bool IsReloading { get; private set; }

    // ---- taking ----

    /// <param name="number">-1 empties the hand</param>
    /// <param name="setup">none takes the modules that the player has put on it</param>
    public void Take(int number, int[]? setup)
    {
        EndReload();
        Weapon?.Object.ActiveSelf = false;
        (Number, Weapon) = (number, null);
        if (avatar.dead) return;
        Record = number < 0 ? null : Zolt.IS?.weaponParams.ElementAtOrDefault(number);
        if (Record is { } record && Ready(number, record.go) is { } weapon)
        {
            weapon.currentSetup = setup;
            weapon.Prepare(avatar, number, false);
            Hold(weapon, record);
        }
        else Hold(null, null);
    }

    /// <summary>Shows and counts a weapon as the one in hand.</summary>
    public void Hold(WeaponScript? weapon, WeaponParamsObj? record)
    {
        (Weapon, Record, Number) = (weapon, record, weapon?.weaponId ?? -1);
        avatar.anim?.Set("Weapon", record?.weaponType ?? 0);
    }

    /// <summary>The weapon that waits in its slot, or a new one.</summary>
    WeaponScript? Ready(int number, Template? model)
    {
        if (Waiting(number) is { } known)
        {
            known.Object.ActiveSelf = true;
            return known;
        }
        ref var waiting = ref ready[avatar.slots.SlotHolding(number)];
        waiting?.Object.Destroy();
        waiting = null;
        if (avatar.weaponObjHand is not { } hand || model is null || !MayHaveModel()) return null;
        var made = model.Spawn(parent: hand);
        made.SetLayerBelow(Layers.Default);
        avatar.DrawOutline();
        return waiting = made.GetBelow<WeaponScript>();
    }

    /// <summary>
    /// Nobody stops the others' picture by finding one weapon after the other. The stream tells again what the avatar has in hand.
    /// </summary>
    bool MayHaveModel() => avatar.viewType == Pawn.Local || models.Allows(Time.Real, BetweenModels, ModelsAtOnce);

    /// <summary>The weapon of this number that waits in its slot; none if it was never in the hand.</summary>
    public WeaponScript? Waiting(int weapon) => ready[avatar.slots.SlotHolding(weapon)] is { IsAlive: true } known && known.weaponId == weapon ? known : null;

    // ---- loading ----

    /// <summary>Begins to change the magazine; false if it is full or the weapon has none.</summary>
    public bool Reload()
    {
        if (IsReloading || Weapon is not { } weapon || Record is not { UsingBullets: > 0 } || weapon.clips >= weapon.clipSize) return false;
        (IsReloading, reloadBegun) = (true, Time.Now);
        avatar.playerStatusBar?.Reloading(weapon.reloadPerSec);
        return true;
    }

    /// <summary>Brings a reload to its end once its time has passed.</summary>
    public void TendReload()
    {
        if (!IsReloading || Weapon is not { } weapon || Time.Now <= reloadBegun + weapon.reloadPerSec) return;
        IsReloading = false;
        weapon.clips = weapon.clipSize;
    }

    /// <summary>Fills all magazines; a reload is over with that.</summary>
    public void FillMagazines()
    {
        foreach (var weapon in ready)
            if (weapon.IsAlive) weapon.clips = weapon.clipSize;
        EndReload();
    }

    void EndReload()
    {
        IsReloading = false;
        avatar.playerStatusBar?.Reloading(0);
    }

    /// <summary>Fills up what lies beside the magazines.</summary>
    /// <param name="renew">a life begins: the magazines are full too, and the modules are the player's own again</param>
    public void Supply(bool renew)
    {
        foreach (var weapon in ready)
        {
            if (!weapon.IsAlive) continue;
            if (renew) (weapon.currentSetup, weapon.clips) = (null, weapon.clipSize);
            weapon.bullets = Math.Max(weapon.bullets, Zolt.IS?.weaponParams.ElementAtOrDefault(weapon.weaponId)?.maxAmount ?? 0);
        }
    }

    /// <summary>Gives every weapon the rounds that it held in the hand of the player's last avatar.</summary>
    public void LoadAs(Hand former)
    {
        foreach (var entry in avatar.slots.Entries)
            if (entry.Type == InventarType.weapons && Array.Find(former.ready, had => had?.weaponId == entry.Num) is { } before) LoadAs(before);
    }

    void LoadAs(WeaponScript before)
    {
        if (Ready(before.weaponId, Zolt.IS?.weaponParams.ElementAtOrDefault(before.weaponId)?.go) is not { } weapon) return;
        if (weapon != Weapon)
        {
            weapon.Prepare(avatar, before.weaponId, renew: true);
            weapon.Object.ActiveSelf = false;
        }
        weapon.clips = before.clips;
    }
}
