using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>
/// The weapons that the avatar carries, each under the key that takes it; in a vehicle the first digits take seats instead. Slots without a weapon
/// are left out.
/// </summary>
public class FastWeaponPanel : FastInventarPanel
{
    static readonly (int Slot, string Key)[] places = [(0, "1"), (1, "2"), (2, "3"), (5, "6"), (6, "Q")];

    public required Grid grid;

    protected override FastInventar[] fastInventar => Zolt.BCS?.ps?.fastInventar ?? base.fastInventar;
    protected override int FindSlotIndex(int index) => Array.FindIndex(places, place => place.Slot == index);
    protected override string KeyOf(int slot) => places[slot].Key;

    protected override void Invalidate()
    {
        var rides = Zolt.BCS?.ps is { isDriveTransport: true };
        var changed = false;
        for (var place = 0; place < slots.Length; place++)
        {
            var entry = Entry(places[place].Slot);
            var isWeapon = entry.Type == InventarType.weapons;
            changed |= slots[place].Object.ActiveSelf != isWeapon;
            slots[place].Object.ActiveSelf = isWeapon;
            slots[place].id.Object.ActiveSelf = places[place].Slot >= BattleKeys.Seats || !rides;
            slots[place].invItem = isWeapon ? entry : FastInventar.NONE;
        }
        if (changed) grid.Reposition();
    }
}
