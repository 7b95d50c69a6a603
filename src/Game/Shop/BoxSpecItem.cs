using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A case or a box in the shop: opened if the player has one, else for keys. One that needs none is earned.</summary>
public sealed class BoxSpecItem : UIInventoryItem
{
    public required Label description;
    public required SceneObject addsButton;

    protected override Offer OfferOf(GameParamsScript profile, InventoryScript catalogue)
    {
        var isHeld = profile.inventarItems[fi.Num] > 0;
        return new Offer(true, isHeld, true, 0, !isHeld && catalogue.itemDesc[fi.Num] is CaseDescObj { needKeyCount: > 0 });
    }

    protected override void SpecificInvalidate()
    {
        description.Text = Localize.T($"gameItemsDesc[{fi.Num}]");
        if (Zolt.GPS is not { } profile || Zolt.IS is not { } catalogue || catalogue.itemDesc[fi.Num] is not CaseDescObj offered) return;
        rareSprite?.Color = catalogue.getRareColor(offered.rareType);
        addsButton.ActiveSelf = profile.inventarItems[fi.Num] < 1 && offered.needKeyCount < 1;
    }

    void OnClick() => OnBuyClick();

    public override void OnBuyClick()
    {
        if (addsButton.ActiveSelf) RewardedBoxesDialog.Show();
        else OpeningDialog.Open(fi);
    }
}
