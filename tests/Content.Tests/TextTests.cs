using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using Vantor.Game;

namespace Vantor.Content.Tests;

public partial class TextTests
{
    static readonly Dictionary<string, string> english = Lines(LocaleTypes.EN), russian = Lines(LocaleTypes.RU);

    static Dictionary<string, string> Lines(string language) =>
        Encoding.UTF8.GetString(Texts.Read(language)).Split('\n').Skip(1).Select(line => line.Split(';', 2)).Where(parts => parts.Length == 2).ToDictionary(parts => parts[0], parts => parts[1]);

    [Fact]
    public void Both_languages_say_everything_with_the_same_arguments()
    {
        Assert.Equal(english.Keys.Order(), russian.Keys.Order());
        Assert.All(english, text => Assert.Equal(Arguments(text.Value), Arguments(russian[text.Key])));
        Assert.DoesNotContain(english.Concat(russian), text => text.Value.Length == 0);
    }

    static IEnumerable<string> Arguments(string text) => Placeholder().Matches(text).Select(match => match.Value).Distinct().Order();

    [GeneratedRegex(@"\{\d[^}]*\}")]
    private static partial Regex Placeholder();

    [Fact]
    public void Every_text_of_the_game_is_there_in_each_language()
    {
        var known = english.Keys.Select(key => key.Split('[')[0]).ToHashSet();
        var declared = typeof(Localize).GetFields(BindingFlags.Public | BindingFlags.Static).Where(field => field.FieldType == typeof(string) || field.FieldType == typeof(string[]));
        Assert.Empty(declared.Select(field => field.Name).Except(known));
        Assert.Empty(KeysInCode().Except(english.Keys));
    }

    static IEnumerable<string> KeysInCode([CallerFilePath] string here = "")
    {
        var sources = Path.Combine(Path.GetDirectoryName(here) ?? "", "../../src");
        return Directory.EnumerateFiles(sources, "*.cs", SearchOption.AllDirectories).SelectMany(file => Key().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value).Distinct();
    }

    [GeneratedRegex("""(?:Localize\.(?:T|Format)\(|(?="ui_))"(\w+[^_\W])"[,) ;}\]]""")]
    private static partial Regex Key();

    [Fact]
    public void What_has_a_number_has_a_text_of_that_number()
    {
        foreach (var (list, table) in (ReadOnlySpan<(string, string)>)[("gameItemsDesc", "items"), ("specItemsDesc", "special-items")]) Covers(list, Enumerable.Range(0, Table.Read(table).Rows.Count));
        Covers("RankName", Enumerable.Range(0, Table.Read("ranks").Rows.Count + 1));
        Covers("buildinMapName", Enumerable.Range(0, BuiltInMaps.All().Length));
        Covers("graphStrs", Enumerable.Range(ZoltQuality.LOW, ZoltQuality.HI + 1));
        Covers("gameTypeStr", Enum.GetValues<GameType>().Cast<int>().Skip(1));
        Covers("MissionType", Enum.GetValues<MissionType>().Cast<int>());
        Covers("ui_rarelabel", Enum.GetValues<RareType>().Cast<int>());
        foreach (var list in (ReadOnlySpan<string>)["ui_persarmorlocal", "ui_persperklocal"]) Covers(list, Enum.GetValues<CharDescObj.CharPerk>().Cast<int>());
        Assert.All(Enum.GetValues<InventoryScript.WeaponGroup>(), group => Assert.Contains($"ui_wp{(int)group}", english.Keys));
    }

    static void Covers(string list, IEnumerable<int> numbers) => Assert.All(numbers, number => Assert.Contains($"{list}[{number}]", english.Keys));
}
