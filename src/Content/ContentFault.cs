namespace Vantor.Content;

/// <summary>A mistake in one of the text files that the content is made from. The build shows it with its place.</summary>
/// <param name="file">Beside the source code of this class, such as "Tables/weapons.txt".</param>
/// <param name="line">0 if it is not known.</param>
public sealed class ContentFault(string file, int line, string sentence) : Exception($"{file}, line {line}: {sentence}")
{
    const string Code = "VAN1";

    /// <summary>In the form in which compilers tell their errors, so that editors lead to the place.</summary>
    public string InBuild(string folder) =>
        $"{Path.GetFullPath(Path.Combine(folder, file))}{(line > 0 ? $"({line})" : "")}: error {Code}: {sentence}";

    /// <summary>Those that ended a piece of work, whatever they are wrapped in.</summary>
    public static IEnumerable<ContentFault> Among(Exception? e) => e switch
    {
        ContentFault fault => [fault],
        AggregateException several => several.InnerExceptions.SelectMany(Among),
        null => [],
        _ => Among(e.InnerException),
    };
}
