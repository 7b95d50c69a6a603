using System.Diagnostics;
using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>Whole games on one server.</summary>
public abstract class Meeting : IDisposable
{
    protected readonly string folder = Directory.CreateTempSubdirectory("vantor-meeting-").FullName;
    private protected readonly List<SeparateGame> clients = [];
    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly Servers servers;

    /// <summary>The server's clock stands still: all press play in the same second, however busy the machine is.</summary>
    private protected Meeting(Catalogue catalogue) => servers = Servers.Start(new ServerOptions(Settings.Load(folder), folder)
    {
        Alone = true, Catalogue = catalogue, Clock = new TurnedClock(DateTimeOffset.UtcNow.ToUnixTimeSeconds()), Log = _ => { },
    }).GetAwaiter().GetResult();

    public void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        servers.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    private protected SeparateGame Start()
    {
        var client = new SeparateGame();
        clients.Add(client);
        client.Do(WholeClient.Start, (folder, Path.Combine(folder, $"profile {clients.Count}"), servers.Addresses.Game));
        Until(() => client.Ask(WholeClient.Place) == "MainMenu");
        return client;
    }

    /// <summary>What a failure tells of a client.</summary>
    private protected virtual string State(SeparateGame client) => $"{client.Ask(WholeClient.Place)}: {client.Ask(WholeClient.People)}";

    private protected void Until(Func<bool> condition) => Patience.Until(condition, Frame, () => string.Join('\n', clients.Select(State)));

    /// <summary>The games live in the time of the clock, as long as the machine keeps up. If it is slow or busy, their time goes slower, too.</summary>
    void Frame()
    {
        const float longest = 0.05f;
        var passed = MathF.Min((float)watch.Elapsed.TotalSeconds, longest);
        watch.Restart();
        foreach (var client in clients) client.Do(WholeClient.Frame, passed);
    }
}
