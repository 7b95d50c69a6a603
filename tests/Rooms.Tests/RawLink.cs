using System.Net;
using LiteNetLib;

namespace Vantor.Rooms.Tests;

/// <summary>A way to a real relay on which a test says whatever it wants.</summary>
sealed class RawLink : IDisposable
{
    readonly NetManager manager;
    readonly NetPeer peer;

    public RawLink(int port, string id)
    {
        var events = new EventBasedNetListener();
        events.PeerDisconnectedEvent += (_, _) => Ended = true;
        manager = new NetManager(events) { IPv6Enabled = false, DisconnectTimeout = RelaySettings.UsualTimeout };
        manager.Start();
        peer = manager.Connect(new IPEndPoint(IPAddress.Loopback, port), Greeting.Write(new SignIn(id, "", "", ""), "1"));
    }

    public bool Ended { get; private set; }
    public bool Connected => peer.ConnectionState == ConnectionState.Connected;

    public void Poll() => manager.PollEvents();

    /// <summary>Says it all in one packet.</summary>
    public void Say(params byte[][] frames)
    {
        var packet = new PacketWriter();
        foreach (var frame in frames) Frames.Add(packet, frame);
        peer.Send(packet.Written, DeliveryMethod.ReliableOrdered);
    }

    public void Dispose() => manager.Stop();
}
