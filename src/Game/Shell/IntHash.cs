namespace Vantor.Game;

/// <summary>Numbers with a flag; a missing one reads as false.</summary>
public sealed class IntHash : Dictionary<int, bool>
{
    public new bool this[int key]
    {
        get => GetValueOrDefault(key);
        set => base[key] = value;
    }

    bool GetValueOrDefault(int key) => TryGetValue(key, out var flag) && flag;

    public override string ToString() => string.Join(", ", this.Select(pair => $"{pair.Key}={pair.Value}"));
}
