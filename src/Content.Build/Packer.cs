using System.IO.Compression;
using System.Text.Json;
using Vantor.Engine;

namespace Vantor.Content.Build;

/// <summary>Writes the files that players download, and the list of them. The same content gives the same bytes.</summary>
sealed class Packer(string folder)
{
    static readonly DateTimeOffset sameForAll = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
    static readonly JsonSerializerOptions indented = new() { WriteIndented = true };

    readonly List<BuiltContent.Entry> manifest = [];

    public void AddBundle(string path, IEnumerable<(string Path, byte[] Bytes)> files, params string[] brings)
    {
        var zip = new MemoryStream();
        using (var archive = new ZipArchive(zip, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, bytes) in files.OrderBy(file => file.Path, StringComparer.Ordinal)) Add(archive, name, bytes);
            if (brings.Length > 0) Add(archive, Bundle.ListName, JsonSerializer.SerializeToUtf8Bytes(brings));
        }
        AddFile(path, zip.ToArray());
    }

    static void Add(ZipArchive archive, string name, byte[] bytes)
    {
        // Pictures are packed already.
        var entry = archive.CreateEntry(name, name.EndsWith(".png") ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
        entry.LastWriteTime = sameForAll;
        using var content = entry.Open();
        content.Write(bytes);
    }

    public void AddFile(string path, byte[] bytes)
    {
        File.WriteAllBytes(Path.Combine(folder, path), bytes);
        manifest.Add(new BuiltContent.Entry(path, bytes.Length, Hash128.Of(bytes).ToString()));
    }

    /// <summary>Written last: a build that was interrupted begins anew.</summary>
    public void Finish() =>
        File.WriteAllBytes(Path.Combine(folder, BuiltContent.ManifestName), JsonSerializer.SerializeToUtf8Bytes(manifest, indented));
}
