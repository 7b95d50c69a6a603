using System.Diagnostics;

namespace Vantor.Rooms;

/// <summary>
/// One player's way into the rooms, online and offline. Everything happens on the thread that calls <see cref="Update"/>,
/// once a frame.
/// </summary>
public sealed partial class RoomClient : IDisposable
{
    static readonly TimeSpan longestDelivery = TimeSpan.FromMilliseconds(25);

    readonly IRoomStage stage;
    readonly Func<double> clock;
    readonly PacketWriter frame = new();
    readonly Queue<(ArraySegment<byte> Frame, Action? Step)> inbox = new();
    double nextPacket, nextStreams;

    /// <param name="clock">Seconds since some moment; times the packets, the streams and the offline room.</param>
    public RoomClient(IRoomStage stage, Func<double>? clock = null)
    {
        var watch = Stopwatch.StartNew();
        this.stage = stage;
        this.clock = clock ?? (() => watch.Elapsed.TotalSeconds);
        LocalPlayer = new Player("") { Client = this };
    }

    public Action<string> Log { get; init; } = Console.WriteLine;

    /// <summary>What happens, with what goes along; see <see cref="Notice"/>.</summary>
    public event Action<Notice, object?>? Told;

    /// <summary>
    /// Switched off, nothing more is applied, from this very moment on and also inside a notice; it waits in its order, and
    /// delivery goes on in the frame after switching on. The link is kept alive.
    /// </summary>
    public bool QueueRunning { get; set; } = true;

    /// <summary>Packets a second; what is said in between goes together.</summary>
    public int SendRate { get; set; } = 10;
    public int StreamRate { get; set; } = 4;

    public void Update()
    {
        link?.Receive();
        TellEnd();
        Deliver();
        if (clock() >= nextStreams)
        {
            nextStreams = clock() + 1.0 / StreamRate;
            if (InRoom) WriteStreams();
        }
        if (clock() >= nextPacket) Flush();
    }

    /// <summary>Sends what is waiting, without waiting for the next packet's time.</summary>
    public void Flush()
    {
        nextPacket = clock() + 1.0 / SendRate;
        link?.Flush();
    }

    /// <summary>The program ends: nobody will come back to the seat.</summary>
    public void Dispose()
    {
        Told = null;
        EventRaised = null;
        leavesForGood = true;
        Disconnect();
    }

    // ---- what arrives ----

    internal void Arrive(ArraySegment<byte> frame) => inbox.Enqueue((frame, null));
    internal void Arrive(Action step) => inbox.Enqueue(([], step));

    /// <summary>
    /// Applies what was there when the frame began; answers to what that leads to come in the next one, and so does what takes too long:
    /// whoever says very much at once must not stop the others' picture.
    /// </summary>
    void Deliver()
    {
        var began = Stopwatch.GetTimestamp();
        for (var count = inbox.Count; count > 0 && QueueRunning && inbox.TryDequeue(out var next); count--)
        {
            try
            {
                if (next.Step is { } step) step();
                else Apply(next.Frame);
            }
            catch (Exception e)
            {
                Log($"Room: dropped what arrived: {(e is BadPacketException ? e.Message : e)}");
            }
            if (link is RemoteLink && Stopwatch.GetElapsedTime(began) > longestDelivery) return;
        }
    }

    void Apply(ArraySegment<byte> arrived)
    {
        var content = new PacketReader(arrived);
        var kind = (Frame)content.Byte();
        switch (kind)
        {
            case Frame.Lobby: EnterLobby(ref content); break;
            case Frame.RoomList: HearRoomList(ref content); break;
            case Frame.Friends: HearFriends(ref content); break;
            case Frame.Joined: HearJoined(ref content); break;
            case Frame.JoinFailed: HearJoinFailed(ref content); break;
            case Frame.Left: Tell(Notice.Left); break;
            default:
                // What others said before they heard that this client has left.
                if (Room is { } room) ApplyInRoom(room, kind, ref content, arrived);
                break;
        }
    }

    void ApplyInRoom(Room room, Frame kind, ref PacketReader content, ArraySegment<byte> arrived)
    {
        switch (kind)
        {
            case Frame.PlayerJoined: HearPlayerJoined(ref content); break;
            case Frame.PlayerActive: HearPlayerActive(ref content); break;
            case Frame.PlayerLeft: HearPlayerLeft(ref content); break;
            case Frame.Master: HearMaster(ref content); break;
            case Frame.ViewIds: viewIds.Read(ref content); break;
            case Frame.RoomProperties: HearRoomProperties(room, ref content); break;
            case Frame.PlayerProperties: HearPlayerProperties(ref content); break;
            case Frame.RoomVisible or Frame.RoomOpen or Frame.RoomReserved: room.Hear(kind, ref content); break;
            case Frame.Create: HearCreate(ref content); break;
            case Frame.Destroy: Remove(content.Short()); break;
            case Frame.SetGroup: stage.SetGroup(content.Short(), content.Byte()); break;
            case Frame.Message: HearMessage(ref content); break;
            case Frame.Event: HearEvent(ref content); break;
            case Frame.Stream: HearStream(ref content, arrived); break;
            default: throw new BadPacketException($"the relay does not say {kind}");
        }
    }

    /// <summary>Tells every listener, also those behind one that throws.</summary>
    void Tell(Notice notice, object? argument = null)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Told))
        {
            try { listener(notice, argument); }
            catch (Exception e) { Log($"Room: {notice}: {e}"); }
        }
    }

    // ---- what is sent ----

    PacketWriter Begin(Frame kind)
    {
        frame.Clear();
        return frame.Byte((int)kind);
    }

    /// <summary>Sends what the action writes; a value that cannot travel is logged, and nothing is sent.</summary>
    bool Send(string what, Frame kind, Action<PacketWriter> write)
    {
        if (!Write(what, kind, write)) return false;
        link?.Send(frame.Written);
        return true;
    }

    bool Write(string what, Frame kind, Action<PacketWriter> write)
    {
        try
        {
            write(Begin(kind));
            if (frame.Length <= PacketWriter.Longest) return true;
            Log($"Room: {what} is not sent: {frame.Length} bytes are too many.");
        }
        catch (UnfitValueException e)
        {
            Log($"Room: {what} is not sent: {e.Message}.");
        }
        return false;
    }

    bool Outside(string what)
    {
        if (InRoom) return false;
        Log($"Room: {what} does nothing outside a room.");
        return true;
    }
}
