using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The rooms that the lobby shows, and the friends who are in them.
partial class OnlineManager
{
    const float LobbiesAvoided = 600;

    /// <summary>In the lobby's order.</summary>
    public RoomsInfo[] rooms { get; private set; } = [];

    /// <summary>Rooms whose masters let nobody play.</summary>
    static readonly HashSet<string> avoided = [];

    /// <summary>Keeps the player from being led into the present room again, unless it is his own.</summary>
    public static void AvoidRoom()
    {
        if (Net.Client is { IsMaster: false, Room: { } room }) avoided.Add(room.Name);
    }

    /// <summary>
    /// Keeps him for a while from all lobbies in which he knows nobody, too: the master of this one could make room after room under new names, and
    /// nobody would ever play.
    /// </summary>
    public static void AvoidLobbies()
    {
        AvoidRoom();
        if (!Net.Client.IsMaster) Zolt.OH?.avoidsLobbiesUntil = Time.Real + LobbiesAvoided;
    }

    static bool IsStrangersLobby(RoomName name, long map, int[] friends) =>
        map == ObjectsHolderScript.TempMap.NoMap && friends.Length == 0 && name.Type != GameType.clanwar;

    /// <summary>Reads the lobby's list anew.</summary>
    public void CreateRoomList() => rooms = [.. Net.Client.Rooms.Select(Describe)];

    void OnRoomList() => CreateRoomList();

    void OnFriends() => CreateRoomList();

    protected override void OnUpdate()
    {
        if (!Net.Client.InLobby) return;
        Zolt.OH?.WatchFriends();
        AskInvitation();
    }

    // ---- one room ----

    public static RoomsInfo Describe(RoomInfo room)
    {
        var name = RoomName.Read(room.Name);
        var friends = Net.Client.Friends?.Where(friend => friend.Room == room.Name).Select(static friend => TryConvert.ToInt32(friend.UserId))
            .Where(static id => Zolt.OH?.FriendID(id) is null or { friendType: FriendRecord.Friend }).ToArray() ?? [];
        var rating = Math.Max(0, room.Properties.GetValueOrDefault(RoomKeys.Rating) as int? ?? 0);           // whoever makes a room can write any number here
        var map = room.Properties.GetValueOrDefault(RoomKeys.Map) as long? ?? ObjectsHolderScript.TempMap.NoMap;
        return new()
        {
            name = room.Name,
            gameType = name.Type,
            roomType = name.SubType,
            roomLevel = name.Level,
            roomRating = rating,
            roomMapNumber = map,
            roomPassword = RoomPassword.Read(room.Properties.GetValueOrDefault(RoomKeys.Password), out var invited),
            invited = invited && (!GameRules.Of(name.Type).PartsFriendsToo || IsNear(rating)),
            inviter = RoomPlayers.Plain(room.Properties.GetValueOrDefault(RoomKeys.Inviter) as string ?? name.Rest),
            players = room.Players,
            maxPlayers = room.MaxPlayers,
            isOpen = room.Open,
            isAvoided = avoided.Contains(room.Name)
                || Time.Real < Zolt.OH?.avoidsLobbiesUntil && IsStrangersLobby(name, map, friends),
            friendsIds = [.. friends.Where(static id => Zolt.OH?.FriendID(id) is not null)],
            matesIds = [.. friends.Where(static id => Zolt.OH?.FriendID(id) is null)],
        };
    }

    static bool IsNear(int rating) => Zolt.GPS is { } profile
        && Math.Abs(rating - profile.playerRating) <= RoomChoice.WidestDistance(profile.playerRating, profile.maximumRatingDist);
}
