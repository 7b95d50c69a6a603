namespace Vantor.Server;

/// <summary>Something to buy. A price of 0 means that it is not for sale.</summary>
public record Goods(int Price, int NeedLevel = 0)
{
    /// <summary>The bonuses for its wearer, by their codes.</summary>
    public IReadOnlyDictionary<string, double> Bonuses { get; init; } = new Dictionary<string, double>();
}
