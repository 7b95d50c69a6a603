using System.Text.Json;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>The files that the content build made, as they lie beside the program.</summary>
public static class BuiltContent
{
    public const string ManifestName = "manifest.json";

    /// <param name="Digest">32 hexadecimal digits; they are the file's version.</param>
    public sealed record Entry(string Name, long Size, string Digest);

    /// <summary>"content" beside the program, or what a build in this source tree made.</summary>
    public static string Folder { get; } = Find();

    static string Find()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "content", ManifestName))) return Path.Combine(at.FullName, "content");
        throw new FileNotFoundException("The game's content is missing: build src/Content.Build, which makes it.");
    }

    public static IReadOnlyList<Entry> Manifest =>
        JsonSerializer.Deserialize<Entry[]>(File.ReadAllBytes(Path.Combine(Folder, ManifestName))) ?? [];

    /// <summary>Opens what every scene needs; the rest is downloaded in the course of the game.</summary>
    public static void OpenInstalled() => Open(Bundles.Installed);

    /// <summary>Opens everything at once, for scenes that run without an asset server.</summary>
    public static void OpenAll()
    {
        OpenInstalled();
        foreach (var bundle in Bundles.All) Open(bundle.Path);
    }

    /// <summary>Opened twice, it would lie in memory twice.</summary>
    static void Open(string file)
    {
        if (!Assets.HasInstalled(file)) Assets.Open(file, File.ReadAllBytes(Path.Combine(Folder, file)));
    }
}
