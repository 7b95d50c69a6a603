using System.Security.Cryptography;
using System.Text.Json;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The account of the person at this machine. It is made at the first sign-in and kept in the profile's folder, apart from the
/// preferences: clearing those must not cost anybody his progress.
/// </summary>
/// <param name="Id">Names the player for good.</param>
/// <param name="Secret">Proves that it is he.</param>
public sealed record GamesService(string Id, string Secret)
{
    const string FileName = "account.json";

    /// <summary>What the machine calls him, unless that is the name of a role.</summary>
    public static string UserName => Environment.UserName switch
    {
        "root" or "admin" or "Administrator" or "user" or "" => Localize.T("ui_player"),
        var name => name,
    };

    /// <summary>None if the account can be neither read nor kept: somebody else's progress must not be begun in its place.</summary>
    public static GamesService? Authenticate()
    {
        if (Prefs.Folder.Length == 0) return Create();
        var file = Path.Combine(Prefs.Folder, FileName);
        try
        {
            if (File.Exists(file)) return Read(file);
            var created = Create();
            SafeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(created));
            return created;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"The account in '{file}' cannot be used: {e.Message}");
            return null;
        }
    }

    static GamesService Read(string file) =>
        JsonSerializer.Deserialize<GamesService>(File.ReadAllBytes(file)) is { Id.Length: > 0, Secret.Length: > 0 } known
            ? known
            : throw new JsonException("it names no player");

    static GamesService Create() => new(RandomHex(16), RandomHex(32));
    static string RandomHex(int digits) => RandomNumberGenerator.GetHexString(digits, lowercase: true);
}
