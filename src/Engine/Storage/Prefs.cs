namespace Vantor.Engine;

/// <summary>Settings by key that outlive the program, kept in the profile's folder.</summary>
public static class Prefs
{
    static readonly Dictionary<string, object> values = [];

    /// <summary>The folder of this profile; everything the player's machine keeps of him stands in it.</summary>
    public static string Folder { get; private set; } = "";

    internal static void Open(string folder)
    {
        Folder = folder;
        values.Clear();
    }

    public static int Int(string key, int otherwise = 0) => values.GetValueOrDefault(key) is int value ? value : otherwise;
    public static float Float(string key, float otherwise = 0) => values.GetValueOrDefault(key) is float value ? value : otherwise;
    public static string Text(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    public static void Set(string key, int value) => values[key] = value;
    public static void Set(string key, float value) => values[key] = value;
    public static void Set(string key, string value) => values[key] = value;

    public static bool Has(string key) => values.ContainsKey(key);
    public static void Delete(string key) => values.Remove(key);
    public static void DeleteAll() => values.Clear();
}
