namespace Vantor.Game;

/// <summary>A battle against monsters or the clock, alone or with others. Without a number it stands for none.</summary>
public struct MissionDesc
{
    public int id;

    /// <summary>A text or the key of one.</summary>
    public string? title, desc;

    /// <summary>The name of its map: scene and data.</summary>
    public string? mapId;

    /// <summary>The player's best; 0 until he has won.</summary>
    public int score;

    public int maxscore;
    public string? ico;
    public MissionType type;

    /// <summary>What the numbers mean depends on the type.</summary>
    public int[]? config;

    /// <summary>What winning it pays now; the first time it is more.</summary>
    public int gold, money;

    public int firstGold, firstMoney;
    public Dictionary<BonusDesc, int>? bonus;

    /// <summary>What the first win pays, and what the next one does.</summary>
    public readonly FastInventarCnt[] firstRewards => [new(InventarType.money, 0, firstMoney), .. FastInventarCnt.FromBonus(bonus ?? [])];

    public readonly FastInventarCnt[] rewards => score > 0 ? [new(InventarType.money, 0, money)] : firstRewards;

    /// <summary>The player may play it.</summary>
    public bool enabled;

    /// <summary>Played alone.</summary>
    public bool offline;
}
