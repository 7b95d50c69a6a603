using Vantor.Game;

namespace Vantor.Content;

/// <summary>The maps for battles by name, each as the bytes of its file; capitals do not matter.</summary>
public static class Maps
{
    /// <summary>Shows all shapes of blocks; no battle goes there.</summary>
    const string Shapes = "Shapes";

    static readonly Dictionary<string, (int Width, int Depth, Func<byte[]> Build)> builders = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Arena"] = (Arena.Size, Arena.Size, Arena.Build),
        ["Town"] = (Town.Size, Town.Size, Town.Build),
        ["TownEvening"] = (Town.Size, Town.Size, Town.BuildInEvening),
        ["Island"] = (Island.Size, Island.Size, Island.Build),
        ["IslandNight"] = (Island.Size, Island.Size, Island.BuildAtNight),
        ["Oasis"] = (Oasis.Size, Oasis.Size, Oasis.Build),
        ["tutorial"] = (Tutorial.Width, Tutorial.Length, Tutorial.Build),
        [Shapes] = (ShapeRow.Width, ShapeRow.Depth, ShapeRow.Build),
    };

    /// <summary>By map: what each switch moves. Only maps for one player have any, since nobody else would see it move.</summary>
    static readonly Dictionary<string, (int Trigger, TriggerTargetType Type, int Target, int Fifths)[]> wires = new()
    {
        ["IslandNight"] = Island.NightWires,
        ["TownEvening"] = Town.GateWires,
        ["tutorial"] = Tutorial.Wires,
    };

    public static (int Trigger, TriggerTargetType Type, int Target, int Fifths)[] WiresOf(string name) => wires.GetValueOrDefault(name, []);

    public static IEnumerable<string> Names => builders.Keys.Where(name => name != Shapes);

    public static bool Has(string name) => builders.ContainsKey(name);

    /// <summary>The size of a map in blocks.</summary>
    public static (int Width, int Depth) SizeOf(string name) => (builders[name].Width, builders[name].Depth);

    /// <summary>None for an unknown name.</summary>
    public static byte[]? Build(string name) => builders.GetValueOrDefault(name).Build?.Invoke();
}
