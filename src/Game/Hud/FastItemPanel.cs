using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Items by their keys, side by side; one that cannot be used yet is pale.</summary>
public class FastItemPanel : FastInventarPanel
{
    const float Pale = 0.5f;

    protected override string KeyOf(int place) => place + slotOffset == PlayerScript.SpecialSlot ? "Q" : base.KeyOf(place);

    /// <summary>Lays the slots out once: later that happens only when one appears or goes.</summary>
    protected override void OnStart()
    {
        base.OnStart();
        Object.Get<Grid>()?.Reposition();
    }

    protected override void Invalidate()
    {
        if (Zolt.BCS is not { ps: { } avatar } battle) return;
        var hasDevices = battle.gameTypeController is not { canUseSpecItems: false };
        var changed = false;
        for (var place = 0; place < slots.Length; place++)
        {
            var entry = avatar.fastInventar[slotOffset + place];
            var isItem = entry.Type == InventarType.items || hasDevices && entry.Type == InventarType.spec;
            changed |= slots[place].Object.ActiveSelf != isItem;
            slots[place].Object.ActiveSelf = isItem;
            if (!isItem) continue;
            slots[place].invItem = entry;
            slots[place].tx.Alpha = avatar.canUse(entry) ? 1 : Pale;
        }
        if (changed) Object.Get<Grid>()?.Reposition();
    }
}
