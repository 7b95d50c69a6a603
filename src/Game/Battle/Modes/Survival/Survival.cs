using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>
/// Friends against waves of monsters. The master leads from one state to the next and writes it into the room. All others read it there,
/// also players who come late and the next master.
/// </summary>
public partial class Survival : GameTypeControllerBase
{
    public enum State { begin, wave, endwave, prewave }

    const float FirstPause = 1, Pause = 15, Praise = 5;
    const float GivesUpAfter = 6;                // seconds without a monster after which a wave ends: some died while nobody counted
    const int HiddenFrom = 2;                    // the first wave in which the lobby no longer lists the room

    public SurvivalConfigObj config { get; private set; } = new();
    public State state { get; private set; }

    /// <summary>The wave that is fought, or comes next; 0 for the first one.</summary>
    public int survivalWaveNum { get; private set; }

    float enteredAt, nextWaveTime;

    /// <summary>The number of the wave that this client found as it came, and the time.</summary>
    (int Wave, float At)? found;
    AmmoCar? ammoCar;

    /// <summary>Dead monsters of this wave.</summary>
    public int survivalKilledMonsters => Net.Client.Room is { } room && room.TryGet(RoomKeys.MonstersKilled, out int dead) ? dead : 0;

    public override void Initialize()
    {
        (canDropWeapon, _canRespawn) = (false, false);
        config = battle.getGameConfig<SurvivalConfigObj>();
        hud?.deadTab?.HideSets();
        hud?.deadTab?.HideKillMenu();
    }

    public override void BeginGame()
    {
        ammoCar = Scenes.First<AmmoCar>();
        if (ammoCar is null) Log.Info("No AmmoCar");
        battle.EnterGame(respawnPlace());
    }

    /// <summary>Friends begin together: around their car, around whoever came first, or where the room lets all begin.</summary>
    public override Vector3 respawnPlace()
    {
        var others = Living();
        if ((ammoCar?.Transform.Position ?? (others.Length > 0 ? others[0] : MeetingPlace)) is not { } middle) return base.respawnPlace();
        var places = new List<Vector3>();
        foreach (var way in Around)
            if (Navigation.Nearest(middle + way, 1) is { } place && Navigation.HasRoom(place)) places.Add(place);
        if (places.Count == 0) return base.respawnPlace();
        return places.Skip(Earlier.Count() % places.Count).Concat(places).MaxBy(place => Math.Min(Room(place, others), Spacing));
    }

    /// <summary>The same for all in the room: a player who enters doesn't see the others yet.</summary>
    static Vector3? MeetingPlace =>
        Scenes.WithTag("Respawn").ToArray().ShuffleCode((uint)RoomSeed) is [var first, ..] ? first.Transform.Position : null;

    const float Spacing = 2, FromCar = 3.2f;

    static readonly Vector3[] Around = [.. Enumerable.Range(0, 8).Select(static eighth => Vector3.Transform(Vector3.UnitZ * FromCar, Angles.Rotation(0, eighth * 45)))];

    public override void InternalUpdate()
    {
        if (Net.Client.Room is not { } room) return;
        Follow(room);
        MarkFallen();
        if (IsPlayed)
        {
            CountMonsters();
            if (GivesUpMaster(Time.Now - Math.Max(enteredAt, monsterSeenAt))) End(EndGameType.netError);         // nobody pays for it
            else if (state == State.wave) Fight();
            else if (state == State.endwave && IsLast && Time.Now > enteredAt + Praise) End(EndGameType.win);
        }
        ShowHud();
    }

    bool IsLast => survivalWaveNum + 1 >= config.maxWave;

    void Fight()
    {
        if (IsHopeless(battle.playersInfo)) End(EndGameType.lose);
        else SendMonsters();
    }

    public override void FinalizeGame(bool gameComplete)
    {
        foreach (var monster in MonsterScript.All) monster.Block();
    }

    // ---- states ----

    public override void Lead()
    {
        if (Net.Client.Room is not { } room) return;
        switch (state)
        {
            case State.begin:
                Tell(room, State.prewave, 0, FirstPause);
                break;
            case State.prewave when Time.Now >= nextWaveTime:
                Tell(room, State.wave, survivalWaveNum);
                break;
            case State.wave when survivalKilledMonsters >= config.GetWave(survivalWaveNum).Monsters || Time.Now > monsterSeenAt + GivesUpAfter:
                Tell(room, State.endwave, survivalWaveNum);
                if (IsLast) RoomDoor.Close();            // a player who came now would have won at once
                break;
            case State.endwave when !IsLast && Time.Now > enteredAt + Praise:
                Tell(room, State.prewave, survivalWaveNum + 1, Pause);
                if (survivalWaveNum + 1 >= HiddenFrom) RoomDoor.Close();
                break;
        }
    }

    public override void TellLate(Player asker, NetworkObject hub) => ammoCar?.TellLate(asker);

    static void Tell(Room room, State next, int wave, float pause = 0)
    {
        var news = new PropertyTable
        {
            [RoomKeys.WaveState] = (int)next, [RoomKeys.Wave] = wave, [RoomKeys.NextWave] = pause, [RoomKeys.WaveTold] = Net.Client.ServerTime,
        };
        if (next == State.wave) news[RoomKeys.MonstersKilled] = 0;
        room.Write(news);
    }

    /// <summary>Friends win by fighting, and not by their master's word: each wave takes its time.</summary>
    bool IsPossible(int wave)
    {
        if (wave < 0) return false;
        found ??= (wave, Time.Real);
        return wave <= found.Value.Wave + 1 + (Time.Real - found.Value.At) / (Praise + Pause);
    }

    void Follow(Room room)
    {
        if (!room.TryGet(RoomKeys.WaveState, out int next) || !room.TryGet(RoomKeys.Wave, out int wave)) return;
        if ((State)next == state && wave == survivalWaveNum || !Enum.IsDefined((State)next) || !IsPossible(wave)) return;
        (state, survivalWaveNum, enteredAt) = ((State)next, wave, Time.Now);
        Log.Info($"State: {state}, wave {wave}");
        switch (state)
        {
            case State.prewave:
                var pause = room.TryGet(RoomKeys.NextWave, out float seconds) ? seconds : 0;
                var told = room.TryGet(RoomKeys.WaveTold, out double at) ? at : Net.Client.ServerTime;
                nextWaveTime = Time.Now + Math.Min(pause - (float)(Net.Client.ServerTime - told), Pause);
                ZoltAnalytics.SendStat("surv/wave", wave);
                break;
            case State.wave:
                BeginWave();
                break;
            case State.endwave:
                Announce(survivalStats?.endWaveScreen);
                break;
        }
    }
}
