namespace Vantor.Game;

public static class BoxInventarTypeExtensions
{
    public static string ToShortString(this BoxInventarType type) => type switch
    {
        BoxInventarType.money => "$",
        BoxInventarType.items => "i",
        BoxInventarType.weapons => "w",
        BoxInventarType.skin => "k",
        BoxInventarType.dress => "c",
        BoxInventarType.key => "y",
        BoxInventarType.weaponUpgradeSkin => "q",
        BoxInventarType.weaponUpgradeTTX => "u",
        BoxInventarType.weaponUpgradeBreloque => "b",
        _ => "?",
    };
}
