namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    readonly List<Player> players = [];
    string lastRoom = "";
    int lastActor, master;
    double roomStarted;

    /// <summary>
    /// Own properties that the relay has not heard of: written outside a room, or while the question for one was on its way.
    /// </summary>
    readonly PropertyTable lateProperties = [];

    public Room? Room { get; private set; }
    public bool InRoom => Room is not null;

    /// <summary>The own record, which exists before any room.</summary>
    public Player LocalPlayer { get; }

    /// <summary>Everybody with a seat, inactive ones included, in order of joining.</summary>
    public IReadOnlyList<Player> Players => players;

    public Player? PlayerByActor(int actor)
    {
        foreach (var player in players)
            if (player.ActorNumber == actor) return player;
        return null;
    }

    /// <summary>Decides what needs one decision.</summary>
    public Player? Master => PlayerByActor(master);
    public bool IsMaster => InRoom && master == LocalPlayer.ActorNumber;

    /// <summary>Seconds since the room began, the same on all clients.</summary>
    public double ServerTime => link is { } at && InRoom ? (at.Time - roomStarted) / 1000 : 0;

    /// <summary>The same clock in ms.</summary>
    public int ServerTimestamp => (int)(long)(ServerTime * 1000);

    // ---- coming ----

    /// <summary>
    /// Joins the room of that name or makes it; false when the client is not ready for a room. If another has made it and locked it, the same
    /// lock among these options opens it.
    /// </summary>
    public bool JoinOrCreate(string name, RoomOptions options) => CallRoom(() => Ask(Frame.JoinOrCreate, packet => packet
        .Text(name).Byte(options.MaxPlayers).Int(options.PlayerTimeToLive).Bool(options.Visible).Bool(options.Open).Bool(options.PublishUserIds)
        .Texts(options.LobbyKeys).Texts(options.MasterKeys).Text(options.LockKey).Texts(options.Reserved).Table(options.Properties)
        .Text(LocalPlayer.Name).Table(LocalPlayer.Properties)));

    /// <summary>Joins a room that exists. Offline every room does.</summary>
    /// <param name="word">Opens a room that is locked.</param>
    public bool Join(string name, string word = "") => OfflineMode
        ? JoinOrCreate(name, new RoomOptions())
        : CallRoom(() => Ask(Frame.Join, packet => packet.Text(name).Text(word).Text(LocalPlayer.Name).Table(LocalPlayer.Properties)));

    bool CallRoom(Func<bool> call)
    {
        if (State == LinkState.Lobby || (OfflineMode && !InRoom)) return call();
        if (State is LinkState.EnteringLobby or LinkState.Leaving)
        {
            waitingCall = () => call();
            return true;
        }
        Log($"Room: cannot join a room now ({State}).");
        return false;
    }

    bool Ask(Frame kind, Action<PacketWriter> write)
    {
        if (!Send("the question for a room", kind, write)) return false;
        lateProperties.Clear();
        if (!OfflineMode) State = LinkState.Joining;
        Flush();
        return true;
    }

    void Rejoin()
    {
        State = LinkState.Joining;
        Send("the way back", Frame.Rejoin, packet => packet.Text(lastRoom).Int(lastActor));
        Flush();
    }

    void HearJoined(ref PacketReader content)
    {
        rejoining = false;
        var name = content.Text();
        lastRoom = OfflineMode ? "" : name;      // no way back leads into an offline room
        lastActor = content.Int();
        master = content.Int();
        roomStarted = content.Long();
        var room = new Room(this) { Name = name, MaxPlayers = content.Byte(), PlayerTimeToLive = content.Int() };
        room.Hear(Frame.RoomVisible, ref content);
        room.Hear(Frame.RoomOpen, ref content);
        room.Hear(Frame.RoomReserved, ref content);
        room.Replace(content.Table());
        viewIds.Clear();
        viewIds.Read(ref content);
        players.Clear();
        for (var left = content.Count(11); left > 0; left--) ReadPlayer(ref content);
        Room = room;
        if (!OfflineMode) State = LinkState.InRoom;
        if (lateProperties.Count > 0) LocalPlayer.Write(lateProperties);
        Tell(Notice.Joined);
    }

    Player ReadPlayer(ref PacketReader content)
    {
        var actor = content.Int();
        var name = content.Text();
        var player = actor == lastActor ? LocalPlayer : new Player(name) { Client = this };
        player.ActorNumber = actor;
        player.Name = name;
        var userId = content.Text();
        if (userId.Length > 0) player.UserId = userId;
        player.IsInactive = !content.Bool();
        player.Replace(content.Table());
        players.Add(player);
        return player;
    }

    void HearJoinFailed(ref PacketReader content)
    {
        var failure = new Failure((FailureCode)content.Byte(), content.Text());
        var wasRejoining = rejoining;
        rejoining = false;
        if (!OfflineMode) State = wasRejoining ? LinkState.EnteringLobby : LinkState.Lobby;
        Tell(failure.Code == FailureCode.BadName ? Notice.CreateFailed : Notice.JoinFailed, failure);
        if (!wasRejoining || State != LinkState.EnteringLobby) return;
        TellLobby();
        Tell(Notice.RoomList);
    }

    // ---- going ----

    /// <summary>
    /// The client is out of the room at once and returns to the lobby by itself. An inactive player's seat and objects stay
    /// for the room's time-to-live.
    /// </summary>
    public void Leave(bool becomeInactive = false)
    {
        if (Outside("leaving")) return;
        if (OfflineMode)
        {
            OfflineMode = false;
            endToTell = Notice.Left;
            return;
        }
        Send("leaving", Frame.Leave, packet => packet.Bool(becomeInactive));
        Flush();
        leavesForGood = !becomeInactive;
        State = LinkState.Leaving;
        DropRoom();
        QueueRunning = true;                     // what it held back was the room's; the lobby must be heard
    }

    void DropRoom()
    {
        if (!InRoom) return;
        Room = null;
        ForgetObjects();
        lateProperties.Clear();
        players.Clear();
        LocalPlayer.ActorNumber = master = 0;
    }

    // ---- the others ----

    void HearPlayerJoined(ref PacketReader content)
    {
        var player = ReadPlayer(ref content);
        RepeatStreams();
        Tell(Notice.PlayerJoined, player);
    }

    void HearPlayerActive(ref PacketReader content)
    {
        if (PlayerByActor(content.Int()) is not { } player) return;
        player.IsInactive = !content.Bool();
        if (!player.IsInactive) RepeatStreams();
    }

    void HearPlayerLeft(ref PacketReader content)
    {
        if (PlayerByActor(content.Int()) is not { } player) return;
        RemoveObjectsOf(player);
        players.Remove(player);
        Tell(Notice.PlayerLeft, player);
    }

    void HearMaster(ref PacketReader content)
    {
        master = content.Int();
        Tell(Notice.MasterChanged, Master);
    }
}
