namespace Vantor.Game;

/// <summary>The entries of the catalogue that the code knows by number. Each has its name from the tables.</summary>
public static class KnownEntries
{
    public static readonly FastInventar
        Pistol = Weapon(0), TrainingRifle = Weapon(9), GuardsRifle = Weapon(14), ScoutsRifle = Weapon(23), Bomb = Weapon(BombController.BOMB_ID),
        Knife = Weapon(34), OldRifle = Weapon(35);

    public static readonly FastInventar
        FragGrenade = Item(0), Mine = Item(6), BarbedWire = Item(7), Ammunition = Item(12), FirstAidKit = Item(13);

    public static readonly FastInventar
        Finn = Skin(0), Mira = Skin(1), Rook = Skin(3), RookTheGuard = Skin(11), LenaTheScout = Skin(12), RookTheKing = Skin(19);

    static FastInventar Weapon(int number) => new(InventarType.weapons, number);
    static FastInventar Item(int number) => new(InventarType.items, number);
    static FastInventar Skin(int number) => new(InventarType.skin, number);
}
