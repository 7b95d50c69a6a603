using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The rooms that the lobby shows.
partial class OnlineManager
{
    /// <summary>In the lobby's order.</summary>
    public RoomsInfo[] rooms { get; private set; } = [];

    /// <summary>Reads the lobby's list anew.</summary>
    public void CreateRoomList() => rooms = [.. Net.Client.Rooms.Select(Describe)];

    void OnRoomList() => CreateRoomList();

    internal static RoomsInfo Describe(RoomInfo room)
    {
        var name = RoomName.Read(room.Name);
        return new()
        {
            name = room.Name,
            gameType = name.Type,
            roomType = name.SubType,
            roomLevel = name.Level,
            roomRating = room.Properties.GetValueOrDefault(RoomKeys.Rating) as int? ?? 0,
            roomMapNumber = room.Properties.GetValueOrDefault(RoomKeys.Map) as long? ?? ObjectsHolderScript.TempMap.NoMap,
            roomPassword = RoomPassword.Read(room.Properties.GetValueOrDefault(RoomKeys.Password), out var invited),
            invited = invited,
            players = room.Players,
            maxPlayers = room.MaxPlayers,
            isOpen = room.Open,
        };
    }
}
