namespace Vantor.Game;

/// <summary>A campaign of several tasks with one bonus.</summary>
public sealed class ViralEvent
{
    /// <summary>The state of one whose bonus has been taken.</summary>
    public const int Done = 0x1FFFF;

    public int gold = 20;

    /// <summary>One bit for each task that was done.</summary>
    public int state;

    public bool BonusTaken => state > 0xFFFF;
}
