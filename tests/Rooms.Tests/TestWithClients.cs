using System.Diagnostics;

namespace Vantor.Rooms.Tests;

/// <summary>The clients of a test. They share one loop of frames, which runs while the test waits for something.</summary>
public abstract class TestWithClients : IDisposable
{
    TestRelay? service;

    internal List<TestClient> Clients { get; } = [];

    /// <summary>The relay, which runs from its first use on.</summary>
    private protected TestRelay Service => service ??= new TestRelay(this, Setup);

    /// <summary>What the relay begins with.</summary>
    private protected RelaySettings Setup { get; set; } = new();

    public void Dispose()
    {
        foreach (var client in Clients) client.Dispose();
        service?.Dispose();
    }

    /// <summary>Runs frames of all clients until it is so.</summary>
    internal void Until(Func<bool> condition, string what = "")
    {
        Patience.Until(condition, Frame, () => $"{what}\n{string.Join('\n', Clients.Select(Describe))}");

        static string Describe(TestClient client) =>
            $"{client.Me}: {client.Client.State}; {string.Join(", ", client.Told)}\n{string.Join('\n', client.Log)}";
    }

    private protected void Frame()
    {
        foreach (var client in Clients) client.Client.Update();
    }

    private protected void For(int milliseconds)
    {
        for (var watch = Stopwatch.StartNew(); watch.ElapsedMilliseconds < milliseconds; Thread.Sleep(1)) Frame();
    }

    /// <summary>Runs until everything said so far has been heard by everybody, own words included.</summary>
    /// <param name="those">Who is meant if somebody's way is cut.</param>
    private protected void Settle(params TestClient[] those)
    {
        const int mark = 99;
        if (those.Length == 0) those = [.. Clients];
        foreach (var client in those.Where(client => client.Client.InRoom).ToArray())
        {
            var before = Array.ConvertAll(those, Marks);
            client.Client.Raise(mark, null, Receivers.All);
            Until(() => those.Index().All(other => !other.Item.Client.InRoom || Marks(other.Item) > before[other.Index]), "for silence");
        }

        static int Marks(TestClient client) => client.Events.Count(heard => heard.Code == mark);
    }
}
