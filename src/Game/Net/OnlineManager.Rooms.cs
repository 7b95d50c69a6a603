using System.Collections;
using System.Security.Cryptography;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Making rooms and joining them.
partial class OnlineManager
{
    /// <summary>How long a lost player keeps his seat, in ms.</summary>
    public const int SeatKept = 10_000;

    const int SquadSeats = 5;
    const string SquadMark = "sq";

    /// <summary>The most that a room takes, where its game type has no limit of its own.</summary>
    const int newGamePlayersMax = 11;

    /// <summary>A name for a room that this player makes.</summary>
    public static string encodeRoomName(string? name, GameType gt, SubGameType subGameType) =>
        new RoomName(gt, (int)subGameType, Zolt.GPS?.playerLevelIndex ?? 0, Chance.Next(RoomName.EndOfSeeds), name ?? "").ToString();

    public void createRoom(RoomsInfo roomsInfo, bool offline) => Create(new()
    {
        roomName = roomsInfo.name.Length > 0 ? roomsInfo.name : null,
        newGameType = roomsInfo.gameType,
        newGameMap = roomsInfo.roomMapNumber,
        subGameType = roomsInfo.roomType,
        roomPassword = roomsInfo.roomPassword,
        offline = offline,
    });

    /// <summary>Makes a room that waits for its host to begin; with a password only those who know it come in.</summary>
    /// <param name="map">None leaves the choice to the lobby.</param>
    public void createPrivate(string playerName, GameType gameType, string password, bool isSpectator, string[] uids, long map = ObjectsHolderScript.TempMap.NoMap) => Create(new()
    {
        roomName = encodeRoomName(playerName, gameType, SubGameType.closed),
        newGameType = gameType,
        subGameType = SubGameType.closed,
        roomPassword = password,
        numSpectator = isSpectator ? 1 : 0,
        ids = uids,
        lobbyMap = map,
    });

    /// <summary>Makes a room for friends, who then play on one side against others.</summary>
    public void createSquad(string playerName, GameType gameType, string[] uids) => Create(new()
    {
        roomName = encodeRoomName(playerName, gameType, SubGameType.squad),
        newGameType = gameType,
        subGameType = SubGameType.squad,
        roomPassword = MakePassword(),
        ids = uids,
    });

    /// <summary>A password that nobody types: invited players come in without it.</summary>
    public static string MakePassword() => SquadMark + RandomNumberGenerator.GetHexString(16, lowercase: true);

    /// <summary>The last room that was to be entered.</summary>
    string knockedAt = "";

    /// <summary>That room was to be a new one.</summary>
    bool makes;

    void Create(RoomCreateOptions rco)
    {
        Begin(Process.play);
        if (rco.offline) popup.Object.ActiveSelf = false;            // an offline room is there at once
        Run(_CreateRoom(rco));
    }

    public void joinRoom(RoomsInfo room) => joinRoom(room.name, room.roomPassword);

    public void joinRoom(string room, string password = "")
    {
        found = "";
        Begin(Process.play);
        Run(_JoinRoom(room, password));
    }

    IEnumerator _CreateRoom(RoomCreateOptions rco)
    {
        Log.Info($"New server, gameType={rco.newGameType} mapNum={rco.newGameMap}");
        if (!rco.offline) yield return _Connect();
        (knockedAt, makes) = (rco.roomName ?? "", true);
        if (!JoinOrCreateRoom(rco)) End();
    }

    IEnumerator _JoinRoom(string room, string password = "")
    {
        yield return _Connect();
        (knockedAt, makes) = (room, false);
        if (!Net.Client.Join(room, password)) End();
    }

    /// <summary>Enters the room of that name, or makes it. False when there is nothing to play or no way there.</summary>
    public bool JoinOrCreateRoom(RoomCreateOptions rco)
    {
        if (Zolt.OH is not { } application || Zolt.GPS is not { } profile) return false;
        var battle = new ObjectsHolderScript.TempMap { GameType = rco.newGameType };
        var sub = (int)rco.subGameType;
        if (rco.newGameType == GameType.mission)
        {
            var mission = MissionBox.FindMissionById((int)-rco.newGameMap);
            (battle.missionId, battle.missionType, battle.missionConfig, battle.mapName) = ((int)-rco.newGameMap, mission.type, mission.config, mission.mapId);
            sub = (int)mission.type;
        }
        else if (rco.newGameMap != ObjectsHolderScript.TempMap.NoMap) battle.mapName = application.findMapInfo(rco.newGameMap)?.sceneName;
        application.tempMap = battle;

        var watches = rco.numSpectator > 0;
        var options = new RoomOptions
        {
            MaxPlayers = (byte)SeatLimit(rco, (SubGameType)sub, profile),
            Properties = Describe(rco, battle, profile),
            LobbyKeys = [RoomKeys.Map, RoomKeys.Password, RoomKeys.Rating, RoomKeys.Inviter],
            MasterKeys = RoomKeys.OfMaster,
            LockKey = RoomKeys.Password,
            Reserved = watches && rco.ids.Length == 0 ? [$"{profile.playerId}"] : rco.ids,
            PublishUserIds = true,
            PlayerTimeToLive = rco.subGameType == SubGameType.squad ? 0 : SeatKept,
            Visible = rco.isVisible,
        };
        if (rco.offline) Net.Client.OfflineMode = true;
        if (watches) Net.Client.LocalPlayer.Write(RoomKeys.Spectator, true);
        return Net.Client.JoinOrCreate(rco.roomName ?? new RoomName(rco.newGameType, sub, profile.playerLevelIndex, Chance.Next(RoomName.EndOfSeeds)).ToString(), options);
    }

    static PropertyTable Describe(RoomCreateOptions rco, ObjectsHolderScript.TempMap battle, GameParamsScript profile)
    {
        var table = new PropertyTable { [RoomKeys.Rating] = profile.playerRating };
        if (rco.newGameMap != ObjectsHolderScript.TempMap.NoMap) table[RoomKeys.Map] = rco.newGameMap;
        if (rco.lobbyMap != ObjectsHolderScript.TempMap.NoMap) table[RoomKeys.NextMap] = (int)rco.lobbyMap;
        if (battle.missionConfig is { } config) table[RoomKeys.MissionConfig] = config;
        if (rco.clans.Length > 0) table[RoomKeys.Clans] = ServerScript.GetServerCode(rco.clans, PrivateRoomMenu.ClanDigits);
        if (rco.ids.Length + rco.called.Length > 0) table[RoomKeys.Password] = RoomPassword.Invite(rco.roomPassword, rco.ids.Concat(rco.called));
        else if (rco.roomPassword.Length > 0) table[RoomKeys.Password] = rco.roomPassword;
        if (rco.numSpectator > 0) table[RoomKeys.Spectator] = Zolt.SN?.playerUID ?? "";
        return table;
    }

    /// <summary>The number of seats for people: where they play against bots, half of the seats are the bots'.</summary>
    internal static int SeatLimit(RoomCreateOptions rco, SubGameType sub, GameParamsScript profile)
    {
        var most = profile.getGameTypeConfig(rco.newGameType).playersMax;
        var limit = sub != SubGameType.squad ? newGamePlayersMax
            : rco.newGameType == GameType.clanwar ? profile.clanWarConfig.teamMinCount
            : SquadSeats;
        limit += rco.numSpectator;
        if (most > 0) limit = GameRules.Of(rco.newGameType).NeedsFullHouse ? most : Math.Min(most, limit);
        return sub == SubGameType.botpve ? Math.Max(1, limit / 2) : limit;
    }
}
