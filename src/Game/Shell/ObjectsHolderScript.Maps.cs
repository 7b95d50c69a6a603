using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// The maps that come with the game, and the change from one to the next.
partial class ObjectsHolderScript
{
    const float TimeToClearUp = 2;

    /// <summary>One map for battles; its number is its place in the list.</summary>
    public sealed class BuiltInMap
    {
        public int Id;
        public required string name;

        /// <summary>The scene, and the data that it builds its world from.</summary>
        public required string sceneName;

        /// <summary>The largest room that it suits.</summary>
        public int playersMax = 12;
        public int playersTotalMax;

        /// <summary>One bit for each <see cref="GameType"/> that can be played here.</summary>
        public int gameTypesFlags;

        /// <summary>Small enough for one person among bots: he finds somebody within seconds.</summary>
        public bool bot;

        public bool Allows(GameType type) => (gameTypesFlags & 1 << (int)type) != 0;
    }

    public BuiltInMap[] builtInMaps = [];

    bool initialized;

    public void Init()
    {
        if (initialized) return;
        initialized = true;
        for (var i = 0; i < builtInMaps.Length; i++) builtInMaps[i].Id = i;
    }

    public BuiltInMap? findMapInfo(long id) => Array.Find(builtInMaps, map => map.Id == id);
    public BuiltInMap? findMapInfo(string sceneName) => Array.Find(builtInMaps, map => map.sceneName == sceneName);
    public int[] findMapIds(GameType gameType) => [.. findMaps(gameType, false).Select(map => map.Id)];
    public BuiltInMap[] findMaps(GameType gameType, bool botMode) => Array.FindAll(builtInMaps, map => map.Allows(gameType) && (map.bot || !botMode));

    /// <summary>No map at all if none allows the game type.</summary>
    public long randomMap(GameType gameType)
    {
        var maps = findMapIds(gameType);
        return maps.Length == 0 ? TempMap.NoMap : Chance.OneOf(maps);
    }

    /// <summary>The master chooses the next map and tells the room.</summary>
    public void AutoNextMap()
    {
        if (tempMap is not { } battle || Net.Client is not { IsMaster: true, Room: { } room }) return;
        Log.Info("AutoNextMap");
        battle.Id = NextMap(battle, room.MaxPlayers);
        room.Write(RoomKeys.Map, battle.Id);
        RoomDoor.Open();
        BeginNextRound();
    }

    void BeginNextRound()
    {
        StopLoadingLevel();
        _loader = Run(_AutoNextMap());
    }

    /// <summary>
    /// Each fitting map is as likely as all behind it together; without any it stays the present one. A room for 0 players has no
    /// limit.
    /// </summary>
    long NextMap(TempMap battle, int players)
    {
        foreach (var map in builtInMaps)
        {
            var fits = map.Allows(battle.GameType) && map.Id != battle.Id && (players == 0 || map.playersMax <= players);
            if (fits && Chance.Of(0.5f)) return map.Id;
        }
        return battle.Id;
    }

    /// <summary>Seconds after its clock has run out in which any battle ends by itself, also one whose master has gone.</summary>
    const float LongestOvertime = 60;

    const int MostMissed = 2;

    IEnumerator _AutoNextMap()
    {
        if (tempMap is not { } battle || Zolt.BCS is not { } controller) yield break;
        var pause = Zolt.GPS?.SecondsToStartNewRound ?? 0;
        // A player who still plays goes on to his own end, however early another has done with it.
        while (controller is { IsAlive: true, gameProcess: BattleControllerScript.GameProcess.game or BattleControllerScript.GameProcess.restart }
            && Time.Real < controller.gameEndTime + LongestOvertime) yield return null;
        var left = controller.gameEndTime + pause - Time.Real;
        if (left > 0) yield return new WaitSeconds(MathF.Min(pause, left));
        if (!controller.IsAlive) yield break;
        battle.Missed = controller.gameProcess == BattleControllerScript.GameProcess.start ? battle.Missed + 1 : 0;
        if (battle.Missed > MostMissed && !Net.Client.IsMaster)          // the master stays, since he names the maps himself
        {
            LeaveRestlessRoom();
            yield break;
        }
        if (controller.gameProcess != BattleControllerScript.GameProcess.end)
        {
            controller.EndGame(EndGameType.lose);
            yield return null;
        }
        while (controller is { IsAlive: true, StatsSent: false }) yield return null;
        RemoveOwnObjects();
        yield return new WaitSeconds(TimeToClearUp);
        controller.gameProcess = BattleControllerScript.GameProcess.end;
        while (controller.IsAlive && controller.ps.IsAlive) yield return new WaitSeconds(TimeToClearUp);
        if (Net.Client.Room is { } room) StartGameLevel(battle, room, battle.Id);
    }

    /// <summary>Leads out of a room whose master names one map after the other: all would see nothing but loading screens.</summary>
    void LeaveRestlessRoom()
    {
        OnlineManager.AvoidRoom();
        Tell("connect_failed", "it never stays on a map");
        LeaveToMenu();
    }

    static void RemoveOwnObjects()
    {
        foreach (var view in Scenes.All<NetView>())
            if (view is { IsMine: true, Creator: > 0 }) Net.Destroy(view.Object);
    }
}
