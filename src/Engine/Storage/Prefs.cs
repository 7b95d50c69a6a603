using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantor.Engine;

/// <summary>
/// Settings by key that outlive the program, kept in the profile's folder. Without a folder they last as long as the run.
/// </summary>
public static class Prefs
{
    const string FileName = "prefs.json";
    const float RestBetweenSaves = 0.5f; // real seconds: a slider being dragged changes its value every frame
    const float RestAfterFailure = 10;

    static readonly JsonSerializerOptions format = new()
    {
        WriteIndented = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    static readonly Dictionary<string, object> values = [];
    static bool changed;
    static bool failing;
    static float nextSave;

    /// <summary>How the file says of what type a value is.</summary>
    sealed record Stored(Dictionary<string, int> Ints, Dictionary<string, float> Floats, Dictionary<string, string> Texts);

    /// <summary>The folder of this profile; everything the player's machine keeps of him stands in it.</summary>
    public static string Folder { get; private set; } = "";

    static string File => Path.Combine(Folder, FileName);

    public static int Int(string key, int otherwise = 0) => values.GetValueOrDefault(key) is int value ? value : otherwise;
    public static float Float(string key, float otherwise = 0) => values.GetValueOrDefault(key) is float value ? value : otherwise;
    public static string Text(string key, string otherwise = "") => values.GetValueOrDefault(key) as string ?? otherwise;

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value);

    public static bool Has(string key) => values.ContainsKey(key);
    public static void Delete(string key) => changed |= values.Remove(key);

    /// <summary>Gives all keys with a certain beginning another one.</summary>
    public static void Rename(string beginning, string other)
    {
        foreach (var key in values.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal)).ToArray())
        {
            Put(other + key[beginning.Length..], values[key]);
            Delete(key);
        }
    }

    public static void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    static void Put(string key, object value)
    {
        if (values.TryGetValue(key, out var old) && old.Equals(value)) return;
        values[key] = value;
        changed = true;
    }

    internal static void Open(string folder)
    {
        Folder = folder;
        nextSave = 0;
        if (folder.Length > 0 && System.IO.File.Exists(File)) Read();
    }

    internal static void Close()
    {
        if (changed) Save();
        Folder = "";
        values.Clear();
        changed = failing = false;
    }

    /// <summary>Writes what changed, but not in every frame.</summary>
    internal static void EndFrame()
    {
        if (changed && Time.Real >= nextSave) Save();
    }

    /// <summary>Writes the file now. If that fails the values stay in memory and are tried again later.</summary>
    public static void Save()
    {
        nextSave = Time.Real + RestBetweenSaves;
        changed = false;
        if (Folder.Length == 0) return;
        try
        {
            SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(new Stored(Of<int>(), Of<float>(), Of<string>()), format));
            failing = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            changed = true;
            nextSave = Time.Real + RestAfterFailure;
            if (!failing) Log.Warning($"The settings cannot be saved now and will be tried again: {e.Message}");
            failing = true;
        }
    }

    static Dictionary<string, T> Of<T>() =>
        values.Where(pair => pair.Value is T)
            .OrderBy(pair => pair.Key, StringComparer.Ordinal)
            .ToDictionary(pair => pair.Key, pair => (T)pair.Value);

    static void Read()
    {
        try
        {
            var stored = JsonSerializer.Deserialize<Stored>(System.IO.File.ReadAllBytes(File), format);
            foreach (var (key, value) in stored?.Ints ?? []) values[key] = value;
            foreach (var (key, value) in stored?.Floats ?? []) values[key] = value;
            foreach (var (key, value) in stored?.Texts ?? []) values[key] = value ?? "";
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            values.Clear();
            SetAside(e.Message);
        }
    }

    /// <summary>An unreadable file is kept for whoever may mend it, since the next save takes its name.</summary>
    static void SetAside(string reason)
    {
        var place = File + ".unreadable";
        try
        {
            System.IO.File.Move(File, place, overwrite: true);
            Log.Warning($"The settings were unreadable and start anew; the old file is now '{place}': {reason}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The settings were unreadable and start anew: {reason}");
        }
    }
}
