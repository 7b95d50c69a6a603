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
    /// <summary>Both hold the same, for nobody gets at his progress without it. Each is mended from the other.</summary>
    static readonly string[] fileNames = ["account.json", "account-copy.json"];

    /// <summary>What the machine calls him, unless that is the name of a role.</summary>
    public static string UserName => Environment.UserName switch
    {
        "root" or "admin" or "Administrator" or "user" or "" => Localize.T("ui_player"),
        var name => name,
    };

    /// <summary>
    /// Reads the account, or makes one; none if that can be neither read nor kept: a new account must not take its place.
    /// </summary>
    public static GamesService? Authenticate()
    {
        if (Prefs.Folder.Length == 0) return Create();
        string[] files = [.. fileNames.Select(static name => Path.Combine(Prefs.Folder, name))];
        GamesService?[] found = [.. files.Select(Read)];
        var known = Array.Find(found, static one => one is not null);
        if (known is null && files.Any(File.Exists)) return null;
        var account = known ?? Create();
        try
        {
            foreach (var (file, kept) in files.Zip(found))
                if (kept != account) SafeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(account));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The account cannot be kept: {e.Message}");
            return known;
        }
        return account;
    }

    /// <summary>Reads an account's file; none if there is no such file, or a damaged one.</summary>
    static GamesService? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            if (JsonSerializer.Deserialize<GamesService>(File.ReadAllBytes(file)) is { Id.Length: > 0, Secret.Length: > 0 } known) return known;
            Log.Error($"The account in '{file}' names no player.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"The account in '{file}' cannot be read: {e.Message}");
        }
        return null;
    }

    static GamesService Create() => new(RandomHex(16), RandomHex(32));
    static string RandomHex(int digits) => RandomNumberGenerator.GetHexString(digits, lowercase: true);
}
