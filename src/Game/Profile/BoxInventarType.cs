namespace Vantor.Game;

/// <summary>What a line of a box's contents stands for.</summary>
public enum BoxInventarType
{
    money = 0, items = 3, weapons = 4, skin = 8, dress = 9, key = 10,
    weaponUpgradeSkin = 60, weaponUpgradeTTX = 61, weaponUpgradeBreloque = 65,
}
