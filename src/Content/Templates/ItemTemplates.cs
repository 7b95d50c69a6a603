using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The game items and the special items as they stand in a battle, by number; several look alike.</summary>
static class ItemTemplates
{
    public static Template?[] Build() => Table.Read("items", row =>
        row["icon"] is { Length: > 0 } drawing ? Build($"Items/{drawing}", row) : null);

    public static Template?[] BuildSpecial() => Table.Read("special-items", row => Build(row["icon"], row));

    /// <summary>What does nothing in a battle, such as a key, is only looked at.</summary>
    static Template Build(string drawing, TableRow row)
    {
        var model = Models.Build(drawing, Layers.Item);
        if (Use(row) is { } use) model.Add(use);
        else DeviceTemplates.Equip(model, row["sort"]);
        return new Template(model);
    }

    static Component? Use(TableRow row) => row["sort"] switch
    {
        "grenade" or "flash" or "frost" => new MagicGrenade { resourceName = Charges.NameOf(row) },
        "health" => new MagicHealth { amount = row.Int("strength") },
        "ammunition" => new MagicAmmo(),
        _ => null,
    };
}
