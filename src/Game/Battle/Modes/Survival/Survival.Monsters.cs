using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// The monsters of a wave: each client makes and runs its share, and the master counts the dead.
partial class Survival
{
    const float BetweenCounts = 0.5f;

    /// <summary>After so many seconds without a dead monster the wave ends: the client that runs the last ones may keep them alive, or out of reach.</summary>
    const float LongestStandstill = 180;

    /// <summary>Dead monsters prolong no wave beyond so many seconds: that client may make new ones without end.</summary>
    const float LongestWave = 600;

    /// <summary>The kinds that the present wave has brought.</summary>
    readonly HashSet<string> seen = [];

    /// <summary>By account, how many more of its monsters count for this wave: a player could make others and let them die.</summary>
    readonly Dictionary<string, int> due = [];

    /// <summary>The accounts that have left during this wave: the others make their monsters once, however often they come and go.</summary>
    readonly HashSet<string> left = [];

    int sizeOfShare;
    WaveShare share = new(new([], 0), 1, false, new HashSet<string>());
    int alive;
    float countedAt, monsterSeenAt, diedAt, survivalLastMonsterSpawnTime;

    void BeginWave()
    {
        seen.Clear();
        due.Clear();
        left.Clear();
        TakeShare();
        monsterSeenAt = Time.Now;
        Announce(survivalStats?.newWaveScreen);
        ammoCar?.PlaySiren();
        ammoCar?.RestoreMine();
    }

    void TakeShare()
    {
        var accounts = Net.Client.Players.Select(static player => player.UserId).ToHashSet();          // nobody has a second share for a second link
        share = new WaveShare(config.GetWave(survivalWaveNum), accounts.Count, Net.Client.IsMaster, seen);
        sizeOfShare = share.Left.Sum(static kind => kind.Count);
        foreach (var account in accounts) due[account] = due.GetValueOrDefault(account) + sizeOfShare;
    }

    /// <summary>Shares the wave out anew when a player goes: the others make the monsters that he would have made.</summary>
    public override void PlayerDisconnected(Player player)
    {
        if (state != State.wave || player is RelayBotPlayer || Net.Client.Players.Any(other => other.UserId == player.UserId)) return;
        if (left.Add(player.UserId)) TakeShare();
    }

    void CountMonsters()
    {
        if (Time.Now < countedAt + BetweenCounts) return;
        countedAt = Time.Now;
        alive = MonsterScript.CountLiving();
        foreach (var monster in MonsterScript.All) seen.Add(monster.Object.Name);
        if (alive > 0 && Time.Now < Math.Clamp(diedAt, enteredAt, enteredAt + LongestWave) + LongestStandstill) monsterSeenAt = Time.Now;
    }

    void SendMonsters()
    {
        if (countedAt < Time.Now || Time.Now < survivalLastMonsterSpawnTime + config.survivalMonsterSpawnDeltaTime) return;
        var isEnough = alive >= config.GetMaxConcurrentMonsters(survivalWaveNum)
            || survivalKilledMonsters + alive >= config.GetWave(survivalWaveNum).Monsters;
        if (isEnough || Zolt.WHS is not { monsterRespawnS: { Length: > 0 } gates } || share.Take() is not { } kind) return;
        survivalLastMonsterSpawnTime = Time.Now;
        var gate = Chance.OneOf(gates);
        if (Net.Instantiate(kind, gate.Transform.Position, Angles.Rotation(0, Chance.Next(360))) is null) share.GiveBack(kind);
    }

    /// <summary>Called by a monster that has died, on every client.</summary>
    [Hears(Messages.MonsterDied)]
    public void MonsterDead(MonsterScript monster)
    {
        diedAt = Time.Now;
        var maker = monster.view?.Owner?.UserId ?? "";
        var more = due[maker] = due.GetValueOrDefault(maker, sizeOfShare) - 1;            // who came late has a share, too
        if (more >= 0 && Net.Client is { IsMaster: true, Room: { } room }) room.Write(RoomKeys.MonstersKilled, survivalKilledMonsters + 1);
        if (Hits.Judges(monster)) Drop(monster);
    }

    /// <summary>Late waves leave less.</summary>
    void Drop(MonsterScript monster)
    {
        const float lessEachWave = 0.01f;
        if (config.dropBonus.Length == 0 || Chance.Of(survivalWaveNum * lessEachWave)) return;
        var (name, probability) = Chance.OneOf(config.dropBonus);
        if (Chance.Of(probability)) Net.Instantiate(name, monster.Transform.Position, System.Numerics.Quaternion.Identity);
    }
}
