using System.Collections;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Rooms;

namespace Vantor.Game;

// From a room to its battle: which map it plays, its bundles and its data, its scene.
partial class ObjectsHolderScript
{
    const float DownloadPoll = 0.2f;

    /// <summary>The battle being entered or played, and the one that the last scene belonged to.</summary>
    public TempMap? tempMap, lastTempMap;

    /// <summary>Leads to the next level, from the end of a round on.</summary>
    Routine? _loader;

    bool hasRehearsed;

    // ---- what the room service tells ----

    void OnJoined()
    {
        if (Net.Client.Room is not { } room) return;
        if (tempMap?.roomName == room.Name && Zolt.BCS is not null) return;          // back in a running battle
        StopLoadingLevel();
        var name = RoomName.Read(room.Name);
        if (!Net.Client.OfflineMode || tempMap is null) tempMap = new TempMap { GameType = name.Type };
        tempMap.roomName = room.Name;
        tempMap.SubGameType = name.SubType;
        tempMap.privateRoom = tempMap.SubGameType == SubGameType.closed;
        if (MapOf(room) != TempMap.NoMap)
        {
            StartGameLevel();
            return;
        }
        Log.Info("Lobby");
        Scenes.Load(SceneNames.Lobby);
    }

    void OnRoomProperties(PropertyTable changes)
    {
        if (tempMap is null) OnJoined();
        if (tempMap is null || Zolt.BCS is not { } battle || Net.Client.Room is not { } room || !changes.ContainsKey(RoomKeys.Map)) return;
        var sameAgain = battle.gameProcess == BattleControllerScript.GameProcess.end && _loader is null or { Done: true };
        if (MapOf(room) == tempMap.Id && !sameAgain) return;
        tempMap.Id = MapOf(room);
        BeginNextRound();
    }

    void OnLobbyEntered() => Net.Client.LocalPlayer.Write(RoomKeys.Team, null);

    void OnJoinFailed(Failure failure)
    {
        // A search goes on without a word, unless all rooms would refuse the player.
        if (failure.Code == FailureCode.TooOften || OnlineManager.instance is not { isMatching: true }) Tell(TextOf(failure.Code), failure.Text);
    }

    static string TextOf(FailureCode failure) => failure switch
    {
        FailureCode.WrongWord => "ui_password_wrong",
        FailureCode.TooOften => "rooms_too_often",
        _ => "connect_failed",
    };

    void OnCreateFailed(Failure failure) => Tell("create_room_failed", failure.Text);
    void OnConnectionFailed(int cause) => Log.Info($"The room service ended the link: {(LossCause)cause}");

    void Tell(string key, string reason)
    {
        Log.Info($"The room cannot be entered: {reason}");
        Zolt.GPS?.printMessage(Localize.T(key), Theme.Current.Danger);
        EndLoading();
    }

    /// <summary>The map that the room plays; none if it has not been chosen yet.</summary>
    public static long MapOf(Room room) => room.TryGet(RoomKeys.Map, out long map) ? map : TempMap.NoMap;

    // ---- the way to the level ----

    /// <summary>Begins to load the map that the room has chosen, unless that is under way.</summary>
    public void StartGameLevel()
    {
        var client = Net.Client;
        if (tempMap is null || client.Room is not { } room) return;
        if (client is { OfflineMode: false, IsMaster: true }) client.Flush();
        if (MapOf(room) is not TempMap.NoMap and var map && map != tempMap.Id) StartGameLevel(tempMap, room, map);
    }

    void StartGameLevel(TempMap battle, Room room, long map)
    {
        if (!Describe(battle, room, map))
        {
            Tell("connect_failed", $"this game has no map {map}");
            OnlineManager.AvoidRoom();                       // its master could take the map back, and PLAY would lead there again
            LeaveToMenu();
            return;
        }
        Net.Client.QueueRunning = false;                 // until the battle's scene is there to hear what happens
        battle.Id = map;
        Log.Info($"Start game at MAP:{map}");
        StopLoadingLevel();
        BeginLoading();
        _loader = Run(_LoadGameLevel(battle));
    }

    /// <summary>Fills in what the room plays; false for a map that is not known here.</summary>
    bool Describe(TempMap battle, Room room, long map)
    {
        if (Net.Client.OfflineMode)
        {
            // The player who made the room has prepared the battle; only the next round brings another map.
            if (findMapInfo(map) is { } next) battle.mapName = next.sceneName;
            return battle.mapName is not null;
        }
        if (map < 0)
        {
            var mission = MissionBox.FindMissionById((int)-map);
            if (string.IsNullOrEmpty(mission.mapId)) return false;
            (battle.missionId, battle.missionType, battle.mapName) = ((int)-map, mission.type, mission.mapId);
        }
        else if (findMapInfo(map) is { } builtIn) battle.mapName = builtIn.sceneName;
        else return false;
        battle.GameType = RoomName.Read(room.Name).Type;
        if (room.TryGet(RoomKeys.MissionConfig, out int[]? config)) battle.missionConfig = config;
        return true;
    }

    /// <summary>Out of the battle or its lobby, and out of the room.</summary>
    public void LeaveToMenu()
    {
        StopLoadingLevel();
        BeginLoading();
        if (Net.Client.InRoom) Net.Client.Leave();
        Scenes.Load(SceneNames.Menu);
    }

    /// <summary>Gives up the level that is being loaded: another map, the menu or an error takes its place.</summary>
    void StopLoadingLevel()
    {
        _loader?.Stop();
        _loader = null;
    }

    IEnumerator _LoadGameLevel(TempMap battle)
    {
        if (Zolt.SS is not { } server || battle.mapName is not { } map) yield break;
        Zolt.console?.Clear();
        Zolt.IS?.resetInventory();                       // a rent may have ended since the menu opened
        ZoltAnalytics.SendStat("loadGameLevel");
        Zolt.RM.UnloadASS2();
        server.DownloadGameData(false, null);
        server.require("Assets5");
        server.require("Assets6");
        if (GameRules.Of(battle.GameType).HasMonsters) server.require("Assets7");
        while (server.isPending) yield return new WaitSeconds(DownloadPoll);
        yield return null;

        if (!hasRehearsed)
        {
            hasRehearsed = true;
            Rehearsal.Begin();
            DrawingRehearsal.Begin();
            yield return new WaitSeconds(Rehearsal.Takes);
        }
        Log.Info("Start game level");
        server.downloadMap(map);
        while (server.loadingMap) yield return new WaitSeconds(DownloadPoll);
        server.downloadMapBytes(map);
        while (server.loadingMap) yield return new WaitSeconds(DownloadPoll);
        Scenes.Load(map);
        Scenes.LoadBeside(SceneNames.Hud);
        _loader = null;
    }
}
