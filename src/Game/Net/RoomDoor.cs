using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Whether others may come into the battle. A room that can be seen can be entered, and the other way round; its master decides.</summary>
static class RoomDoor
{
    /// <summary>Lets nobody in any more: the others have finished this battle.</summary>
    public static void Close() => Set(false);

    public static void Open() => Set(true);

    static void Set(bool open)
    {
        if (Net.Client is not { IsMaster: true, Room: { } room }) return;
        if (room.Visible != open) room.Visible = open;
        if (room.Open != open) room.Open = open;
    }
}
