using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The game items as they stand in a battle, by number; several look alike.</summary>
static class ItemTemplates
{
    public static Template?[] Build() => Table.Read("items", row => Build(row, Items.Read(row)));

    static Template? Build(TableRow row, ItemDescObj item)
    {
        if (row["icon"] is not { Length: > 0 } drawing) return null;
        var model = Models.Build($"Items/{drawing}", Layers.Item);
        if (Use(row, item) is { } use) model.Add(use);
        return new Template(model);
    }

    static Component? Use(TableRow row, ItemDescObj item) => row["sort"] switch
    {
        "grenade" or "flash" => new MagicGrenade { resourceName = Charges.NameOf(row.Int("number")) ?? "" },
        "health" => new MagicHealth { amount = row.Int("strength") },
        "ammunition" => new MagicAmmo(),
        _ => item.itemType is ShopItemType.damage or ShopItemType.health ? new MagicItem() : null,
    };
}
