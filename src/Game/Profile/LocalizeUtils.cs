using System.Text;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Reads a locale file: a header, then a line "key;value" for each text and "name[index];value" for each element of a list.</summary>
public static class LocalizeUtils
{
    /// <summary>A list ends where the memory for a mistyped index would begin.</summary>
    const int LongestList = 4096;

    /// <exception cref="FormatException">A line cannot be unquoted; no list has been replaced.</exception>
    public static void load(byte[] data)
    {
        Localize.hash.Clear();
        var lists = new Dictionary<string, List<string>>();
        using var reader = new StreamReader(new MemoryStream(data), Encoding.UTF8);
        reader.ReadLine();
        while (reader.ReadLine() is { } line)
        {
            var split = line.IndexOf(';');
            if (split >= 0) Take(extractString(line[..split]), extractString(line[(split + 1)..]).Replace("\\n", "\n"), lists);
        }
        foreach (var (name, list) in lists) Localize.Set(name, [.. list]);
    }

    static void Take(string key, string value, Dictionary<string, List<string>> lists)
    {
        var bracket = key.IndexOf('[');
        var name = bracket < 0 ? key : key[..bracket];
        var index = bracket < 0 ? 0 : DataUtils.IntParseFast(key[bracket..]);
        if (Localize.List(name) is not null)
        {
            if (!lists.TryGetValue(name, out var list)) lists[name] = list = [];
            if (index is < 0 or >= LongestList) throw new FormatException($"\"{key}\" is beyond the end of any list.");
            while (list.Count <= index) list.Add("");
            if (value.Length > 0) list[index] = value;
            return;
        }
        if (Localize.IsText(name))
        {
            Localize.Set(name, value);
            return;
        }
        var whole = bracket < 0 ? name : $"{name}[{index}]";
        if (Localize.hash.ContainsKey(name)) Log.Error("Duplicate locale " + name);
        Localize.hash[whole] = value;
    }

    /// <summary>Takes the quotes off a quoted part; a doubled quote inside is one.</summary>
    public static string extractString(string text)
    {
        if (text.Length == 0 || text[0] != '"') return text;
        if (text.Length == 1) throw new FormatException("A quote is not closed.");
        return text[1..^1].Replace("\"\"", "\"");
    }
}
