using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The shop: the gift of the day, cases and boxes, and the way to everything else that is sold.</summary>
public sealed class EpicShopMenu : Component
{
    public const string PageName = "epicshop_menu";

    public required BoxSpecItem[] cells;
    public required Grid row;

    protected override void OnCreate()
    {
        if (Zolt.IS is not { } catalogue) return;
        var goods = catalogue.itemDesc.Index().Where(item => item.Item is CaseDescObj).OrderBy(item => item.Item is BoxDescObj).ToArray();
        foreach (var (cell, item) in cells.Zip(goods)) cell.itemId = item.Index;
        foreach (var cell in cells.Skip(goods.Length)) cell.Object.ActiveSelf = false;
        row.Reposition();
    }

    protected override void OnEnable() => Zolt.SS?.require("Assets2");

    public void onItemsClick() => TeskMenu.OpenTab(Items3DMenu.PageName);
    public void onVipClick() => TeskUI.FindAndOpenDialog(RentVIPDialog.ObjectName);
}
