namespace Vantor.Game;

/// <summary>The numbers in which the game and its server speak of clans.</summary>
public static class ClanCodes
{
    /// <summary>What the owner does with somebody.</summary>
    public const int Accept = 1, Remove = 2;

    /// <summary>How a founding or an edit ended.</summary>
    public const int Refused = 0, Paid = 1;

    /// <summary>Why it was refused.</summary>
    public const int NoMoney = 1, Taken = 2, Unfit = 3;
}
