using System.Reflection;

namespace Vantor.Game;

/// <summary>All texts that a player sees, by name. Another language replaces them while the game runs.</summary>
public static partial class Localize
{
    static readonly Dictionary<string, FieldInfo> texts = Entries(typeof(string)), lists = Entries(typeof(string[]));

    /// <summary>Texts that were looked up, and those of the locale file that have no field here.</summary>
    public static readonly Dictionary<string, string> hash = [];

    static Dictionary<string, FieldInfo> Entries(Type type) =>
        typeof(Localize).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.FieldType == type)
            .ToDictionary(field => field.Name);

    /// <summary>The text of a key such as "ui_close" or "weaponNames[2]"; an unknown key is its own text unless a default is given.</summary>
    /// <exception cref="KeyNotFoundException">There is no list of that name, or it is too short.</exception>
    public static string T(string key, string? def = null)
    {
        if (hash.TryGetValue(key, out var known)) return known;
        if (texts.TryGetValue(key, out var entry)) return hash[key] = (string)entry.GetValue(null)!;
        if (def is not null) return def;
        var bracket = key.IndexOf('[');
        if (bracket < 0) return key;
        var index = DataUtils.IntParseFast(key[bracket..]);
        if (List(key[..bracket]) is { } list && index < list.Length) return hash[key] = list[index];
        throw new KeyNotFoundException($"There is no text \"{key}\".");
    }

    public static string Format(string key, params object[] arguments) => string.Format(T(key), arguments);

    internal static bool IsText(string name) => texts.ContainsKey(name);
    internal static string[]? List(string name) => lists.TryGetValue(name, out var entry) ? (string[])entry.GetValue(null)! : null;
    internal static void Set(string name, string text) => texts[name].SetValue(null, text);
    internal static void Set(string name, string[] list) => lists[name].SetValue(null, list);
}
