using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The offers that hold now.</summary>
public static class OfferBox
{
    /// <summary>What remains of a price, by number.</summary>
    public static readonly Dictionary<int, float> weapons = [], items = [];

    /// <summary>"drop" is there if battles pay double for a time.</summary>
    public static readonly Dictionary<string, object> special = [];

    const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    static Offer[] _list = [];

    public static Offer[] list() => _list;

    /// <summary>How many hold now.</summary>
    public static int Running
    {
        get
        {
            var (count, now) = (0, Time.Utc);
            foreach (var offer in _list)
                if (offer.expire > now) count++;
            return count;
        }
    }

    public static T? find<T>() where T : Offer => _list.OfType<T>().FirstOrDefault();

    /// <summary>What remains of a price now; 1 where nothing is offered.</summary>
    public static float FactorOf(FastInventar fi)
    {
        var item = new OfferDiscount.OfferItem(fi.Type, fi.Num);
        if (!_list.OfType<OfferDiscount>().Any(offer => offer.expire > Time.Utc && offer.list.Contains(item))) return 1;
        return (item.type == InventarType.weapons ? weapons : items).GetValueOrDefault(fi.Num, 1);
    }

    /// <summary>Battles pay double at this moment.</summary>
    public static bool PaysDouble => special.ContainsKey("drop") && _list.OfType<OfferDrop>().Any(static offer => offer.expire > Time.Utc);

    public static void init(JsonNode? offers) => _list = [.. Json.Elements(offers).OfType<JsonObject>().Select(Read).OfType<Offer>()];

    /// <summary>Reads an offer; none for one that this version of the game does not know, or cannot read.</summary>
    static Offer? Read(JsonObject entry)
    {
        var type = Json.Int(entry["type"]);
        Offer? offer = type switch { 0 => new Offer(), 1 => new OfferDiscount(), 3 => new OfferDrop(), _ => null };
        if (offer is null || !DateTime.TryParse(Json.Text(entry["expire"]), CultureInfo.InvariantCulture, utc, out var end)) return null;
        (offer.type, offer.expire, offer.expireSeconds) = (type, end, (int)Math.Floor((end - Time.Utc).TotalSeconds));
        try
        {
            if (Json.Text(entry["params"]) is { } parameters) offer.parse(parameters);
            return offer;
        }
        catch (FormatException e)
        {
            Log.Error($"An offer cannot be read: {e.Message}");
            return null;
        }
    }
}
