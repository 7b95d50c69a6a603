using System.Globalization;
using System.Text;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The languages that come with the program; others are fetched from the asset server.</summary>
public static class Texts
{
    public static readonly string[] Installed = [LocaleTypes.EN, LocaleTypes.RU];

    /// <summary>What its speakers call a language.</summary>
    public static string OwnName(string language)
    {
        var name = CultureInfo.GetCultureInfo(language.Replace('_', '-')).Parent.NativeName;
        return char.ToUpper(name[0], CultureInfo.InvariantCulture) + name[1..];
    }

    /// <summary>
    /// Lists whose elements are the names in a table. The tables speak English; every other language names all of it itself.
    /// </summary>
    internal static readonly (string List, string Table)[] NamedByTables =
    [
        ("weaponNames", "weapons"), ("weaponSkinNames", "weapon-parts"), ("gameItemsNames", "items"), ("specItemsName", "special-items"),
        ("skinName", "skins"), ("clothesName", "clothes"), ("bonusName", "bonuses"), ("mission_name", "missions"), ("task_name", "tasks"),
    ];

    /// <summary>Makes the texts known, and the English ones count: the first screen is there before anybody chose a language.</summary>
    public static void Register()
    {
        foreach (var name in Installed) Assets.Put($"Texts/{name}", new TextAsset(Read(name)));
        LocalizeUtils.load(Read(LocaleTypes.EN));
    }

    public static byte[] Read(string name)
    {
        using var file = typeof(Texts).Assembly.GetManifestResourceStream($"texts/{name}.txt")
            ?? throw new ArgumentException($"There are no texts of \"{name}\".", nameof(name));
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return name == LocaleTypes.EN ? [.. bytes, .. NamesOfTables()] : bytes;
    }

    static byte[] NamesOfTables()
    {
        var lines = new StringBuilder("\n");
        foreach (var (list, table) in NamedByTables)
            foreach (var row in Table.Read(table).Rows) lines.Append($"{list}[{row.First}];{row["name"]}\n");
        return Encoding.UTF8.GetBytes(lines.ToString());
    }
}
