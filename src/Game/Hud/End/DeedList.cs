using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The deeds that were rewarded in this battle.</summary>
public class DeedList : Component
{
    public required PagePanel pages;
    public required Template bonusItemTemplate;

    /// <summary>Says by what the rewards below it are multiplied in the end.</summary>
    public required Label heading;

    protected override void OnEnable()
    {
        Layout.RemoveAllChildren(pages.Object);
        if (Zolt.BCS is not { } battle) return;
        heading.Object.ActiveSelf = battle.sumBonusesStr.Count > 0;
        heading.Text = battle.ExperienceFactor is not 1 and var factor ? $"{Localize.BCS_exp} x{factor:0.##}" : Localize.BCS_exp;
        for (var i = 0; i < battle.sumBonusesStr.Count; i++)
        {
            var row = bonusItemTemplate.Spawn(parent: pages.Object).Part<BonusItem>();
            (row.tx.Texture, row.label.Text) = (battle.sumBonusesTex[i], battle.sumBonusesStr[i]);
        }
        pages.Reposition();
    }
}
