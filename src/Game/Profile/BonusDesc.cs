namespace Vantor.Game;

/// <summary>What a mission or a task pays: money, a game item or a weapon.</summary>
public record struct BonusDesc(int type, int id)
{
    public const int Money = -1, Item = 0;
}
