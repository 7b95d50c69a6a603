using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One of the two gifts of a day.</summary>
public sealed class DailyReward : Component
{
    public required EntryPicture ico;
    public required Label countLabel;

    /// <summary>Shown on a gift that was taken, and on one of a past day.</summary>
    public required SceneObject ok, mask;

    /// <summary>The lock on a gift for VIP players, shown to all others.</summary>
    public SceneObject? lockedVIP;

    public ItemStruct? Gift { get; private set; }

    public void Fill(ItemStruct gift)
    {
        Gift = gift;
        countLabel.Text = gift.count > 1 ? $"x{gift.count}" : "";
        ico.Show(gift.fi);
    }

    public void ShowState(bool isPast, bool isTaken) => (mask.ActiveSelf, ok.ActiveSelf) = (isPast, isTaken);

    public void onClick() => Object.GetAbove<DailyBonusMenu>()?.Preview(this);
}
