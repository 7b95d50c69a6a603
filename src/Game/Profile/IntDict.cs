namespace Vantor.Game;

/// <summary>Numbers by number; a missing one reads as 0.</summary>
public sealed class IntDict : Dictionary<int, int>
{
    public new int this[int key]
    {
        get => TryGetValue(key, out var value) ? value : 0;
        set => base[key] = value;
    }

    public override string ToString() => string.Join(", ", this.Select(pair => $"(int){pair.Key}=(int){pair.Value}"));
}
