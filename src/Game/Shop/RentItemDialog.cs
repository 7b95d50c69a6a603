namespace Vantor.Game;

/// <summary>"dialog_rent_item": rents a special item.</summary>
public sealed class RentItemDialog : TariffDialog
{
    public const string ObjectName = "dialog_rent_item";

    int itemId;

    public required EntryPicture tx;

    public void Open(int item)
    {
        if (Zolt.GPS is not { } profile) return;
        itemId = item;
        title.Text = Localize.specItemsName[item];
        desc.Text = Localize.T($"specItemsDesc[{item}]");
        tx.Show(new FastInventar(InventarType.spec, item));
        ShowPrices(profile);
    }

    protected override int PriceOf(GameParamsScript profile, int tariff) => profile.specItemsPrice1[itemId, tariff];

    protected override void Buy(GameParamsScript profile, Engine.SceneObject catalogue, int tariff)
    {
        profile.BuySpecItem(itemId, tariff, catalogue, nameof(InventoryScript.BuySpecItemDone));
        Zolt.SN?.PostSpecOnWall(itemId);
        Object.ActiveSelf = false;
    }
}
