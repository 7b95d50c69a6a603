namespace Vantor.Game;

/// <summary>Numbers with a flag; a missing one reads as false.</summary>
public sealed class IntHash : Dictionary<int, bool>
{
    public new bool this[int key]
    {
        get => TryGetValue(key, out var flag) && flag;
        set => base[key] = value;
    }

    public override string ToString() => string.Join(", ", this.Select(pair => $"{pair.Key}={pair.Value}"));
}
