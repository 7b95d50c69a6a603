using System.Text;

namespace Vantor.Samples;

/// <summary>
/// A request to the game server with its reply, as both really are: the server's tests check that it still answers so, the
/// client's tests that the game asks so and understands the reply. All are player 1's, at one moment, in this order.
/// </summary>
sealed record Exchange(string Name, IReadOnlyDictionary<string, string> Fields, string Reply)
{
    public const string PassPhrase = "a phrase for tests";
    public const int CheckAddend = 77;
    public const int PlayerId = 1;
    public const long Time = 1772366400;

    const string File = "exchanges";

    public static IReadOnlyList<Exchange> All { get; } = Read();

    public static Exchange Of(string name) => All.First(exchange => exchange.Name == name);

    /// <summary>A login reply begins with its length, which no text file can hold.</summary>
    public byte[] LoginReply => [.. BitConverter.GetBytes(Encoding.UTF8.GetByteCount(Reply) - 32), .. Encoding.UTF8.GetBytes(Reply)];

    /// <summary>Two lines for each, a name with its fields and the reply, and an empty one between them.</summary>
    public static string Write(IEnumerable<Exchange> exchanges) => string.Join('\n', exchanges.Select(exchange =>
        $"{exchange.Name}{string.Concat(exchange.Fields.Select(field => $" {field.Key}={Uri.EscapeDataString(field.Value)}"))}\n{exchange.Reply}\n"));

    static List<Exchange> Read()
    {
        using var file = typeof(Exchange).Assembly.GetManifestResourceStream(File) ?? throw new InvalidOperationException("The samples are missing.");
        var lines = new StreamReader(file).ReadToEnd().Split('\n');
        var found = new List<Exchange>();
        for (var i = 0; i + 1 < lines.Length; i += 3)
        {
            var words = lines[i].Split(' ');
            found.Add(new(words[0], words.Skip(1).Select(word => word.Split('=')).ToDictionary(field => field[0], field => Uri.UnescapeDataString(field[1])), lines[i + 1]));
        }
        return found;
    }
}
