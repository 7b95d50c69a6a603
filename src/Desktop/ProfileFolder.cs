using Vantor.Engine;
using Vantor.Server;

namespace Vantor.Desktop;

/// <summary>
/// Where one player's game keeps all it knows. Two games at once would sign each other out and write over each other's files.
/// </summary>
sealed class ProfileFolder : IDisposable
{
    readonly FileStream inUse;

    public string Path { get; }

    ProfileFolder(string path, FileStream inUse) => (Path, this.inUse) = (path, inUse);

    /// <exception cref="CannotStartException">Another game uses it, or nothing can be written there.</exception>
    public static ProfileFolder Take(string name)
    {
        var path = DataFolder.Of(name);
        var file = System.IO.Path.Combine(path, "in-use");
        try
        {
            SafeFile.MakeFolder(path);
            return new(path, new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
        }
        catch (IOException e) when (IsHeld(e))
        {
            throw new CannotStartException($"The game already runs with the profile \"{name}\". Another one can run beside it with --profile NAME.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new CannotStartException(e.Message);
        }
    }

    /// <summary>Another program has the file. The framework passes on the system's number for it: on Linux, macOS and Windows.</summary>
    static bool IsHeld(IOException e) => (e.HResult & 0xFFFF) is 11 or 35 or 32;

    public void Dispose() => inUse.Dispose();
}
