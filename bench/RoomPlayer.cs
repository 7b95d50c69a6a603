using System.Diagnostics;
using System.Net;
using System.Numerics;
using LiteNetLib;
using Vantor.Rooms;

namespace Vantor.Bench;

/// <summary>A player reduced to what the relay sees of him; hundreds of them share one thread.</summary>
sealed class RoomPlayer : ILiteNetEventListener
{
    public const int Messages = 10, Streams = 4;             // a second

    readonly LiteNetManager manager;
    readonly PacketWriter frame = new(), packet = new();
    readonly string room;
    readonly int place;
    LiteNetPeer? peer;
    int view;
    ushort number;
    double nextMessage, nextStream, before = Watch.Elapsed.TotalSeconds;

    public RoomPlayer(int port, string room, int place)
    {
        this.room = room;
        this.place = place;
        manager = new LiteNetManager(this) { AutoRecycle = true, IPv6Enabled = false };
        manager.StartInManualMode(0);
        manager.Connect(new IPEndPoint(IPAddress.Loopback, port), Greeting.Write(new SignIn($"{room} {place}", "", "", ""), "1"));
    }

    public static Stopwatch Watch { get; } = Stopwatch.StartNew();

    /// <summary>Ways of messages in ms, sender to receiver.</summary>
    public List<int> Ways { get; } = [];
    public long Heard { get; set; }
    public bool Playing => view != 0;

    public void Update()
    {
        var now = Watch.Elapsed.TotalSeconds;
        manager.PollEvents();
        if (Playing && now >= nextMessage) SayMessage(now);
        if (Playing && now >= nextStream) SayState(now);
        manager.ManualUpdate((float)(now - before) * 1000);
        before = now;
    }

    PacketWriter Begin(Frame kind)
    {
        frame.Clear();
        return frame.Byte((int)kind);
    }

    void Send(DeliveryMethod method)
    {
        packet.Clear();
        Frames.Add(packet, frame.Written);
        peer?.Send(packet.Written, method);
    }

    /// <summary>A hit, as the game sends it.</summary>
    void SayMessage(double now)
    {
        nextMessage += 1.0 / Messages;
        Begin(Frame.Message)
            .Byte((int)Receivers.Others).Short(view).Int((int)(now * 1000)).Text("_ApplyDamage0")
            .Values([(short)1001, (short)4, (short)25, new Vector3i(Vector3.One), new Vector3i(Vector3.One)]);
        Send(DeliveryMethod.ReliableOrdered);
    }

    /// <summary>An avatar's record.</summary>
    void SayState(double now)
    {
        nextStream += 1.0 / Streams;
        Begin(Frame.Stream)
            .Short(view).Short(++number).Int((int)(now * 1000)).Short(68).Byte(0)
            .Value(Vector3.One).Value(Quaternion.Identity).Value(Vector3.One)
            .Value((byte)90).Value(100).Value(5L);
        Send(DeliveryMethod.Unreliable);
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer connected)
    {
        peer = connected;
        var roomProperties = new PropertyTable { ["m"] = 3L, ["r"] = 1000 };
        var ownProperties = new PropertyTable
        {
            ["nickname"] = "player " + place, ["l"] = (short)4, ["r0"] = (short)900, ["fi"] = new byte[40],
        };
        Begin(Frame.JoinOrCreate)
            .Text(room).Byte(10).Int(0).Bool(true).Bool(true).Bool(false).Texts([]).Texts([]).Text("").Texts([]).Table(roomProperties)
            .Text("player").Table(ownProperties);
        Send(DeliveryMethod.ReliableOrdered);
    }

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer from, NetPacketReader reader, DeliveryMethod method)
    {
        var arrived = new PacketReader(reader.GetRemainingBytesSpan());
        while (arrived.Left > 0)
        {
            var content = new PacketReader(Frames.Next(ref arrived));
            var kind = (Frame)content.Byte();
            if (kind == Frame.Joined) MakeAvatar();
            if (kind is not (Frame.Message or Frame.Stream)) continue;
            Heard++;
            if (kind != Frame.Message || Heard % 50 != 0) continue;
            content.Int();
            content.Short();
            Ways.Add((int)Watch.ElapsedMilliseconds - content.Int());
        }
    }

    /// <summary>Players come one after the other, so each knows which numbers he got.</summary>
    void MakeAvatar()
    {
        view = ViewIds.First + place * ViewIds.FullStock;
        Begin(Frame.Create)
            .Short(view).Bool(false).Byte(0).Text("PlayerModel")
            .Vector(Vector3.One).Quaternion(Quaternion.Identity).Bool(false);
        Send(DeliveryMethod.ReliableOrdered);
        nextMessage = nextStream = Watch.Elapsed.TotalSeconds + Random.Shared.NextDouble();
    }

    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer lost, DisconnectInfo info) => view = 0;
    void ILiteNetEventListener.OnNetworkError(IPEndPoint endPoint, System.Net.Sockets.SocketError error) { }
    void ILiteNetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType kind) { }
    void ILiteNetEventListener.OnNetworkLatencyUpdate(LiteNetPeer from, int latency) { }
    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request) { }
}
