namespace Vantor.Engine;

/// <summary>
/// What was downloaded before, by name and version. Names come from servers, so they never become paths: their digests do.
/// Each file begins with the digest of its content; one that was damaged on the disk counts as missing.
/// </summary>
public static class DownloadCache
{
    const int DigestLength = 16;

    static string? folder;

    /// <summary>In the profile's folder unless it was set. Without either nothing is kept.</summary>
    public static string Folder
    {
        get => folder ?? (Prefs.Folder.Length == 0 ? "" : Path.Combine(Prefs.Folder, "downloads"));
        set => folder = value;
    }

    public static bool Has(string name, Hash128 version) => Folder.Length > 0 && File.Exists(FileOf(name, version));

    /// <summary>Removes all versions of a name; false if that failed.</summary>
    public static bool Drop(string name) =>
        Try(() =>
        {
            foreach (var file in Versions(name)) File.Delete(file);
        });

    /// <summary>Removes everything; false if that failed.</summary>
    public static bool Clear() =>
        Try(() =>
        {
            if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        });

    internal static string FileOf(string name, Hash128 version) => Path.Combine(FolderOf(name), version.ToString());

    static string FolderOf(string name) => Path.Combine(Folder, Hash128.Of(name).ToString());

    static string[] Versions(string name) => Folder.Length > 0 && Directory.Exists(FolderOf(name)) ? Directory.GetFiles(FolderOf(name)) : [];

    static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Old downloads cannot be removed: {e.Message}");
            return false;
        }
    }

    // ---- beside the game's thread ----

    /// <summary>The content of such a file, or none if it is missing or damaged.</summary>
    internal static byte[]? Read(string file)
    {
        try
        {
            var bytes = File.ReadAllBytes(file);
            if (bytes.Length < DigestLength) return null;
            var content = bytes[DigestLength..];
            return Hash128.Of(content) == DigestIn(bytes) ? content : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Keeps a download for next time. A full disk costs only that.</summary>
    internal static void Write(string file, byte[] content)
    {
        var bytes = new byte[DigestLength + content.Length];
        System.Buffers.Binary.BinaryPrimitives.WriteUInt128BigEndian(bytes, Hash128.Of(content).Value);
        content.CopyTo(bytes, DigestLength);
        try { SafeFile.Write(file, bytes); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A download cannot be kept for the next start: {e.Message}");
        }
    }

    static Hash128 DigestIn(byte[] bytes) => new(System.Buffers.Binary.BinaryPrimitives.ReadUInt128BigEndian(bytes));
}
