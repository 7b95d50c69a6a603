using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using LiteNetLib;

namespace Vantor.Rooms;

/// <summary>Carries what the clients of a room say to each other. It runs on one thread of its own until it is disposed.</summary>
public sealed class Relay : ILiteNetEventListener, IDisposable
{
    const int Turn = 10, IdleTurn = 30;          // ms between two looks at the socket
    const int MostFragments = 1000;              // parts of one message: about 1 MB
    const int MostLinks = 4;                     // for one user
    const double BetweenLinks = 0.1;             // s
    const int SilentPings = 2;                   // after which a link may be a dead one that nobody has noticed yet

    readonly RelaySettings settings;
    readonly RoomServer server;
    readonly LiteNetManager manager;
    readonly HashSet<RemoteSession> sessions = [];
    readonly Dictionary<string, Talk> talks = [];            // by user id
    readonly Allowances<IPAddress> begun = new();            // links, by where they come from
    readonly ConcurrentQueue<Action> asked = new();
    readonly SetBackClock wallClock;
    readonly Complaints complaints;
    readonly Thread thread;
    volatile bool stopping;

    // The transport would write a line to the terminal for every packet of garbage.
    static Relay() => NetDebug.Logger = new SilentLogger();

    Relay(RelaySettings settings)
    {
        this.settings = settings;
        server = new RoomServer { PublishUserIds = settings.PublishUserIds, LeastTimeToLive = settings.LeastTimeToLive };
        wallClock = new SetBackClock(() => settings.Clock.GetUtcNow().UtcDateTime);
        complaints = new Complaints(settings.Log, () => server.Now / 1000.0);
        manager = new LiteNetManager(this)
        {
            AutoRecycle = true,
            IPv6Enabled = false,
            DisconnectTimeout = settings.Timeout,
            PingInterval = RelaySettings.BetweenPings(settings.Timeout),
            MaxFragmentsCount = MostFragments,
            MaxPacketPerManualReceive = 0,
        };
        thread = new Thread(Run) { Name = "relay", IsBackground = true };
    }

    /// <summary>Throws when the port is taken.</summary>
    public static Relay Start(RelaySettings settings)
    {
        var relay = new Relay(settings);
        if (!relay.manager.StartInManualMode(settings.Address, IPAddress.IPv6None, settings.Port))
            throw new IOException($"The room relay cannot open port {settings.Port}.");
        relay.thread.Start();
        settings.Log($"Room relay on {settings.Address}:{relay.Port}");
        return relay;
    }

    public int Port => manager.LocalPort;

    /// <summary>Ends every link of a user and takes his seats away.</summary>
    public void Kick(string userId) => asked.Enqueue(() => server.Kick(userId));

    public void Dispose()
    {
        stopping = true;
        thread.Join();
    }

    void Run()
    {
        var began = settings.Clock.GetTimestamp();
        var before = 0L;
        while (!stopping)
        {
            var now = (long)settings.Clock.GetElapsedTime(began).TotalMilliseconds;
            Guard(() => server.Advance(now));
            Guard(manager.PollEvents);
            while (asked.TryDequeue(out var action)) Guard(action);
            if (wallClock.WentBack()) Guard(EndAll);
            foreach (var session in sessions) Flush(session);
            Guard(() => manager.ManualUpdate(now - before));
            before = now;
            Thread.Sleep(sessions.Count == 0 ? IdleTurn : Turn);
        }
        manager.DisconnectAll(BitConverter.GetBytes((int)LossCause.EndedByServer));
        manager.Stop();
    }

    /// <summary>Whatever goes wrong, the relay goes on for everybody else.</summary>
    void Guard(Action action)
    {
        try { action(); }
        catch (Exception e) { settings.Log($"Room relay: {e}"); }
    }

    void EndAll()
    {
        settings.Log("Room relay: the machine's clock was set back; all players have to connect anew.");
        foreach (var session in sessions) session.End(LossCause.Timeout);
    }

    void Flush(RemoteSession session)
    {
        try { session.Flush(); }
        catch (Exception e) { CutOff(session, e); }
    }

    // ---- who comes in ----

    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request)
    {
        if (Greeting.Read(request.Data.GetRemainingBytesSpan()) is not { } greeting)
        {
            request.RejectForce(Encoding.UTF8.GetBytes("This game and the room service do not fit together. One of them needs an update."));
            return;
        }
        Task.Run(() => settings.Check?.Invoke(greeting.SignIn) ?? Task.FromResult<string?>(null))
            .ContinueWith(check => asked.Enqueue(() => Answer(request, greeting.SignIn, greeting.Version, check)));
    }

    void Answer(LiteConnectionRequest request, SignIn signIn, string version, Task<string?> check)
    {
        if (check.Exception is { } failure) complaints.Add($"Room relay: {signIn}: {failure.GetBaseException()}");
        var refusal = check.IsCompletedSuccessfully ? check.Result : "The sign-in could not be checked.";
        if (refusal is null && !HasLinkLeft(signIn.Id)) refusal = "You are connected too often. End the game where you don't need it.";
        if (refusal is null && !begun.Allows(request.RemoteEndPoint.Address, server.Now / 1000.0, BetweenLinks, early: (settings.LinksAtOnce - 1) * BetweenLinks))
            refusal = "Too many games connect from your address. Try again in a moment.";
        if (refusal is not null)
        {
            complaints.Add($"Room relay: {signIn} refused: {refusal}");
            request.Reject(Encoding.UTF8.GetBytes(refusal));
            return;
        }
        var peer = request.Accept();
        if (peer is null) return;                // he has given up in the meantime
        var session = new RemoteSession(peer, signIn, version, TalkOf(signIn.Id));
        peer.Tag = session;
        sessions.Add(session);
        server.Enter(session);
    }

    /// <summary>The same for all links of a user. It outlives them until nothing of it counts any more.</summary>
    Talk TalkOf(string userId)
    {
        foreach (var (id, old) in talks)
            if (old.IsForgotten(server.Now) && !sessions.Any(session => session.UserId == id)) talks.Remove(id);
        if (!talks.TryGetValue(userId, out var talk)) talks[userId] = talk = new(settings.EntriesAtOnce);
        return talk;
    }

    /// <summary>Whether the player may open one more link. If he has too many, a silent one is ended first: he may be coming back from a lost link.</summary>
    bool HasLinkLeft(string userId)
    {
        var links = sessions.Where(session => session.UserId == userId && !session.Ended).ToArray();
        if (links.Length < MostLinks) return true;
        if (links.MaxBy(static link => link.Silence) is not { } quietest) return true;
        if (quietest.Silence < SilentPings * RelaySettings.BetweenPings(settings.Timeout)) return false;
        quietest.End(LossCause.Timeout);
        return true;
    }

    /// <summary>
    /// The transport tells of the end from within <see cref="RemoteSession.End"/>, while a room may be about to tell its players something. They
    /// hear of the loss afterwards.
    /// </summary>
    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo info)
    {
        if (peer.Tag is not RemoteSession session) return;
        var leaves = info.AdditionalData is { AvailableBytes: > 0 } data && data.GetByte() == Farewell.ForGood;
        asked.Enqueue(() =>
        {
            if (sessions.Remove(session)) server.Lose(session, leaves);
        });
    }

    // ---- what they say ----

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer peer, NetPacketReader reader, DeliveryMethod method)
    {
        if (peer.Tag is not RemoteSession { Ended: false } session) return;
        try
        {
            var packet = new PacketReader(reader.GetRemainingBytesSpan());
            while (packet.Left > 0 && !session.Ended)
            {
                var frame = Frames.Next(ref packet);
                session.Count(frame, server.Now);
                server.Receive(session, frame);
            }
        }
        catch (Exception e)
        {
            CutOff(session, e);
        }
    }

    void CutOff(RemoteSession session, Exception reason)
    {
        complaints.Add($"Room relay: user {session.UserId} is cut off: {(reason is BadPacketException ? reason.Message : reason)}");
        session.End(LossCause.EndedByServer);
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer) { }
    void ILiteNetEventListener.OnNetworkError(IPEndPoint endPoint, SocketError error) { }
    void ILiteNetEventListener.OnNetworkReceiveUnconnected(IPEndPoint from, NetPacketReader reader, UnconnectedMessageType kind) { }
    void ILiteNetEventListener.OnNetworkLatencyUpdate(LiteNetPeer peer, int latency) { }
}
