using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using LiteNetLib;

namespace Vantor.Rooms;

/// <summary>The link to a relay. It is kept alive on threads of its own, also while the game loads a map for seconds.</summary>
sealed class RemoteLink : Link, ILiteNetEventListener
{
    internal const int Linger = 500;             // ms for which the farewell is repeated until it is confirmed
    const double FirstQuestions = 100, LaterQuestions = 2000;
    const int FewAnswers = 5;
    const int Knocks = 10;                       // at least, until the relay counts as not there
    const int LongestBetweenKnocks = 500;        // ms

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly PacketWriter reliable = new(), question = new();
    readonly RemoteClock clock;
    readonly SetBackClock wallClock;
    readonly LiteNetManager manager;
    readonly byte[] greeting;
    readonly int port;
    readonly Task<IPAddress[]> address;
    LiteNetPeer? peer;
    LoosePacket? loose;
    double nextQuestion;
    int answers;
    bool ended;

    public RemoteLink(RoomClient client, RoomSettings settings, string version) : base(client)
    {
        clock = new RemoteClock(() => watch.Elapsed.TotalMilliseconds);
        greeting = Greeting.Write(settings.SignIn, version);
        port = settings.Port;
        wallClock = new SetBackClock(settings.WallClock);
        var betweenKnocks = Math.Min(settings.Timeout / Knocks, LongestBetweenKnocks);
        manager = new LiteNetManager(this)
        {
            AutoRecycle = true,
            IPv6Enabled = false,
            DisconnectTimeout = settings.Timeout,
            PingInterval = RelaySettings.BetweenPings(settings.Timeout),
            ReconnectDelay = betweenKnocks,
            MaxConnectAttempts = settings.Timeout / betweenKnocks,
        };
        address = Dns.GetHostAddressesAsync(settings.Host, AddressFamily.InterNetwork);
    }

    public override double Time => clock.Time;
    public override int Ping => peer?.RoundTripTime ?? 0;

    public override void Send(ReadOnlySpan<byte> frame) => Frames.Add(reliable, frame);

    public override void SendLoose(ReadOnlySpan<byte> frame) => loose?.Add(frame);

    public override void Flush()
    {
        if (loose is null || peer is not { ConnectionState: ConnectionState.Connected }) return;
        if (reliable.Length > 0) peer.Send(reliable.Written, DeliveryMethod.ReliableOrdered);
        reliable.Clear();
        loose.Flush();                           // an object's first state comes after its creation and its group
        manager.TriggerUpdate();
    }

    public override void Receive()
    {
        if (ended) return;
        if (wallClock.WentBack())
        {
            End(LossCause.Timeout);
            return;
        }
        if (peer is null) Knock();
        manager.PollEvents();
        AskTime();
    }

    void Knock()
    {
        if (!address.IsCompleted) return;
        // Windows asks the player about a port that others could reach: a game that plays with itself opens none.
        if (address is not { IsCompletedSuccessfully: true, Result: [var host, ..] }
            || !manager.Start(IPAddress.IsLoopback(host) ? IPAddress.Loopback : IPAddress.Any, IPAddress.IPv6None, 0))
        {
            End(LossCause.Unreachable);
            return;
        }
        peer = manager.Connect(new IPEndPoint(host, port), greeting);
    }

    void AskTime()
    {
        if (loose is null || watch.Elapsed.TotalMilliseconds < nextQuestion) return;
        nextQuestion = watch.Elapsed.TotalMilliseconds + (answers < FewAnswers ? FirstQuestions : LaterQuestions);
        question.Clear();
        loose.Add(question.Byte((int)Frame.Clock).Double(watch.Elapsed.TotalMilliseconds).Written);
        Flush();
    }

    public override void Close(byte farewell)
    {
        if (ended) return;
        ended = true;
        peer?.Disconnect([farewell]);
        Task.Delay(Linger).ContinueWith(_ => manager.Stop());
    }

    void End(LossCause cause, string? refusal = null)
    {
        if (ended) return;
        ended = true;
        Client.Arrive(() => Client.LinkEnded(this, cause, refusal));
        Task.Run(manager.Stop);
    }

    // ---- what the socket tells ----

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer connected) => loose = new LoosePacket(connected);

    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer lost, DisconnectInfo info)
    {
        var last = info.AdditionalData is { AvailableBytes: > 0 } data ? data.GetRemainingBytes() : [];
        if (info.Reason == DisconnectReason.ConnectionRejected) End(LossCause.EndedByServer, Encoding.UTF8.GetString(last));
        else if (last.Length == sizeof(int)) End((LossCause)BitConverter.ToInt32(last));
        else End(loose is null ? LossCause.Unreachable : LossCause.Timeout);
    }

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer from, NetPacketReader reader, DeliveryMethod method)
    {
        try { Split(reader.GetRemainingBytes()); }
        catch (BadPacketException e) { Client.Log($"Room: dropped a packet: {e.Message}"); }
    }

    void Split(byte[] bytes)
    {
        var packet = new PacketReader(bytes);
        while (packet.Left > 0)
        {
            var length = Frames.Next(ref packet).Length;
            var frame = new ArraySegment<byte>(bytes, packet.Position - length, length);
            if (length > 0 && frame[0] == (byte)Frame.Clock) HearTime(frame);
            else Client.Arrive(frame);
        }
    }

    /// <summary>Heard at once, also while the game holds everything else back.</summary>
    void HearTime(ArraySegment<byte> frame)
    {
        var content = new PacketReader(frame[1..]);
        clock.Answer(content.Double(), content.Long());
        PlayersOnline = content.Int();
        answers++;
    }

    /// <summary>The time that came with the welcome, until the first answer is there.</summary>
    public void GuessTime(long remote, int online)
    {
        clock.Set(remote);
        PlayersOnline = online;
    }

    void ILiteNetEventListener.OnNetworkError(IPEndPoint endPoint, SocketError error) { }
    void ILiteNetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType kind) { }
    void ILiteNetEventListener.OnNetworkLatencyUpdate(LiteNetPeer from, int latency) { }
    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request) => request.RejectForce();
}
