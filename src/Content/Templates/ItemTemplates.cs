using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The game items and the special items as they stand in a battle, by number; several look alike.</summary>
static class ItemTemplates
{
    public static Template?[] Build() => Table.Read("items", row =>
        row["icon"] is { Length: > 0 } drawing ? Build($"Items/{drawing}", Use(row) ?? Plain(Items.Read(row))) : null);

    public static Template?[] BuildSpecial() => Table.Read("special-items", row => Build(row["icon"], Use(row) ?? new MagicItem()));

    static Template Build(string drawing, Component? use)
    {
        var model = Models.Build(drawing, Layers.Item);
        if (use is not null) model.Add(use);
        return new Template(model);
    }

    static Component? Use(TableRow row) => row["sort"] switch
    {
        "grenade" or "flash" => new MagicGrenade { resourceName = Charges.NameOf(row) },
        "health" => new MagicHealth { amount = row.Int("strength") },
        "ammunition" => new MagicAmmo(),
        _ => null,
    };

    /// <summary>Boxes and keys are of no use in a battle.</summary>
    static MagicItem? Plain(ItemDescObj item) => item.itemType is ShopItemType.damage or ShopItemType.health ? new MagicItem() : null;
}
