using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Vantor;

/// <summary>Stands between clients and the relay and makes their way long, lossy or interrupted.</summary>
sealed class UdpForwarder : IDisposable
{
    readonly Random chance = new(1);
    readonly UdpClient front = Open();
    readonly IPEndPoint relay;

    /// <summary>The relay sees each client under an address of its own.</summary>
    readonly ConcurrentDictionary<IPEndPoint, UdpClient> backs = [];

    readonly ConcurrentDictionary<IPEndPoint, int> carried = [];

    public UdpForwarder(int relayPort)
    {
        relay = new IPEndPoint(IPAddress.Loopback, relayPort);
        _ = Forward(front, client => (BackOf(client), relay));
    }

    public int Port => ((IPEndPoint)front.Client.LocalEndPoint!).Port;
    public bool Cut { get; set; }

    /// <summary>How many packets of each client have reached the relay's port.</summary>
    public IReadOnlyDictionary<IPEndPoint, int> Carried => carried.ToDictionary();

    /// <summary>One way, in ms.</summary>
    public int Latency { get; set; }
    public int Jitter { get; set; }
    public double Loss { get; set; }

    static UdpClient Open() => new(new IPEndPoint(IPAddress.Loopback, 0));

    UdpClient BackOf(IPEndPoint client)
    {
        if (backs.TryGetValue(client, out var known)) return known;
        var back = backs[client] = Open();
        _ = Forward(back, _ => (front, client));
        return back;
    }

    (bool IsLost, int Jitter) Draw()
    {
        lock (chance) return (chance.NextDouble() < Loss, chance.Next(Jitter + 1));
    }

    async Task Forward(UdpClient from, Func<IPEndPoint, (UdpClient Way, IPEndPoint To)> route)
    {
        try
        {
            while (true)
            {
                var arrived = await from.ReceiveAsync();
                var (isLost, jitter) = Draw();
                if (Cut || isLost) continue;
                var (way, to) = route(arrived.RemoteEndPoint);
                _ = Task.Delay(Latency + jitter).ContinueWith(_ =>
                {
                    way.Send(arrived.Buffer, to);
                    if (from == front) carried.AddOrUpdate(arrived.RemoteEndPoint, 1, static (_, count) => count + 1);
                });
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }

    public void Dispose()
    {
        front.Dispose();
        foreach (var back in backs.Values) back.Dispose();
    }
}
