namespace Vantor.Rooms;

/// <summary>
/// All that the relay knows, without a socket: who is connected, the lobbies and the rooms. An offline client has one for
/// itself alone. It is used from one thread.
/// </summary>
sealed class RoomServer
{
    const int LongestTimeToLive = 3_600_000;     // ms; a room with a lost player in it stays that long
    const int LongestName = 200;
    const int MostAbandoned = 1000;              // rooms that wait for lost players alone; each may hold some 300 kB

    readonly PacketWriter answer = new();
    readonly Dictionary<string, Lobby> lobbies = [];
    readonly Dictionary<string, List<Session>> online = [];

    /// <summary>The last seat that each lost user can come back to. It is his only one, or he could fill the lobby with rooms.</summary>
    readonly Dictionary<string, (RoomHost Room, Seat Seat)> waiting = [];

    /// <inheritdoc cref="RelaySettings.PublishUserIds"/>
    public bool PublishUserIds { get; init; }

    /// <inheritdoc cref="RelaySettings.LeastTimeToLive"/>
    public int LeastTimeToLive { get; init; }

    /// <summary>Milliseconds since the start; the clocks of all rooms come from it.</summary>
    public long Now { get; private set; }

    /// <summary>Everybody connected, in rooms or not.</summary>
    public int Players { get; private set; }

    public void Advance(long now)
    {
        Now = now;
        foreach (var (version, lobby) in lobbies)
        {
            lobby.Advance(now);
            if (lobby.Count == 0 && lobby.Visitors.Count == 0) lobbies.Remove(version);
        }
        foreach (var (userId, (room, seat)) in waiting)
            if (!room.Waits(seat)) waiting.Remove(userId);
    }

    IReadOnlyList<Session> SessionsOf(string userId) => online.GetValueOrDefault(userId) ?? [];

    /// <summary>
    /// Ends every link of a user, and his seats with them, also those that wait for him: he must not come back to them at once.
    /// </summary>
    public void Kick(string userId)
    {
        foreach (var lobby in lobbies.Values) lobby.Kick(userId, Now);
        foreach (var session in SessionsOf(userId).ToArray()) session.End(LossCause.EndedByServer);
    }

    Lobby LobbyOf(Session session) =>
        lobbies.TryGetValue(session.Version, out var lobby) ? lobby : lobbies[session.Version] = new Lobby();

    // ---- coming and going ----

    public void Enter(Session session)
    {
        Players++;
        if (!online.TryGetValue(session.UserId, out var sessions)) online[session.UserId] = sessions = [];
        sessions.Add(session);
        EnterLobby(session);
    }

    void EnterLobby(Session session)
    {
        answer.Clear();
        session.Send(answer.Byte((int)Frame.Lobby).Long(Now).Int(Players).Written);
        var lobby = LobbyOf(session);
        lobby.Visitors.Add(session);
        lobby.TellWhole(session);
    }

    public void Lose(Session session, bool forGood)
    {
        Players--;
        if (online.TryGetValue(session.UserId, out var sessions))
        {
            sessions.Remove(session);
            if (sessions.Count == 0) online.Remove(session.UserId);
        }
        LobbyOf(session).Visitors.Remove(session);
        if (session is { Room: { } room, Seat: { } seat }) Lose(room, seat, forGood);
    }

    void Lose(RoomHost room, Seat seat, bool forGood)
    {
        room.Lose(seat, forGood, Now);
        if (forGood) return;
        if (waiting.TryGetValue(seat.UserId, out var earlier) && earlier.Seat != seat) earlier.Room.GiveUp(earlier.Seat);
        waiting[seat.UserId] = (room, seat);
        if (waiting.Count > MostAbandoned) GiveUpAbandoned();
    }

    /// <summary>Ends rooms that only wait for lost players, where there are too many; those that were left last stay.</summary>
    void GiveUpAbandoned()
    {
        var abandoned = waiting.Values.Select(static lost => lost.Room).Distinct().Where(static room => room.AbandonedSince is not null);
        foreach (var room in abandoned.OrderByDescending(static room => room.AbandonedSince).Skip(MostAbandoned).ToArray()) room.GiveUp();
    }

    // ---- what clients say ----

    public void Receive(Session session, ReadOnlySpan<byte> frame)
    {
        if (frame.Length > PacketWriter.Longest) throw new BadPacketException($"{frame.Length} bytes at once");
        var content = new PacketReader(frame);
        var kind = (Frame)content.Byte();
        switch (kind)
        {
            case Frame.Clock: TellTime(session, content.Double()); break;
            case Frame.FindFriends: FindFriends(session, content.Texts()); break;
            case Frame.Leave: Leave(session, inactive: content.Bool()); break;
            default:
                if (session is { Room: { } room, Seat: { } seat }) room.Receive(seat, kind, ref content);
                else ReceiveInLobby(session, kind, ref content);
                break;
        }
    }

    void ReceiveInLobby(Session session, Frame kind, ref PacketReader content)
    {
        switch (kind)
        {
            case Frame.JoinOrCreate: JoinOrCreate(session, ref content); break;
            case Frame.Join: Join(session, ref content); break;
            case Frame.Rejoin: Rejoin(session, ref content); break;
            case Frame.Subscribe or (>= Frame.RoomProperties and <= Frame.Stream): break;   // said before it heard that it is out of the room
            default: throw new BadPacketException($"a client does not say {kind}");
        }
    }

    void TellTime(Session session, double asked)
    {
        answer.Clear();
        session.SendLoose(answer.Byte((int)Frame.Clock).Double(asked).Long(Now).Int(Players).Written);
    }

    void JoinOrCreate(Session session, ref PacketReader request)
    {
        var name = request.Text();
        var options = new RoomOptions
        {
            MaxPlayers = request.Byte(),
            PlayerTimeToLive = Math.Clamp(request.Int(), LeastTimeToLive, LongestTimeToLive),
            Visible = request.Bool(),
            Open = request.Bool(),
            PublishUserIds = request.Bool() || PublishUserIds,
            LobbyKeys = request.Texts(),
            MasterKeys = request.Texts(),
            LockKey = request.Text(),
            Reserved = request.Texts(),
        };
        if (name.Length is 0 or > LongestName)
        {
            Refuse(session, new Failure(FailureCode.BadName, "A room needs a name, and not too long a one."));
            return;
        }
        var lobby = LobbyOf(session);
        if (lobby.Find(name) is { } room)
        {
            // A player who joins has no say in what the room is like, but what he would have locked it with opens it.
            var word = RoomLock.WordIn(request.Table().GetValueOrDefault(options.LockKey));
            Join(session, room, word, ref request);
            return;
        }
        if (!MayEnter(session)) return;
        room = lobby.Add(name, options, Now);
        room.Prepare(ref request, session.UserId);
        Seat(session, room, ref request);
    }

    void Join(Session session, ref PacketReader request)
    {
        var (name, word) = (request.Text(), request.Text());
        if (LobbyOf(session).Find(name) is { } room) Join(session, room, word, ref request);
        else Refuse(session, new Failure(FailureCode.NoSuchRoom, $"There is no room \"{name}\"."));
    }

    /// <summary>A wrong word counts like an entry, or somebody could try all words that there are.</summary>
    void Join(Session session, RoomHost room, string word, ref PacketReader request)
    {
        if (room.Refusal(session.UserId) is { } refusal) Refuse(session, refusal);
        else if (!MayEnter(session)) return;
        else if (!room.Opens(session.UserId, word)) Refuse(session, new Failure(FailureCode.WrongWord, $"The room \"{room.Name}\" has another password."));
        else Seat(session, room, ref request);
    }

    bool MayEnter(Session session, bool returns = false)
    {
        if (session.MayEnter(returns, Now)) return true;
        Refuse(session, new Failure(FailureCode.TooOften, "You have come into rooms too often. Try again in a moment."));
        return false;
    }

    void Seat(Session session, RoomHost room, ref PacketReader request)
    {
        var playerName = request.Text();
        if (playerName.Length > LongestName) throw new BadPacketException("too long a name");
        LobbyOf(session).Visitors.Remove(session);
        room.Join(session, playerName, ref request);
    }

    void Rejoin(Session session, ref PacketReader request)
    {
        var name = request.Text();
        var actor = request.Int();
        var lobby = LobbyOf(session);
        if (!MayEnter(session, returns: true)) return;
        if (lobby.Find(name) is { } room && room.Rejoin(session, actor)) lobby.Visitors.Remove(session);
        else Refuse(session, new Failure(FailureCode.SeatGone, $"The seat in \"{name}\" is gone."));
    }

    void Refuse(Session session, Failure failure)
    {
        answer.Clear();
        session.Send(answer.Byte((int)Frame.JoinFailed).Byte((int)failure.Code).Text(failure.Text).Written);
    }

    void Leave(Session session, bool inactive)
    {
        if (session is not { Room: { } room, Seat: { } seat }) return;
        Lose(room, seat, forGood: !inactive);
        answer.Clear();
        session.Send(answer.Byte((int)Frame.Left).Written);
        EnterLobby(session);
    }

    void FindFriends(Session session, string[] userIds)
    {
        answer.Clear();
        answer.Byte((int)Frame.Friends).Count(userIds.Length);
        foreach (var userId in userIds)
        {
            var sessions = SessionsOf(userId);
            var room = sessions.FirstOrDefault(friend => friend.Room is not null && friend.Version == session.Version)?.Room;
            answer.Text(userId).Bool(sessions.Count > 0).Text(room?.Name ?? "");
        }
        session.Send(answer.Written);
    }
}
