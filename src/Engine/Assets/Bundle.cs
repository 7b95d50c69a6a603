using System.IO.Compression;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>
/// A zip file of pictures, sounds, texts and tables, never of code. Templates and scenes are part of the program; a bundle
/// only lists the names of those that arrive with it.
/// </summary>
public sealed class Bundle
{
    /// <summary>The file with the names of templates, scenes and materials, a list of texts.</summary>
    public const string ListName = "brings.json";

    const long LargestFile = 1 << 28;    // a small zip can unfold into more than any memory holds

    readonly Dictionary<string, List<Item>> items = [];

    sealed class Item(ZipArchiveEntry entry, Type kind)
    {
        public readonly ZipArchiveEntry Entry = entry;
        public readonly Type Kind = kind;
        public object? Asset;
    }

    Bundle(string name, byte[] zip)
    {
        Name = name;
        var archive = new ZipArchive(new MemoryStream(zip), ZipArchiveMode.Read);
        foreach (var entry in archive.Entries)
            if (entry.Name.Length > 0 && entry.Length <= LargestFile) List(entry);
        if (LoadFile<TextAsset>(ListName) is { } list) Brings = JsonSerializer.Deserialize<HashSet<string>>(list.Bytes) ?? [];
    }

    public string Name { get; }

    /// <summary>Downloaded for this run of the game rather than installed with the program.</summary>
    internal bool Passing { get; init; }

    /// <summary>The templates, scenes and materials of the program that may be used once this bundle is there.</summary>
    public IReadOnlySet<string> Brings { get; } = new HashSet<string>();

    /// <summary>None if the file is damaged.</summary>
    internal static Bundle? Read(string name, byte[] zip, bool passing)
    {
        try { return new Bundle(name, zip) { Passing = passing }; }
        catch (Exception e) when (e is InvalidDataException or JsonException)
        {
            Log.Error($"The bundle \"{name}\" is unreadable: {e.Message}");
            return null;
        }
    }

    public bool Contains(string name) => items.ContainsKey(name) || Brings.Contains(name);

    /// <summary>An asset by its full path, its path without the ending, or its mere name; always the same object.</summary>
    public T? Load<T>(string name) where T : class
    {
        if (Brings.Contains(name) && Assets.Registered<T>(name) is { } registered) return registered;
        return LoadFile<T>(name);
    }

    internal T? LoadFile<T>(string name) where T : class
    {
        if (!items.TryGetValue(name, out var named)) return null;
        if (named.Find(item => item.Kind.IsAssignableTo(typeof(T))) is not { } item) return null;
        item.Asset ??= Decode(item);
        if (item.Asset is null) named.Remove(item);     // said once, not in every frame
        return item.Asset as T;
    }

    void List(ZipArchiveEntry entry)
    {
        var path = entry.FullName;
        var kind = Path.GetExtension(path).ToLowerInvariant() switch
        {
            ".png" => typeof(Texture),
            ".wav" => typeof(SoundClip),
            _ => typeof(TextAsset),
        };
        var item = new Item(entry, kind);
        var withoutEnding = Path.ChangeExtension(path, null);
        foreach (var name in new HashSet<string> { path, withoutEnding, Path.GetFileName(withoutEnding) })
        {
            if (!items.TryGetValue(name, out var named)) items[name] = named = [];
            named.Add(item);
        }
    }

    object? Decode(Item item)
    {
        var path = item.Entry.FullName;
        try
        {
            var file = Read(item.Entry);
            object? asset = item.Kind == typeof(Texture) ? Texture.FromPng(file)
                : item.Kind == typeof(SoundClip) ? SoundClip.FromWav(path, file)
                : new TextAsset(file);
            if (asset is Texture texture) texture.Name = path;
            if (asset is not null) return asset;
        }
        catch (Exception e) when (e is InvalidDataException or EndOfStreamException) { }
        Log.Error($"\"{path}\" in the bundle \"{Name}\" is unreadable.");
        return null;
    }

    static byte[] Read(ZipArchiveEntry entry)
    {
        using var content = entry.Open();
        var bytes = new byte[entry.Length];
        content.ReadExactly(bytes);
        return bytes;
    }
}
