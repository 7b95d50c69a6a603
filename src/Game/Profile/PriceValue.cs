namespace Vantor.Game;

/// <summary>A price and a flag in one word; what the flag means is up to the table that holds it.</summary>
public readonly struct PriceValue(int price, bool gold = false)
{
    readonly uint _prc = (uint)price << 1 | (gold ? 1u : 0);

    public int price => (int)(_prc >> 1);
    public bool isGold => (_prc & 1) != 0;

    /// <summary>Reads "120", or "120g" with the flag.</summary>
    public static PriceValue Parse(string text)
    {
        var gold = text.EndsWith('g');
        return new PriceValue(int.Parse(gold ? text[..^1] : text), gold);
    }

    public static implicit operator int(PriceValue value) => value.price;
    public static implicit operator PriceValue(int price) => new(price);
    public override string ToString() => price.ToString();
}
