using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A catalogue entry with a count, as the game's own tables name it.</summary>
public sealed class ItemStruct : IAsset
{
    public InventarType typeItem = InventarType.none;
    public int indexItem;
    public int count = 1;

    public FastInventar fi => new(typeItem, indexItem);
}
