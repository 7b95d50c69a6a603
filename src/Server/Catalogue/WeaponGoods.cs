namespace Vantor.Server;

/// <param name="Levels">How many levels of damage it has.</param>
public sealed record WeaponGoods(int Price, int NeedLevel = 0, int Levels = 1) : Goods(Price, NeedLevel)
{
    /// <summary>What skins and modules cost for this weapon, where that differs from their own price.</summary>
    public IReadOnlyDictionary<int, int> PartPrices { get; init; } = new Dictionary<int, int>();
}
