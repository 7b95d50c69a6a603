using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The kinds of keys that the player has.</summary>
public sealed class KeyInfoList : Component
{
    public required RowList container;

    /// <summary>With a <see cref="UIInventoryItem"/>.</summary>
    public required Template itemPrefab;

    protected override void OnStart() => SelectItemsForMenu();

    public void SelectItemsForMenu() => container.Fill(itemPrefab, selectGameItems(), Write);

    static void Write(SceneObject row, int key)
    {
        var cell = row.Part<UIInventoryItem>();
        cell.itemId = key;
        cell.Invalidate();
    }

    /// <summary>Their numbers among the game's items.</summary>
    public static int[] selectGameItems() => Zolt.GPS is { } profile && Zolt.IS is { } catalogue
        ? [.. catalogue.itemDesc.Where(item => item is { Hidden: false, itemType: ShopItemType.keys } && profile.inventarItems[item.id] > 0).Select(item => item.id)]
        : [];
}
