using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What all missions share: their settings, the way in, the map's own part in them, and the monsters that they call.</summary>
public abstract class MissionBase : GameTypeControllerBase
{
    const float BetweenMonsters = 2, TimeToReadAim = 6;
    const int FirstWave = 1, LastWave = 4, AnyKind = -1;

    float lastMonster = -BetweenMonsters;

    /// <summary>The most monsters that this client runs at once.</summary>
    protected int aliveLimit = 5;

    /// <summary>The mission shows a line of its own below the clock.</summary>
    protected virtual bool HasPanel => false;

    /// <summary>Makes the rules of the present mission. Types without rules of their own are won at an exit.</summary>
    public static MissionBase Make(BattleControllerScript battle) => Zolt.OH?.tempMap?.missionType switch
    {
        MissionType.holdNSeconds => new MissionHoldNSecond { battle = battle },
        MissionType.killNMonsters => new MissionKillNMonsters { battle = battle },
        MissionType.killNMonstersInMSeconds => new MissionKillMonstersInTime { battle = battle },
        MissionType.reachTheExitInTime => new MissionExitInTime { battle = battle },
        _ => new MissionReachTheExit { battle = battle },
    };

    /// <summary>A number of the mission's entry; 0 where it has none.</summary>
    protected static int Setting(int place) => Zolt.OH?.tempMap?.missionConfig?.ElementAtOrDefault(place) ?? 0;

    protected bool IsOn => battle.gameProcess == BattleControllerScript.GameProcess.game;

    /// <summary>A master's word counts in missions: all play together, so nobody gains by a false one.</summary>
    public override bool isLedByMaster => true;

    /// <summary>A mission is done only by a win, except that in survival missions the time counts however they end.</summary>
    public override bool IsComplete(EndGameType type) =>
        Zolt.OH?.tempMap?.missionType == MissionType.survival ? type != EndGameType.netError : type == EndGameType.win;

    public override bool CanGoOn => true;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var part in Scenes.All<MissionActivator>())
            if (part.mission == Zolt.OH?.tempMap?.missionId) part.Activate();
        hud?.curstat?.Object.ActiveSelf = HasPanel;
    }

    public override void BeginGame() => Enter();

    protected void Enter()
    {
        battle.EnterGame(respawnPlace());
        if (Zolt.OH?.tempMap is { } map) hud?.sm?.ShowMessage(MissionBox.GetMissionDesc(map.missionType, map.missionConfig), Color.White, TimeToReadAim);
    }

    /// <summary>
    /// The places where players come back: nobody is set down among the monsters that have just felled him, if there is another place.
    /// </summary>
    protected override IReadOnlyList<SceneObject> Places()
    {
        var all = base.Places();
        var free = all.Where(static place => !IsAmongMonsters(place.Transform.Position)).ToArray();
        return free.Length > 0 ? free : all;
    }

    static bool IsAmongMonsters(Vector3 place)
    {
        const float near = 8;
        foreach (var monster in MonsterScript.All)
            if (!monster.dead && Vector3.Distance(monster.Transform.Position, place) < near) return true;
        return false;
    }

    protected void End(bool win)
    {
        if (IsOn) battle.EndGame(win ? EndGameType.win : EndGameType.lose);
    }

    /// <summary>Tells somebody who came later since when the others play.</summary>
    public override void PlayerSpawned(PlayerScript avatar)
    {
        if (Net.Client.IsMaster && avatar.viewType == Pawn.Remote) battle.NO.SendMissionParams(battle.gameTime);
    }

    // ---- monsters ----

    /// <summary>Brings one more monster at any of the map's points, unless enough of this client live or one has just come.</summary>
    /// <param name="kind">Its place in the list of kinds, or -1 for any.</param>
    /// <param name="wave">Only those come who belong to that wave; -1 for any of the first ones.</param>
    protected void SpawnMonsters(int kind, int wave)
    {
        if (Time.Now <= lastMonster + BetweenMonsters) return;
        lastMonster = Time.Now;
        if (Scenes.All<MonsterScript>().Count(static monster => monster.view is { IsMine: true }) >= aliveLimit) return;
        if (Choose(kind, wave) is not { } chosen || Zolt.WHS?.monsterRespawnS is not { Length: > 0 } points) return;
        NetworkObject.SummonMonster(Chance.OneOf(points).Transform.Position, chosen.name);
    }

    static ObjectsHolderScript.MonsterDesc? Choose(int kind, int wave)
    {
        if (kind >= 0) return Zolt.OH?.monsterPrefabName.ElementAtOrDefault(kind);
        return AnyOf(kind == AnyKind && wave >= 0 ? wave : Chance.Next(FirstWave, LastWave + 1));
    }

    /// <summary>
    /// A kind that belongs to a wave, drawn by chance; the first ones come more often. A kind's last count stands for all later waves.
    /// </summary>
    static ObjectsHolderScript.MonsterDesc? AnyOf(int wave)
    {
        var kinds = Array.FindAll(Zolt.OH?.monsterPrefabName ?? [], kind => kind.waveCount.Length > 0 && kind.waveCount[Math.Min(wave, kind.waveCount.Length - 1)] > 0);
        return Array.Find(kinds, static _ => Chance.Of(0.5f)) ?? kinds.LastOrDefault();
    }
}
