namespace Vantor.Game;

public static class TaskHelper
{
    const int Weapon = 1, Gold = -2;

    /// <summary>Reads rewards such as "w12;1;i3;5;$;500". Sums of money are told apart by their place.</summary>
    public static Dictionary<BonusDesc, int> parseBonus(string text)
    {
        var bonus = new Dictionary<BonusDesc, int>();
        foreach (var (place, pair) in text.Split(';').Chunk(2).Index())
        {
            if (pair is not [var code, var count]) continue;
            var what = code.FirstOrDefault() switch
            {
                'w' => new BonusDesc(Weapon, TryConvert.ToInt32(code[1..])),
                'i' => new BonusDesc(BonusDesc.Item, TryConvert.ToInt32(code[1..])),
                '$' => new BonusDesc(BonusDesc.Money, place),
                '#' => new BonusDesc(Gold, place),
                _ => new BonusDesc(BonusDesc.Item, TryConvert.ToInt32(code)),
            };
            bonus[what] = TryConvert.ToInt32(count);
        }
        return bonus;
    }
}
