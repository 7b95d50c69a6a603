using System.Diagnostics;

namespace Vantor.Server.Tests;

/// <summary>Whole games on one server.</summary>
public abstract class Meeting : IDisposable
{
    protected readonly string folder = Directory.CreateTempSubdirectory("vantor-meeting-").FullName;
    private protected readonly List<SeparateGame> clients = [];
    readonly Stopwatch watch = Stopwatch.StartNew();

    /// <summary>The server's address. Its settings lie in the folder.</summary>
    protected abstract string Address { get; }

    protected abstract void EndServer();

    public void Dispose()
    {
        foreach (var client in clients) client.Dispose();
        EndServer();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    private protected SeparateGame Start()
    {
        var client = new SeparateGame();
        clients.Add(client);
        client.Do(WholeClient.Start, (folder, Path.Combine(folder, $"profile {clients.Count}"), Address));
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
