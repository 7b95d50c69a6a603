using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>What this client makes of what others say of themselves.</summary>
public static class RoomPlayers
{
    const int LongestName = 40;          // characters, with the sign of a clan
    const int LongestRead = 200;         // with colours; names are read hundreds of times a second

    /// <summary>The actor number of whoever makes a room.</summary>
    const int Maker = 1;

    /// <summary>
    /// The player made the room to watch, and takes no part. He says so himself, too: whatever a room's master writes, nobody is shut out of its
    /// battle.
    /// </summary>
    public static bool Watches(Player player) =>
        player.ActorNumber == Maker && player.Properties.ContainsKey(RoomKeys.Spectator)
        && Net.Client.Room is { } room && room.TryGet(RoomKeys.Spectator, out string? uid) && uid == player.Name;

    /// <summary>What everybody calls him: a few plain letters, whatever his client has sent.</summary>
    public static string NameOf(Player player) => Plain(player.TryGet(RoomKeys.Nickname, out string? nickname) ? nickname : player.Name);

    /// <summary>One short line without colours, of whatever somebody calls himself or his room.</summary>
    public static string Plain(string? text)
    {
        text ??= "";
        var name = Markup.Strip(text.Length <= LongestRead ? text : text[..LongestRead]).ReplaceLineEndings(" ");
        return name.Length <= LongestName ? name : name[..LongestName];
    }
}
