namespace Vantor.Game;

/// <summary>The kinds of catalogue entries.</summary>
public enum InventarType
{
    none = -1,
    items = 3,
    weapons = 4,

    /// <summary>Weapon skins and weapon modules.</summary>
    weaponSkin = 6,

    spec = 7,
    skin = 8,
    dress = 9,
    money = 10,
    boost = 11,
    key = 12,
}
