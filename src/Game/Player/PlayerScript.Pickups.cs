using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What the world hands to an avatar: weapons, items, ammunition, health.
partial class PlayerScript
{
    public const int HealthGroup = 10, ArmourGroup = 11;

    /// <summary>A weapon off the ground takes the place of the one in its slot, which falls down.</summary>
    /// <param name="upgrades">its skin and modules; none takes it plain</param>
    public void GetNewWeapon(int weaponId, int bulletsAmount, int[]? upgrades)
    {
        if (Zolt.BCS is not { } battle || Zolt.IS?.weaponParams.ElementAtOrDefault(weaponId) is null) return;
        var slot = invSlotOfWeapon(weaponId);
        if (slots.HoldsWeapon(slot))
        {
            var old = slots.Entries[slot].Num;
            DropWeapon(old, battle);
            if (old == currentWeapon) ChangeWeapon(WeaponScript.emptySetupCode);
        }
        slots.PutFound(slot, weaponId, WeaponScript.encodeS64(weaponId, upgrades));
        if (slot != MeleeSlot) ChoseFastInventar(slot);
        else if (weaponGOScript is null) ChoseFirstAvailWeapon();                // not the blade that was found: to choose it is to strike with it
        if (weaponGOScript is { } weapon && weapon.weaponId == weaponId)
        {
            weapon.clips = Math.Min(weapon.clipSize, bulletsAmount);
            weapon.bullets = Math.Max(bulletsAmount - weapon.clipSize, 0);
        }
        SynhronizePlayer();
    }

    /// <summary>The same weapon with the same skin and modules.</summary>
    public bool Carries(int weapon, int[] setup) =>
        hand.Waiting(weapon) is { currentSetup: { } own } && own.AsSpan().SequenceEqual(setup);

    /// <summary>Gives the avatar an item, in place of the one in its hand.</summary>
    public bool GiveItem(FastInventar item)
    {
        if (Zolt.IS?.itemDesc.ElementAtOrDefault(item.Num) is not { } record) return false;
        slots.Put(ItemSlot, item);
        supplies.Find(item.Num, record.maxUseCnt.FirstOrDefault() + More);
        if (isLocal) Zolt.BCS?.hud?.SetItemIcon(fromPlayer: true);
        SynhronizePlayer();
        return true;
    }

    /// <summary>The battle's master hands several weapons over, with half of the ammunition that usually lies beside them.</summary>
    public void GiveLotOfDrop(FastInventar[] entries) =>
        Tell(nameof(_GiveLotOfDrop), Receivers.Owner, (object)(object[])[entries.Length, .. entries.Select(entry => (object)entry.Num)]);

    [RoomMessage(From.Master)]
    public void _GiveLotOfDrop(object[] weapons, MessageInfo info)
    {
        if (IsHearsay(info) && !IsBomb(weapons, Zolt.BCS?.gameTypeController)) return;
        foreach (var entry in weapons.Skip(1).Take(Slots))
            if (entry is int weapon && Zolt.IS?.weaponParams.ElementAtOrDefault(weapon) is { } record) GetNewWeapon(weapon, (record.puckupAmount + 1) / 2, null);
    }

    /// <summary>Whatever else another one hands over would take the place of what the player has.</summary>
    bool IsBomb(object[] weapons, GameTypeControllerBase? mode) => weapons is [_, BombController.BOMB_ID] && mode is BombController && !BombController.Carries(this);

    /// <summary>Fills the magazines; a reload is over with that.</summary>
    public void GetNewBullets() => hand.FillMagazines();

    public void GetHealth(int group, int amount)
    {
        if (group == ArmourGroup) vitals.Armour(amount);
        if (group != HealthGroup) return;
        vitals.Heal(amount);
        if (Net.Client.InRoom) Tell(nameof(ChangeDT), Receivers.All, (short)amount);
    }

    /// <summary>The others count less damage against who was healed.</summary>
    [RoomMessage(From.Owner)]
    public void ChangeDT(short amount)
    {
        if (amount > 0) vitals.Forgive(amount);
    }

    public void RestoreHealth()
    {
        vitals.Refill();
        Zolt.GPS?.printMessage(Localize.T("ps_health_and_armor_restored"), Color.Green);
    }

    /// <summary>Whether the avatar has keys of these colours: everybody has every key.</summary>
    public static bool HaveKeys(bool red, bool green, bool blue, bool gold) => true;

    /// <summary>Adds money that was found in a battle royale to the money slot.</summary>
    public void AddMoney(int count) => slots.Put(MoneySlot, new FastInventar(InventarType.money, count + Money));

    public int Money => slots.Entries[MoneySlot] is { Type: InventarType.money, Num: var count } ? count : 0;
}
