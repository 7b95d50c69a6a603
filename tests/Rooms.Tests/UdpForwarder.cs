using System.Net;
using System.Net.Sockets;

namespace Vantor.Rooms.Tests;

/// <summary>Stands between one client and the relay and makes the way long, lossy or interrupted.</summary>
sealed class UdpForwarder : IDisposable
{
    readonly UdpClient front = new(new IPEndPoint(IPAddress.Loopback, 0)), back = new(new IPEndPoint(IPAddress.Loopback, 0));
    readonly IPEndPoint relay;
    IPEndPoint? client;

    public UdpForwarder(int relayPort)
    {
        relay = new IPEndPoint(IPAddress.Loopback, relayPort);
        _ = Forward(front, arrived =>
        {
            client = arrived.RemoteEndPoint;
            return (back, relay);
        });
        _ = Forward(back, _ => (front, client));
    }

    public int Port => ((IPEndPoint)front.Client.LocalEndPoint!).Port;
    public bool Cut { get; set; }

    /// <summary>One way, in ms.</summary>
    public int Latency { get; set; }
    public int Jitter { get; set; }
    public double Loss { get; set; }

    async Task Forward(UdpClient from, Func<UdpReceiveResult, (UdpClient Out, IPEndPoint? To)> route)
    {
        try
        {
            while (true)
            {
                var arrived = await from.ReceiveAsync();
                var (way, to) = route(arrived);
                if (Cut || to is null || Random.Shared.NextDouble() < Loss) continue;
                _ = Task.Delay(Latency + Random.Shared.Next(Jitter + 1)).ContinueWith(_ => way.Send(arrived.Buffer, to));
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException) { }
    }

    public void Dispose()
    {
        front.Dispose();
        back.Dispose();
    }
}
