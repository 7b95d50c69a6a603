namespace Vantor.Server.Tests;

/// <summary>Whole games on one server.</summary>
public abstract class Meeting : IDisposable
{
    protected readonly string folder = Directory.CreateTempSubdirectory("vantor-meeting-").FullName;
    private protected readonly List<SeparateGame> clients = [];
    readonly Pace pace = new();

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

    void Frame()
    {
        var passed = pace.Advance();
        foreach (var client in clients) client.Do(WholeClient.Frame, passed);
    }
}
