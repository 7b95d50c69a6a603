namespace Vantor.Server;

/// <summary>A weapon's skin or module.</summary>
/// <param name="Weapon">The only one that it fits, or -1.</param>
/// <param name="Share">Its price as a share of the weapon's, where it has none of its own.</param>
public sealed record PartGoods(int Price, int Weapon = -1, float Share = 0);
