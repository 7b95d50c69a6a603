namespace Vantor.Rooms;

public sealed partial class RoomClient
{
    readonly List<RoomInfo> rooms = [];
    double friendsHeard;
    bool askingFriends;

    /// <summary>A room call made on the way into the lobby.</summary>
    Action? waitingCall;

    public bool InLobby => State == LinkState.Lobby;

    /// <summary>The visible rooms of this version.</summary>
    public IReadOnlyList<RoomInfo> Rooms => rooms;

    /// <summary>The last answer to <see cref="FindFriends"/>; none before the first.</summary>
    public IReadOnlyList<FriendInfo>? Friends { get; private set; }

    /// <summary>Milliseconds since that answer.</summary>
    public int FriendsAge => Friends is null ? int.MaxValue : (int)Math.Min(int.MaxValue, (clock() - friendsHeard) * 1000);

    void EnterLobby(ref PacketReader content)
    {
        var time = content.Long();
        if (link is RemoteLink remote) remote.GuessTime(time, content.Int());
        if (OfflineMode) return;
        if (rejoining)
        {
            Rejoin();
            return;
        }
        var first = State == LinkState.Connecting;
        State = LinkState.EnteringLobby;
        leavesForGood = false;
        if (first) Tell(Notice.Connected);
        if (State == LinkState.EnteringLobby) TellLobby();
    }

    void TellLobby()
    {
        State = LinkState.Lobby;
        Tell(Notice.LobbyEntered);
        if (State == LinkState.Lobby) waitingCall?.Invoke();
        waitingCall = null;
    }

    void HearRoomList(ref PacketReader content)
    {
        if (content.Bool()) rooms.Clear();
        while (content.Left > 0)
        {
            var name = content.Text();
            var known = rooms.FindIndex(room => room.Name == name);
            if (!content.Bool())
            {
                if (known >= 0) rooms.RemoveAt(known);
                continue;
            }
            var room = new RoomInfo(name, content.Short(), content.Byte(), content.Bool(), content.Table());
            if (known >= 0) rooms[known] = room;
            else rooms.Add(room);
        }
        if (!rejoining && !OfflineMode) Tell(Notice.RoomList);
    }

    /// <summary>Asks whether these users are online and in a room. Ignored while a question is under way.</summary>
    public void FindFriends(IReadOnlyCollection<string> userIds)
    {
        if (askingFriends || !Connected || OfflineMode) return;
        askingFriends = Send("the question for friends", Frame.FindFriends, packet => packet.Texts(userIds));
    }

    void HearFriends(ref PacketReader content)
    {
        askingFriends = false;
        friendsHeard = clock();
        var friends = new FriendInfo[content.Count(5)];
        for (var i = 0; i < friends.Length; i++)
        {
            var (userId, online, room) = (content.Text(), content.Bool(), content.Text());
            friends[i] = new FriendInfo(userId, online, room.Length > 0 ? room : null);
        }
        Friends = friends;
        Tell(Notice.Friends);
    }
}
