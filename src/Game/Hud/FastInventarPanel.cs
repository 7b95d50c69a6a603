using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A bar of quick slots.</summary>
public class FastInventarPanel : Component
{
    SlotItem? _current;

    public required SlotItem[] slots;

    /// <summary>The quick slot that the bar begins with.</summary>
    public int slotOffset;

    /// <summary>Marks the chosen slot.</summary>
    public Sprite? mark;

    /// <summary>The quick slots themselves, not a copy.</summary>
    protected virtual FastInventar[] fastInventar => Zolt.GPS?.fastInventar ?? [];

    /// <summary>The place in the bar where a quick slot is shown.</summary>
    protected virtual int FindSlotIndex(int index) => index - slotOffset;

    protected virtual string KeyOf(int slot) => $"{slot + 1 + slotOffset}";

    protected override void OnStart()
    {
        foreach (var (place, slot) in slots.Index()) slot.id.Text = KeyOf(place);
        Invalidate();
    }

    protected override void OnUpdate() => Invalidate();

    protected virtual void Invalidate()
    {
        for (var place = 0; place < slots.Length; place++) slots[place].invItem = Entry(slotOffset + place);
    }

    protected FastInventar Entry(int slot) => fastInventar is var entries && slot < entries.Length ? entries[slot] : FastInventar.NONE;

    /// <summary>Marks a quick slot as the one in hand.</summary>
    public void CurrentSlot(int index)
    {
        var target = slots.ElementAtOrDefault(FindSlotIndex(index));
        if (target == _current) return;
        _current = target;
        if (mark is null) return;
        mark.Object.ActiveSelf = target is not null;
        if (target is not null) mark.Transform.SetParent(target.Object, keepWorldPose: false);
    }
}
