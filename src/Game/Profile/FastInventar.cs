namespace Vantor.Game;

/// <summary>One entry of the catalogue: its kind and its number within that kind.</summary>
public struct FastInventar(InventarType type, int num) : IEquatable<FastInventar>
{
    public static readonly FastInventar NONE = new(InventarType.none, 0);

    public InventarType Type = type;

    public int Num = num;

    const int WeaponShift = 16;

    /// <summary>The only weapon that a skin or module was given for, which the upper half of its number tells; below 0 for all that it fits.</summary>
    public readonly int Weapon => (Num >> WeaponShift) - 1;

    /// <summary>The entry of the catalogue, whatever weapon it was given for.</summary>
    public readonly FastInventar ForAll => new(Type, Num & (1 << WeaponShift) - 1);

    public readonly FastInventar For(int weapon) => new(Type, Num | weapon + 1 << WeaponShift);

    /// <summary>For a kind that was saved or sent as a number.</summary>
    public FastInventar(int type, int num) : this((InventarType)type, num) { }

    public static bool operator ==(FastInventar a, FastInventar b) => a.Equals(b);
    public static bool operator !=(FastInventar a, FastInventar b) => !a.Equals(b);

    public readonly bool Equals(FastInventar other) => Type == other.Type && Num == other.Num;
    public override readonly bool Equals(object? other) => other is FastInventar entry && Equals(entry);
    public override readonly int GetHashCode() => unchecked((int)Type + 10 * Num);

    /// <summary>The text code, such as "w12" or "$0".</summary>
    public override readonly string ToString() => Type.ToShortString() + Num;

    /// <summary>Reads a text code. Only a game item may have an unreadable number, which is then 0.</summary>
    /// <exception cref="FormatException">The number of another kind is unreadable.</exception>
    public static FastInventar Parse(string? text)
    {
        if (string.IsNullOrEmpty(text)) return NONE;
        return text[0] switch
        {
            'w' => new(InventarType.weapons, int.Parse(text[1..])),
            'k' => new(InventarType.skin, int.Parse(text[1..])),
            'c' => new(InventarType.dress, int.Parse(text[1..])),
            'q' => new(InventarType.weaponSkin, int.Parse(text[1..])),
            'i' => new(InventarType.items, TryConvert.ToInt32(text[1..])),
            '$' => new(InventarType.money, 0),
            _ => new(InventarType.items, TryConvert.ToInt32(text)),
        };
    }

    public static string Serialize(FastInventar[] entries) => string.Join(';', entries);

    /// <summary>Reads codes separated by ";", each followed by its count where <paramref name="hasCount"/> says so.</summary>
    public static FastInventarCnt[] ParseMultiple(string text, bool hasCount)
    {
        var pieces = text.Split(';');
        var found = new List<FastInventarCnt>();
        for (var i = 0; i < pieces.Length; i++)
        {
            var entry = new FastInventarCnt { fi = Parse(pieces[i]) };
            if (hasCount && i + 1 < pieces.Length) entry.cnt = TryConvert.ToInt32(pieces[++i]);
            found.Add(entry);
        }
        return [.. found];
    }
}
