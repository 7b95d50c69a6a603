namespace Vantor.Game;

// Clan wars: whoever of the two clans comes first makes the room.
partial class OnlineManager
{
    /// <summary>A room of war is called "WLF - BEA".</summary>
    public const string BetweenTags = " - ";

    /// <param name="room">Its map is the one to fight on, where no room of this war is there yet.</param>
    /// <param name="c0">The numbers of both clans, the smaller first: all must name them in one order to meet.</param>
    public void PlayClanWar(RoomsInfo room, int c0, int c1)
    {
        const int digits = 2;
        var password = ServerScript.GetServerCode([c0, c1], digits);
        StartProcess(JoinOrMake(one => one.gameType == GameType.clanwar && one.roomPassword == password, () => new()
        {
            roomName = NameOfWar(c0, c1), newGameType = GameType.clanwar, newGameMap = room.roomMapNumber, roomPassword = password,
            clans = [c0, c1], called = [.. Clans.Members(c0).Concat(Clans.Members(c1)).Select(static member => $"{member.id}")],
        }), true);
    }

    /// <summary>Two who begin at once make the same room, and the next war has another one.</summary>
    string NameOfWar(int c0, int c1)
    {
        const int minute = 60;
        var now = (Zolt.SS?.GetUTC() ?? 0) / minute % RoomName.EndOfSeeds;
        var name = new RoomName(GameType.clanwar, (int)SubGameType.auto, 0, now, Clans.Tag(c0) + BetweenTags + Clans.Tag(c1));
        while (Array.Exists(rooms, room => room.name == name.ToString())) name = name with { Seed = (name.Seed + 1) % RoomName.EndOfSeeds };
        return name.ToString();
    }
}
