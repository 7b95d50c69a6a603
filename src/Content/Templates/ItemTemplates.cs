using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The game items as they stand in a battle, by number; several look alike.</summary>
static class ItemTemplates
{
    public static Template?[] Build() => Table.Read("items", row => Build(row["icon"], Items.Read(row), row.Int("number")));

    static Template? Build(string drawing, ItemDescObj item, int number)
    {
        if (drawing == "") return null;
        var model = Models.Build($"Items/{drawing}", Layers.Item);
        if (item is GrenadeItemDesc and not MineItemDesc) model.Add(new MagicGrenade { resourceName = Charges.NameOf(number) ?? "" });
        else if (item.itemType is ShopItemType.damage or ShopItemType.health) model.Add(new MagicItem());
        return new Template(model);
    }
}
