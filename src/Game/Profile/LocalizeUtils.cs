using System.Text;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Reads a locale file: a header, then a line "key;value" for each text and "name[index];value" for each element of a list.</summary>
public static class LocalizeUtils
{
    /// <summary>A list ends where the memory for a mistyped index would begin.</summary>
    const int LongestList = 4096;

    /// <param name="Index">-1 for a single text.</param>
    readonly record struct Entry(string Name, int Index, string Value);

    /// <exception cref="FormatException">A line makes no sense; no text has been replaced.</exception>
    public static void load(byte[] data)
    {
        var entries = Read(data).ToArray();
        Localize.hash.Clear();
        var lists = new Dictionary<string, List<string>>();
        foreach (var entry in entries) Take(entry, lists);
        foreach (var (name, list) in lists) Localize.Set(name, [.. list]);
    }

    static IEnumerable<Entry> Read(byte[] data)
    {
        using var reader = new StreamReader(new MemoryStream(data), Encoding.UTF8);
        reader.ReadLine();
        while (reader.ReadLine() is { } line)
        {
            var split = line.IndexOf(';');
            if (split < 0) continue;
            var (key, value) = (extractString(line[..split]), extractString(line[(split + 1)..]).Replace("\\n", "\n"));
            var bracket = key.IndexOf('[');
            var index = bracket < 0 ? -1 : DataUtils.IntParseFast(key[bracket..]);
            if (bracket >= 0 && index is < 0 or >= LongestList) throw new FormatException($"\"{key}\" is beyond the end of any list.");
            yield return new Entry(bracket < 0 ? key : key[..bracket], index, value);
        }
    }

    static void Take(Entry entry, Dictionary<string, List<string>> lists)
    {
        var (name, index, value) = entry;
        if (Localize.List(name) is not null)
        {
            if (!lists.TryGetValue(name, out var list)) lists[name] = list = [];
            var place = Math.Max(index, 0);
            while (list.Count <= place) list.Add("");
            if (value.Length > 0) list[place] = value;
            return;
        }
        if (Localize.IsText(name))
        {
            Localize.Set(name, value);
            return;
        }
        if (Localize.hash.ContainsKey(name)) Log.Error("Duplicate locale " + name);
        Localize.hash[index < 0 ? name : $"{name}[{index}]"] = value;
    }

    /// <summary>Takes the quotes off a quoted part; a doubled quote inside is one.</summary>
    public static string extractString(string text)
    {
        if (text.Length == 0 || text[0] != '"') return text;
        if (text.Length == 1) throw new FormatException("A quote is not closed.");
        return text[1..^1].Replace("\"\"", "\"");
    }
}
