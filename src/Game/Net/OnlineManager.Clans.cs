using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// Clan wars: whoever of the two clans comes first makes the room.
partial class OnlineManager
{
    /// <summary>A room of war is called "WLF - BEA".</summary>
    public const string BetweenTags = " - ";

    const float UntilListed = 3;

    /// <param name="room">Its map is the one to fight on, where no room of this war is there yet.</param>
    /// <param name="c0">The numbers of both clans, the smaller first: all must name them in one order to meet.</param>
    /// <param name="mates">The numbers of those of his own clan who are called; of the other one all are.</param>
    public void PlayClanWar(RoomsInfo room, int c0, int c1, string[] mates)
    {
        const int digits = 2;
        room = room with { roomPassword = ServerScript.GetServerCode([c0, c1], digits) };
        StartProcess(_PlayClanWar(room, c0, c1, mates), true);
    }

    /// <summary>Where both clans begin at once, the second one finds the room of the first.</summary>
    IEnumerator _PlayClanWar(RoomsInfo room, int c0, int c1, string[] mates)
    {
        Begin(Process.play);
        yield return _Connect();
        if (Zolt.GPS?.clanId == c1) yield return new WaitSeconds(UntilListed);
        var foe = Zolt.GPS?.clanId == c0 ? c1 : c0;
        yield return JoinOrMake(one => one is { gameType: GameType.clanwar, roomPassword.Length: > 0 } && RoomName.Read(one.name).Rest == TitleOfWar(c0, c1), () => new()
        {
            roomName = NameOfWar(c0, c1), newGameType = GameType.clanwar, newGameMap = room.roomMapNumber, roomPassword = room.roomPassword,
            clans = [c0, c1], called = [.. mates, .. Clans.Members(foe).Select(static member => $"{member.id}")],
        }, room.roomPassword);
    }

    static string TitleOfWar(int c0, int c1) => Clans.Tag(c0) + BetweenTags + Clans.Tag(c1);

    /// <summary>Two of one clan who begin at once make the same room; the next war has another one.</summary>
    string NameOfWar(int c0, int c1)
    {
        const int minute = 60;
        var now = (Zolt.SS?.GetUTC() ?? 0) / minute % RoomName.EndOfSeeds;
        var name = new RoomName(GameType.clanwar, (int)SubGameType.auto, 0, now, TitleOfWar(c0, c1));
        if (avoided.Contains(name.ToString())) name = name with { Seed = Chance.Next(RoomName.EndOfSeeds) };          // nobody can hold all names
        while (Array.Exists(rooms, room => room.name == name.ToString())) name = name with { Seed = (name.Seed + 1) % RoomName.EndOfSeeds };
        return name.ToString();
    }
}
