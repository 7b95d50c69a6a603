using System.Collections;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// What the room's master does: he chooses the map, counts down, lets bots take the seats that stay free, and begins the battle.
partial class PrivateRoomMenu
{
    const float BeforeBots = 10, BetweenReports = 5;
    const float ClockError = 5;          // s; the last master's idea of the room's clock may have been another one
    public const int ClanDigits = 4;

    /// <summary>The seats for which the countdown is meant: a larger room fills as fast.</summary>
    const float UsualSeats = 10;

    LobbyWait wait;
    Routine? botsCome;

    /// <summary>The battle waits for the player who made the room.</summary>
    bool _canStart;

    void BeginMastersWork(Room room)
    {
        _canStart = Net.Client.IsMaster && (name.SubType == SubGameType.closed || room.Properties.ContainsKey(RoomKeys.Password));
        if (!Net.Client.IsMaster) return;
        SelectMap(room);
        if (!_canStart) LetBotsCome();
    }

    /// <summary>
    /// Since the last frame somebody has come or gone. The rating is written once a frame: the master would else be thrown out for talking too much as
    /// soon as somebody comes and goes without end.
    /// </summary>
    bool haveChanged;

    void TellRating(Room room)
    {
        if (Net.Client.IsMaster) room.Write(RoomKeys.Rating, DataUtils.Median([.. Net.Client.Players.Select(RatingOf)]));
        haveChanged = false;
    }

    /// <summary>Any map that allows the game type; for a newcomer among bots one on which he soon finds somebody. What the host has named stays.</summary>
    void SelectMap(Room room)
    {
        if (mapIndex >= 0 || Zolt.OH is not { } application) return;
        var maps = application.findMaps(name.Type, botMode: name.SubType == SubGameType.botpve);
        if (maps.Length > 0) room.Write(RoomKeys.NextMap, Chance.OneOf(maps).Id);
        else Log.Error("No Maps!");
    }

    // ---- the countdown ----

    /// <summary>Counts down anew if the last master has put the battle off for longer than a lobby waits.</summary>
    void Autostart(Room room)
    {
        if (_canStart || GameRules.Of(name.Type).NeedsFullHouse) return;
        var players = Fighters;
        var left = SecondsLeft(room);
        if (players < wait.Players || IsLopsided())
        {
            if (left is not null) room.Write(RoomKeys.Deadline, null);
        }
        else if (left <= 0 || players >= maxPlayer) onPlay(room);
        else if (!(left <= wait.Seconds + ClockError)) room.Write(RoomKeys.Deadline, (float)Net.Client.ServerTime + wait.Seconds);
    }

    bool IsLopsided() => HasSides && TeamBalance.IsLopsided(CountIn(TeamControllerBase.Red), CountIn(TeamControllerBase.Blue), Net.Client.Players.Count(static player => TeamOf(player) == -1));

    static int CountIn(int team) => Net.Client.Players.Count(player => TeamOf(player) == team);

    // ---- bots ----

    /// <summary>Friends who have made a room of their own are among themselves.</summary>
    bool BotsFillSeats => GameRules.Of(name.Type).BotsFillSeats && name.SubType != SubGameType.closed;

    void LetBotsCome()
    {
        botsCome?.Stop();
        if (BotsFillSeats) botsCome = Run(waitPlayers());
    }

    /// <summary>People come first. Then the seats are counted up one after the other, and the battle begins with the last.</summary>
    IEnumerator waitPlayers()
    {
        if (!Net.Client.OfflineMode) yield return new WaitSeconds(BeforeBots);
        while (Net.Client is { IsMaster: true, Room: { } room } && IsWaiting(room))
        {
            if (Taken(room) >= maxPlayer)
            {
                onPlay(room);
                yield break;
            }
            room.Write(RoomKeys.BotSeats, Taken(room) - Fighters + 1);
            yield return new WaitSeconds(Chance.Between(0.2f, 1.5f) * MathF.Min(1, UsualSeats / maxPlayer));
        }
    }

    // ---- the beginning ----

    /// <summary>The host has all whom he wanted: now the others may come too, unless the room is his alone.</summary>
    public void onStartClick()
    {
        if (!_canStart || Net.Client.Room is not { } room) return;
        LetAllIn(room);
        _canStart = false;
        LetBotsCome();
    }

    void LetAllIn(Room room)
    {
        if (name.SubType != SubGameType.closed) room.Write(RoomKeys.Password, null);
        room.Reserved = [];
        RoomDoor.Open();
    }

    void onPlay(Room room)
    {
        if (mapIndex < 0)
        {
            Log.Error("No Maps!");
            return;
        }
        var changes = new PropertyTable { [RoomKeys.Map] = (long)mapIndex, [RoomKeys.Deadline] = null };
        if (name.SubType != SubGameType.closed && Net.Client.Players.Count == room.MaxPlayers) room.Open = false;
        if (HasSides) BalancePlayers();
        if (name.Type == GameType.clanwar) changes[RoomKeys.Clans] = BuildClanwarIds(Net.Client.Players);
        if (room.TryGet(RoomKeys.Password, out object?[]? invitation)) changes[RoomKeys.Password] = PasswordInBattle(invitation);
        room.Write(changes);
    }

    /// <summary>Invitations end. A room of one's own keeps the word that its host has chosen.</summary>
    string? PasswordInBattle(object?[]? invitation) =>
        name.SubType == SubGameType.closed && RoomPassword.Read(invitation, out _) is { Length: > 0 } word ? word : null;

    void BalancePlayers()
    {
        var free = Net.Client.Players.Where(static player => !player.Properties.ContainsKey(RoomKeys.Team)).ToArray();
        var sides = TeamBalance.Share([.. free.Select(RatingOf)], CountIn(TeamControllerBase.Red) - CountIn(TeamControllerBase.Blue));
        foreach (var (player, side) in free.Zip(sides)) SendSetTeam(player, side);
    }

    /// <summary>Writes the player's side. Everybody writes his own properties, so the others are told theirs.</summary>
    static void SendSetTeam(Player player, int team)
    {
        if (player.IsLocal) player.Write(RoomKeys.Team, team);
        else Net.Client.Raise(BattleControllerScript.SETTEAM_EVENT, team, targets: [player.ActorNumber]);
    }

    /// <summary>The first two clans, or 0 for a missing one.</summary>
    internal static string BuildClanwarIds(IEnumerable<Player> players)
    {
        var clans = players.Select(static player => player.TryGet(RoomKeys.Clan, out int clan) ? clan : 0).Where(static clan => clan > 0).Distinct();
        return ServerScript.GetServerCode([.. clans.Append(0).Append(0).Take(2)], ClanDigits);
    }

    // ---- the game server ----

    /// <summary>Tells it of a room with free seats, so that it can lead others there.</summary>
    IEnumerator _Publish()
    {
        while (Net.Client.Room is { } room)
        {
            if (Net.Client.IsMaster && !_canStart && Net.Client.Players.Count < room.MaxPlayers) Zolt.SS?.Request((int)ServerRequestCode.MatchMake, new()
            {
                ["key"] = room.Name,
                ["srv"] = $"{(int)OnlineManager.PreferredRegion}",
                ["rank"] = $"{Zolt.GPS?.playerRank}",
                ["gt"] = $"{(int)name.Type}",
                ["accept"] = "0",
                ["ov"] = OnlineManager.gameVersion,
            }, (ServerCallback?)null, isAsync: true);
            yield return new WaitSeconds(BetweenReports);
        }
    }
}
