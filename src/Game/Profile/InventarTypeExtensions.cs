namespace Vantor.Game;

public static class InventarTypeExtensions
{
    public static string ToShortString(this InventarType type) => type switch
    {
        InventarType.items => "i",
        InventarType.weapons => "w",
        InventarType.weaponSkin => "q",
        InventarType.skin => "k",
        InventarType.dress => "c",
        InventarType.money => "$",
        _ => "?",
    };
}
