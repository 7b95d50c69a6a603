namespace Vantor.Server;

/// <summary>What one of a player's characters wears, and how far it was trained. -1 is nothing.</summary>
sealed class Look
{
    public const int ClothesSlots = 8;

    public int Skin { get; set; } = -1;
    public int[] Clothes { get; set; } = [.. Enumerable.Repeat(-1, ClothesSlots)];
    public int Level { get; set; }
}
