namespace Vantor.Content;

/// <summary>The maps by name, each as the bytes of its file.</summary>
public static class Maps
{
    static readonly Dictionary<string, Func<byte[]>> builders = new()
    {
        ["Arena"] = Arena.Build,
        ["Town"] = Town.Build,
        ["Island"] = Island.Build,
    };

    public static IEnumerable<string> Names => builders.Keys;

    /// <summary>None for an unknown name; capitals do not matter. "Shapes" shows all shapes of blocks.</summary>
    public static byte[]? Build(string name)
    {
        if (name.Equals("Shapes", StringComparison.OrdinalIgnoreCase)) return ShapeRow.Build();
        return builders.FirstOrDefault(map => map.Key.Equals(name, StringComparison.OrdinalIgnoreCase)).Value?.Invoke();
    }
}
