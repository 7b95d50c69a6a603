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

    /// <summary>The player may play it.</summary>
    public bool enabled;

    /// <summary>Played alone.</summary>
    public bool offline;
}
