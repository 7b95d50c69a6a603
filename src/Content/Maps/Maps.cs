namespace Vantor.Content;

/// <summary>The maps by name, each as the bytes of its file.</summary>
public static class Maps
{
    static readonly Dictionary<string, (int Size, Func<byte[]> Build)> builders = new()
    {
        ["Arena"] = (Arena.Size, Arena.Build),
        ["Town"] = (Town.Size, Town.Build),
        ["Island"] = (Island.Size, Island.Build),
        ["tutorial"] = (Tutorial.Width, Tutorial.Build),
    };

    public static IEnumerable<string> Names => builders.Keys;

    /// <summary>Its width and depth in blocks.</summary>
    public static int SizeOf(string name) => builders[name].Size;

    /// <summary>None for an unknown name; capitals do not matter. "Shapes" shows all shapes of blocks.</summary>
    public static byte[]? Build(string name)
    {
        if (name.Equals("Shapes", StringComparison.OrdinalIgnoreCase)) return ShapeRow.Build();
        return builders.FirstOrDefault(map => map.Key.Equals(name, StringComparison.OrdinalIgnoreCase)).Value.Build?.Invoke();
    }
}
