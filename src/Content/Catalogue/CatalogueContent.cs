using Vantor.Game;

namespace Vantor.Content;

/// <summary>Makes the catalogue's records from the tables. A second call makes new ones: the game changes its own while it runs.</summary>
public static class CatalogueContent
{
    public static InventoryScript Build()
    {
        var skins = Table.Read("skins", Skin).ToList();
        var clothes = Table.Read("clothes", Clothing).ToList();
        var weapons = Table.Read("weapons", Weapons.Read).ToList();
        var parts = Table.Read("weapon-parts", row => WeaponParts.Read(row, weapons)).ToList();
        foreach (var weapon in weapons)
        {
            var fitting = parts.Where(part => Weapons.Fits(part, weapon));
            weapon.upgrades = [.. fitting.Select(part => new WSkinDesc(part, part.price))];
        }
        var catalogue = new InventoryScript
        {
            itemDesc = [.. Table.Read("items", Items.Read)],
            specItemDesc = [.. Table.Read("special-items", SpecialItem)],
            skins = skins,
            dressItems = clothes,
            weaponParams = weapons,
            weaponSkins = parts,
            chars = [.. Table.Read("characters", row => new CharDescObj
            {
                order = row.Int("number"),
                health = row.Ints("health"),
                skins = [.. row.Ints("skins").Select(skin => skins[skin])],
                dress = [.. clothes],
                armor = row.Int("armour"),
                setPerk = row.Name<CharDescObj.CharPerk>("talent"),
                perkAmmount = row.Float("amount"),
            })],
            clothesTransforms =
            [
                "head", "hand right", "hand left", "arm right", "arm left", "leg right", "leg left",
                "chest", "chest", "hand right", "hand left", "head",
            ],
            rareColorsConfig = [.. GameTheme.Rarity],
        };
        Cases.Fill(catalogue);
        return catalogue;
    }

    internal static TexureRef Icon(string drawing) => new($"Icons/{drawing}.png");

    internal static string Character(TableRow skin) => $"Characters/{skin["icon"]}";

    static ItemDescObj SpecialItem(TableRow row) => new()
    {
        id = row.Int("number"),
        order = row.Int("number"),
        needLevel = row.Int("level"),
        r = Icon(row["icon"]),
        price = row.Int("day"),
        availInDM = true,
    };

    static SkinDescObj Skin(TableRow row) => new()
    {
        r = Icon(Character(row)),
        body = new GORef(Character(row)),
        price = row.Int("price"),
        rareType = row.Name<RareType>("rarity"),
    };

    static DressDescObj Clothing(TableRow row)
    {
        var armor = (float)row.Pairs("bonuses").GetValueOrDefault("armor");
        var set = row.Pairs("set");
        var piece = armor > 0 || set.Count > 0 ? Armour(armor, set) : new DressDescObj();
        piece.group = row.Name<DressGroup>("group");
        piece.needLevel = row.Int("level");
        piece.price = row.Int("price");
        piece.rareType = row.Name<RareType>("rarity");
        piece.order = row.Int("number");
        piece.r = Icon($"Clothes/{row["icon"]}");
        piece.go = new GORef($"Clothes/{row["icon"]}");
        return piece;
    }

    /// <summary>What a piece protects from. The set against a kind of weapon has the same number as that kind.</summary>
    static ArmorDescObj Armour(float armor, Dictionary<string, double> set)
    {
        if (set.Count == 0) return new ArmorDescObj { armor = armor };
        var (against, percent) = set.Single();
        var perk = Enum.Parse<ArmorDescObj.SetPerk>(against);
        return new ArmorDescObj { armor = armor, setKind = (ArmorDescObj.SetKind)perk, setPerk = perk, perkAmmount = (float)percent };
    }
}
