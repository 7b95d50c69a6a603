namespace Vantor.Game;

/// <summary>A catalogue entry with a count: what every grant consists of.</summary>
public struct FastInventarCnt(InventarType type, int num, int count)
{
    public FastInventar fi = new(type, num);

    /// <summary>Pieces; for money the amount, for what is rented the days.</summary>
    public int cnt = count;

    public static FastInventarCnt[] FromBonus(IReadOnlyDictionary<BonusDesc, int> bonuses) =>
        [.. bonuses.Select(bonus => new FastInventarCnt(KindOf(bonus.Key.type), bonus.Key.id, bonus.Value))];

    static InventarType KindOf(int type) => type switch
    {
        BonusDesc.Money => InventarType.money,
        BonusDesc.Item => InventarType.items,
        _ => InventarType.weapons,
    };
}
