namespace Vantor.Game;

/// <summary>Where the four servers of the game are found.</summary>
/// <param name="Game">The name of the endpoint follows it.</param>
/// <param name="Assets">A path or the name of a map follows it.</param>
/// <param name="Relay">Host and port.</param>
public sealed record ServerAddresses(string Game, string Assets, string Chat, string Relay)
{
    /// <summary>The servers that this run plays on; empty where there is none.</summary>
    public static ServerAddresses Current { get; set; } = new("", "", "", "");

    /// <summary>Why there is no server, in words for the player.</summary>
    public string Fault { get; init; } = "";

    /// <summary>None where there is no relay.</summary>
    public (string Host, int Port)? RelayPlace =>
        Relay.LastIndexOf(':') is > 0 and var colon && int.TryParse(Relay[(colon + 1)..], out var port) ? (Relay[..colon], port) : null;

    /// <summary>The day of the copy that the own server had to go back to, because its file was damaged; the player is told once.</summary>
    public string? RestoredFrom { get; init; }

    /// <summary>The addresses of a program that answers for all four servers at one port.</summary>
    /// <exception cref="FormatException">The text is no server's address.</exception>
    public static ServerAddresses At(string address)
    {
        var whole = address.Contains("://") ? address : $"http://{address}";
        if (!Uri.TryCreate(whole, UriKind.Absolute, out var place) || place.Scheme is not ("http" or "https"))
            throw new FormatException($"\"{address}\" is no server's address; one looks like 192.168.1.5:7300.");
        var root = place.GetLeftPart(UriPartial.Authority);
        return new($"{root}/", $"{root}/assets/", $"{root}/chat", $"{place.Host}:{place.Port}");
    }
}
