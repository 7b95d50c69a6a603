namespace Vantor.Game;

/// <summary>Items by their keys; one that cannot be used yet is pale.</summary>
public class FastItemPanel : FastInventarPanel
{
    const float Pale = 0.5f;

    protected override void Invalidate()
    {
        if (Zolt.BCS is not { ps: { } avatar } battle) return;
        var hasDevices = battle.gameTypeController is not { canUseSpecItems: false };
        for (var place = 0; place < slots.Length; place++)
        {
            var entry = avatar.fastInventar[slotOffset + place];
            var isItem = entry.Type == (int)InventarType.items || hasDevices && entry.Type == (int)InventarType.spec;
            slots[place].Object.ActiveSelf = isItem;
            if (!isItem) continue;
            slots[place].invItem = entry;
            slots[place].tx.Alpha = avatar.canUse(entry) ? 1 : Pale;
        }
    }
}
