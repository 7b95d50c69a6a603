namespace Vantor.Game;

/// <summary>A place where a battle royale may lay something out when it begins. It lies there once.</summary>
public class RespLootItem : RespLootPoint
{
    const byte Rarer = 50;

    /// <summary>What is to lie here; the game type chooses it.</summary>
    public FastInventar fastInventar = FastInventar.NONE;

    /// <summary>Percent for a weapon, an item, money and a boost.</summary>
    public byte[] chanss = [100, 100, 100, 100];

    public RespLootItem[] pointsInRadius = [];

    /// <param name="_canDownChans">What lies here becomes rarer around it.</param>
    public void SpawItem(bool _canDownChans)
    {
        DropItem(fastInventar);
        if (!_canDownChans) return;
        var kind = fastInventar.Type switch { InventarType.items => 1, InventarType.money => 2, InventarType.boost => 3, _ => 0 };
        foreach (var point in pointsInRadius) point.chanss[kind] -= Math.Min(point.chanss[kind], Rarer);
    }
}
