namespace Vantor.Game;

/// <summary>A line of what a case holds: it is drawn by its weight among all lines, then one of its prizes, each as likely as the others.</summary>
/// <param name="probMul">The weight.</param>
/// <param name="order">Its place in the list.</param>
public sealed record BoxRecord(BoxInventarType type, RareType rare, int probMul = 1, int order = 0)
{
    public FastInventarCnt[] prizes { get; init; } = [];

    /// <summary>Weapons are lent for so long; 0 gives them for good.</summary>
    public int days { get; init; }
}
