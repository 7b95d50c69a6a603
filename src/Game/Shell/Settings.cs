using System.Security.Cryptography;
using System.Text.Json;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// What a player's machine is set up with, in "settings.json" of his profile's folder. The two secrets are made at the first
/// start; whoever plays on somebody else's server takes over that server's.
/// </summary>
public sealed record Settings
{
    const string FileName = "settings.json";

    static readonly JsonSerializerOptions format = new()
    {
        WriteIndented = true,
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        RespectNullableAnnotations = true,
    };

    /// <summary>The settings of this run; the client reads its secrets here.</summary>
    public static Settings Current { get; set; } = new();

    /// <summary>Signs everything between the game and its server.</summary>
    public string PassPhrase { get; init; } = "";

    /// <summary>Goes into the check value of a battle's report.</summary>
    public int CheckAddend { get; init; }

    /// <summary>The address of the server to play on, such as "http://192.168.1.5:7300". Empty: this machine runs its own.</summary>
    public string Server { get; init; } = "";

    /// <summary>Where the own server listens: others reach it only if this is an address of the network.</summary>
    public string Listen { get; init; } = "127.0.0.1";

    /// <summary>0 takes any free one.</summary>
    public int Port { get; init; }

    /// <summary>The game's pages on the web.</summary>
    public WebPages Pages { get; init; } = new();

    /// <summary>What the game needs where it runs within the page of a social network.</summary>
    public NetworkSettings Networks { get; init; } = new();

    /// <summary>Reads the settings of a profile. What a first start has to make up is written there.</summary>
    public static Settings Load(string folder)
    {
        var file = Path.Combine(folder, FileName);
        var stored = File.Exists(file) ? Read(file) : new Settings();
        if (stored.PassPhrase != "" && stored.CheckAddend != 0) return stored;
        var whole = stored with
        {
            PassPhrase = stored.PassPhrase != "" ? stored.PassPhrase : RandomNumberGenerator.GetHexString(62, lowercase: true),
            CheckAddend = stored.CheckAddend != 0 ? stored.CheckAddend : RandomNumberGenerator.GetInt32(1, 1 << 20),
        };
        SafeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(whole, format));
        return whole;
    }

    /// <exception cref="InvalidDataException">Somebody's hand left a mistake there: he is told where, and nothing is overwritten.</exception>
    static Settings Read(string file)
    {
        // As text: some editors put a mark before it that JSON does not know.
        try { return JsonSerializer.Deserialize<Settings>(File.ReadAllText(file), format) ?? new Settings(); }
        catch (JsonException e) { throw new InvalidDataException($"The settings in '{file}' cannot be read: {e.Message}"); }
    }
}
