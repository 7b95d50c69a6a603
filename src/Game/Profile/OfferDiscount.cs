using System.Globalization;

namespace Vantor.Game;

/// <summary>Weapons and items at a lower price, such as "w12=0.7,i5".</summary>
public sealed class OfferDiscount : Offer
{
    const float UsualFactor = 0.5f;

    public readonly record struct OfferItem(InventarType type, int id);

    public readonly List<OfferItem> list = [];

    public override void parse(string parameters)
    {
        foreach (var (code, factor) in Read(parameters))
        {
            var (type, factors) = code.FirstOrDefault() switch
            {
                'w' => (InventarType.weapons, OfferBox.weapons),
                'i' => (InventarType.items, OfferBox.items),
                _ => (InventarType.none, null),
            };
            if (factors is null) continue;
            var id = int.Parse(code[1..]);
            factors[id] = factor;
            list.Add(new OfferItem(type, id));
        }
    }

    /// <summary>Codes with what remains of their prices.</summary>
    public static IEnumerable<(string Code, float Factor)> Read(string parameters) => parameters.Split(',').Select(entry => entry.Split('='))
        .Select(parts => (parts[0], parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : UsualFactor));

    /// <summary>The price after a discount, rounded alike by game and server.</summary>
    public static int Cut(int price, float factor) => (int)MathF.Round(price * factor);
}
