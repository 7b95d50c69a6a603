using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The deeds that were rewarded in this battle, as many as fit.</summary>
public class DeedList : Component
{
    public required Grid grid;
    public required Template bonusItemTemplate;
    public required int most;

    protected override void OnEnable()
    {
        Layout.RemoveAllChildren(Object);
        if (Zolt.BCS is not { } battle) return;
        for (var i = 0; i < Math.Min(battle.sumBonusesStr.Count, most); i++)
        {
            var row = bonusItemTemplate.Spawn(parent: Object).Part<BonusItem>();
            (row.tx.Texture, row.label.Text) = (battle.sumBonusesTex[i], battle.sumBonusesStr[i]);
        }
        grid.Reposition();
    }
}
