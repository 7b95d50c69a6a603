namespace Vantor.Rooms;

/// <summary>
/// One room: its seats, properties, objects and kept events, and the order in which everything happens. The relay holds many
/// of them, an offline client one of its own.
/// </summary>
sealed partial class RoomHost(string name, RoomOptions options, long started)
{
    const int FirstActor = 1;                    // the player who makes the room
    const int LongestListing = 2000;             // bytes of properties in the lobby's list, which goes to many

    /// <summary>Frames are built here before they are passed on; a room's work is never interrupted by another's.</summary>
    readonly PacketWriter frame = new();
    readonly List<Seat> seats = [];
    readonly HashSet<string> lobbyKeys = [.. options.LobbyKeys], masterKeys = [.. options.LobbyKeys, .. options.MasterKeys, options.LockKey];
    readonly string[] masterPrefixes = [.. options.MasterKeys.Where(static key => key.EndsWith('*')).Select(static key => key[..^1])];
    readonly HashSet<string> reserved = [.. options.Reserved];
    readonly StoredTable properties = new(largest: 1 << 18, share: 1 << 16);
    int lastActor, reserver = FirstActor;

    public string Name => name;
    public bool Visible { get; private set; } = options.Visible;
    public bool Open { get; private set; } = options.Open;
    public int Master { get; private set; }
    public bool Empty => seats.Count == 0;

    /// <summary>When the last one was lost, if only seats of lost players are left.</summary>
    public long? AbandonedSince => Empty || seats.Exists(static seat => seat.Active) ? null : seats.Max(static seat => seat.LostAt);

    /// <summary>Raised when the lobby's list shows something else now.</summary>
    public required Action ListingChanged { get; init; }

    PacketWriter Begin(Frame kind)
    {
        frame.Clear();
        return frame.Byte((int)kind);
    }

    // ---- coming and going ----

    /// <summary>Why this user cannot come in, or none.</summary>
    public Failure? Refusal(string userId)
    {
        if (!Open) return new Failure(FailureCode.Closed, $"The room \"{name}\" is closed.");
        if (options.MaxPlayers == 0 || reserved.Contains(userId)) return null;
        var others = seats.Count(seat => !IsFormer(seat, userId));
        return others + reserved.Count < options.MaxPlayers ? null : new Failure(FailureCode.Full, $"The room \"{name}\" is full.");
    }

    public bool Opens(string userId, string word) => RoomLock.Opens(properties.Find(options.LockKey), userId, word);

    static bool IsFormer(Seat seat, string userId) => !seat.Active && seat.UserId == userId;

    public void Join(Session session, string playerName, ref PacketReader playerProperties)
    {
        foreach (var former in seats.Where(seat => IsFormer(seat, session.UserId)).ToArray()) Remove(former);
        var tookReserved = reserved.Remove(session.UserId);
        var seat = new Seat(++lastActor, session.UserId, playerName);
        seat.Properties.Merge(ref playerProperties, seat.UserId);
        seats.Add(seat);
        Take(seat, session);
        DescribePlayer(Begin(Frame.PlayerJoined), seat);
        ToOthers(seat);
        if (tookReserved) TellReserved();
        ListingChanged();
    }

    /// <summary>Gives a player his old seat back, even from a link of his that has not been noticed to be dead.</summary>
    public bool Rejoin(Session session, int actor)
    {
        if (seats.Find(seat => seat.Actor == actor && seat.UserId == session.UserId) is not { } seat) return false;
        if (seat.Session is { } old)
        {
            old.Room = null;
            old.Seat = null;
            old.End(LossCause.EndedByServer);
        }
        Take(seat, session);
        Begin(Frame.PlayerActive).Int(actor).Bool(true);
        ToOthers(seat);
        return true;
    }

    void Take(Seat seat, Session session)
    {
        seat.Session = session;
        session.Seat = seat;
        session.Room = this;
        if (Master == 0) Master = seat.Actor;
        ids.FreeUnspent(seat);
        ids.Refill(seat);
        Describe(seat);
        session.Send(frame.Written);
        SendKept(session);
    }

    /// <summary>The player's link has ended, or he goes; his seat stays for the time-to-live unless he leaves for good.</summary>
    public void Lose(Seat seat, bool forGood, long now)
    {
        if (seat.Session is { } session)
        {
            session.Room = null;
            session.Seat = null;
        }
        seat.Session = null;
        seat.LostAt = now;
        if (forGood || options.PlayerTimeToLive <= 0)
        {
            Remove(seat);
            return;
        }
        Begin(Frame.PlayerActive).Int(seat.Actor).Bool(false);
        ToOthers(seat);
        PassMasterOn(seat);
    }

    /// <summary>Whether the seat is still kept for a lost player.</summary>
    public bool Waits(Seat seat) => !seat.Active && seats.Contains(seat);

    public void GiveUp(Seat seat)
    {
        if (Waits(seat)) Remove(seat);
    }

    /// <summary>Waits for no lost player any more.</summary>
    public void GiveUp()
    {
        foreach (var seat in seats.FindAll(static seat => !seat.Active)) Remove(seat);
    }

    public void Kick(string userId, long now)
    {
        foreach (var seat in seats.FindAll(seat => seat.UserId == userId)) Lose(seat, forGood: true, now);
    }

    void Remove(Seat seat)
    {
        seats.Remove(seat);
        PassMasterOn(seat);
        ids.FreeUnspent(seat);
        ForgetObjects(seat);
        events.RemoveAll(kept => kept.Sender == seat.Actor);
        EndReservations(seat);
        Begin(Frame.PlayerLeft).Int(seat.Actor);
        ToOthers(seat);
        ListingChanged();
    }

    void PassMasterOn(Seat from)
    {
        if (Master != from.Actor) return;
        // Seats stand in order of joining, so the first active one has the lowest number.
        Master = seats.Find(static seat => seat.Active)?.Actor ?? 0;
        Begin(Frame.Master).Int(Master);
        ToOthers(from);
    }

    /// <summary>Takes away the seats whose time is over.</summary>
    public void Advance(long now)
    {
        for (var i = seats.Count - 1; i >= 0; i--)
            if (!seats[i].Active && now - seats[i].LostAt >= options.PlayerTimeToLive) Remove(seats[i]);
    }

    // ---- what others are told ----

    /// <summary>Everything that a player who comes in has to know before anything else.</summary>
    void Describe(Seat seat)
    {
        Begin(Frame.Joined).Text(name).Int(seat.Actor).Int(Master).Long(started);
        frame.Byte(options.MaxPlayers).Int(options.PlayerTimeToLive).Bool(Visible).Bool(Open).Texts(reserved);
        properties.Write(frame);
        seat.ViewIds.Write(frame);
        frame.Count(seats.Count);
        foreach (var player in seats) DescribePlayer(frame, player);
    }

    void DescribePlayer(PacketWriter packet, Seat seat)
    {
        packet.Int(seat.Actor).Text(seat.Name).Text(options.PublishUserIds ? seat.UserId : "").Bool(seat.Active);
        seat.Properties.Write(packet);
    }

    /// <summary>The room's line in the lobby's list.</summary>
    public void DescribeListing(PacketWriter packet)
    {
        packet.Short(seats.Count).Byte(options.MaxPlayers).Bool(Open);
        var start = packet.Length;
        properties.WriteListing(packet, lobbyKeys, options.LockKey);
        if (packet.Length - start <= LongestListing) return;
        packet.Cut(start);
        packet.Count(0);
    }

    void ToOthers(Seat except)
    {
        foreach (var seat in seats)
            if (seat != except) seat.Session?.Send(frame.Written);
    }

    void ToAll()
    {
        foreach (var seat in seats) seat.Session?.Send(frame.Written);
    }
}
