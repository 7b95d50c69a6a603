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
        foreach (var entry in parameters.Split(','))
        {
            var parts = entry.Split('=');
            var factor = parts.Length > 1 ? float.Parse(parts[1], CultureInfo.InvariantCulture) : UsualFactor;
            var (type, factors) = entry.FirstOrDefault() switch
            {
                'w' => (InventarType.weapons, OfferBox.weapons),
                'i' => (InventarType.items, OfferBox.items),
                _ => (InventarType.none, null),
            };
            if (factors is null) continue;
            var id = int.Parse(parts[0][1..]);
            factors[id] = factor;
            list.Add(new OfferItem(type, id));
        }
    }
}
