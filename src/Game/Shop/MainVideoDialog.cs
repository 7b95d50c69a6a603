using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>"dialog_video_items": the player chooses one of a few things, and gets it for reading a piece of advice.</summary>
public sealed class MainVideoDialog : Component
{
    public const string ObjectName = "dialog_video_items";

    /// <summary>A button for each thing.</summary>
    public required BonusItem[] items;

    /// <summary>The numbers of the items that are offered, and how many of each.</summary>
    public required int[] giveItemIds, giveItemCnt;

    protected override void OnEnable()
    {
        foreach (var (number, row) in items.Index())
        {
            row.tx.Object.Get<EntryPicture>()?.Show(new FastInventar(InventarType.items, giveItemIds[number]));
            row.label.Text = $"{Localize.gameItemsNames.ElementAtOrDefault(giveItemIds[number])} x{giveItemCnt[number]}";
        }
    }

    public void onItemClick()
    {
        if (Array.FindIndex(items, static row => row.Object == Button.Current?.Object) is not (>= 0 and var chosen)) return;
        XADS.Show(XADS.Rewarded, result =>
        {
            if (result == XADS.ShowResult.Finished)
                Zolt.GPS?.giveItem1002(giveItemIds[chosen], giveItemCnt[chosen], () => RewardedBoxesDialog.ShowGiftStatic(new(InventarType.items, giveItemIds[chosen]), giveItemCnt[chosen]));
            if (this.IsAlive) Object.ActiveSelf = false;
        }, chosen == 0 ? "got gas grenade" : "got frag grenade");
    }
}
