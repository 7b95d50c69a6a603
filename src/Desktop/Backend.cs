using Vantor.Engine;
using Vantor.Game;
using Vantor.Server;

namespace Vantor.Desktop;

/// <summary>The servers that this run plays on: somebody else's, or its own, which start while the window opens.</summary>
sealed class Backend : IDisposable
{
    readonly Task<Servers>? own;

    Backend(Task<Servers>? own) => this.own = own;

    /// <summary>None, and a line that says why, if the settings or the address make no sense.</summary>
    /// <param name="server">An address takes the place of the one in the settings.</param>
    public static Backend? Begin(string profile, string server)
    {
        try
        {
            var settings = Settings.Current = Settings.Load(profile);
            var address = server != "" ? server : settings.Server;
            if (address == "") return new(Task.Run(() => Servers.Start(new ServerOptions(settings, profile))));
            ServerAddresses.Current = ServerAddresses.At(address);
            return new(null);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or FormatException)
        {
            Console.Error.WriteLine(e.Message);
            return null;
        }
    }

    /// <summary>Fills in the own servers' addresses. Without them the game still runs, and says so where it needs them.</summary>
    public void Await()
    {
        if (own is null) return;
        try { ServerAddresses.Current = own.GetAwaiter().GetResult().Addresses; }
        catch (Exception e) { Log.Error($"The game's own server did not start: {e.Message}"); }
    }

    public void Dispose()
    {
        if (own is { IsCompletedSuccessfully: true }) own.Result.DisposeAsync().AsTask().Wait();
    }
}
