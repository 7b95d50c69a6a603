using Vantor.Game;
using Vantor.Server;

namespace Vantor.Desktop;

/// <summary>The servers that this run plays on: somebody else's, or its own, which start while the window opens.</summary>
sealed class Backend : IDisposable
{
    readonly Task<Servers>? own;

    Backend(Task<Servers>? own) => this.own = own;

    /// <exception cref="CannotStartException">The settings or the address make no sense.</exception>
    public static Backend Begin(string profile, Arguments arguments)
    {
        try
        {
            var stored = Settings.Load(profile);
            var settings = Settings.Current = stored with
            {
                Server = arguments["server", stored.Server],
                PassPhrase = arguments["pass-phrase", stored.PassPhrase],
                CheckAddend = int.Parse(arguments["check-addend", $"{stored.CheckAddend}"]),
            };
            if (settings.Server == "") return new(Task.Run(() => Servers.Start(new ServerOptions(settings, profile))));
            ServerAddresses.Current = ServerAddresses.At(settings.Server);
            return new(null);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or FormatException)
        {
            throw new CannotStartException(e.Message);
        }
    }

    /// <summary>Fills in the own servers' addresses, or why there are none: the game tells the player where it needs them.</summary>
    public void Await()
    {
        if (own is null) return;
        try { ServerAddresses.Current = own.GetAwaiter().GetResult().Addresses; }
        catch (Exception e) { ServerAddresses.Current = new("", "", "", "") { Fault = e.Message }; }
    }

    public void Dispose()
    {
        if (own is { IsCompletedSuccessfully: true }) own.Result.DisposeAsync().AsTask().Wait();
    }
}
