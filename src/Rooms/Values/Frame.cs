namespace Vantor.Rooms;

/// <summary>The first byte of everything that client and relay say to each other.</summary>
enum Frame : byte
{
    // asked by the client
    JoinOrCreate, Join, Rejoin, Leave, FindFriends, Subscribe,
    // told by the relay
    Lobby, RoomList, Friends, Joined, JoinFailed, Left, PlayerJoined, PlayerActive, PlayerLeft, Master, ViewIds,
    // said by one client and passed on to others
    RoomProperties, PlayerProperties, RoomVisible, RoomOpen, RoomReserved, SceneEnded, Create, Destroy, SetGroup, Message, Event,
    // may be lost
    Stream, Clock,
}
