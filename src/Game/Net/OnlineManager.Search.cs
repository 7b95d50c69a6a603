using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// Into a battle of a certain kind: with others who play it already, or else in a room of his own.
partial class OnlineManager
{
    /// <summary>The last room that a search has chosen; none once the player has chosen one himself.</summary>
    string found = "";

    /// <summary>For a process: joins any open room that fits and has a seat to spare, or makes one.</summary>
    /// <param name="otherwise">The room to be made; asked only if none fits.</param>
    /// <param name="password">That of the room that fits, if it has one.</param>
    IEnumerator JoinOrMake(Func<RoomsInfo, bool> fits, Func<RoomCreateOptions> otherwise, string password = "")
    {
        Begin(Process.play);
        yield return _Connect();
        CreateRoomList();
        var fitting = Array.FindAll(rooms, room => room is { isOpen: true, isAvoided: false } && HasRoom(room) && fits(room));
        if (fitting.Length == 0)
        {
            yield return _CreateRoom(otherwise());
            yield break;
        }
        found = Chance.OneOf(fitting).name;
        yield return _JoinRoom(found, password);
    }

    /// <summary>True for a room with two free seats or more: a single one may be taken before the player gets there.</summary>
    static bool HasRoom(RoomsInfo room) => room.maxPlayers == 0 || room.players < room.maxPlayers - 1;
}
