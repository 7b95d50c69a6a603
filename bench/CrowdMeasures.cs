using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Bench;

/// <summary>
/// A battle's frames without a picture: 16 avatars, the same with 40 monsters of all kinds, and 20 on the largest map. Each takes the same course in
/// every run, as long as its rules are the same.
/// </summary>
static class CrowdMeasures
{
    const float Frame = 1 / 60f, Warm = 20, Measured = 60;

    static readonly string[] kinds = ["Walker", "Walker", "Crawler", "Crawler", "Spitter", "Bloater", "Ghost", "Walker"];

    public static void Run()
    {
        Console.WriteLine("battle | avatars | monsters | ms a frame | 99 of 100 below | frames that allocate nothing | KB allocated a frame");
        Measure("Arena", GameType.shooter, avatars: 16, monsters: 0);
        Measure("Arena", GameType.shooter, avatars: 16, monsters: 40);
        Measure("Island", GameType.shooter, avatars: 20, monsters: 0);
        Measure("Island", GameType.battleRoyale, avatars: 20, monsters: 0);
    }

    static void Measure(string map, GameType type, int avatars, int monsters)
    {
        Chance.Begin(1);
        BattleClient.EnterAlone(type, avatars, map);
        while (Zolt.BCS?.ps is null) Runtime.Frame(Frame);
        BattleClient.Protect();
        for (var passed = 0f; passed < Warm; passed += Frame) Step(monsters);
        var (frames, quiet, allocated) = (new List<double>((int)(Measured / Frame) + 2), 0, 0L);
        for (var passed = 0f; passed < Measured; passed += Frame)
        {
            var (began, before) = (OwnTime.Now, GC.GetAllocatedBytesForCurrentThread());
            Step(monsters);
            frames.Add((OwnTime.Now - began).TotalMilliseconds);
            var taken = GC.GetAllocatedBytesForCurrentThread() - before;
            allocated += taken;
            if (taken == 0) quiet++;
        }
        frames.Sort();
        Console.WriteLine($"{map}, {type} | {Zolt.BCS.playersInfo.Count(static entry => entry.ps is { IsAlive: true, dead: false })} | {MonsterScript.CountLiving()} | {frames.Average():0.00} | {frames[frames.Count * 99 / 100]:0.00} | {100 * quiet / frames.Count} % | {allocated / 1024.0 / frames.Count:0.0}");
        FightMeasures.Leave();
    }

    /// <summary>Runs one frame, and replaces a monster that has died.</summary>
    static void Step(int monsters)
    {
        if (MonsterScript.CountLiving() < monsters && Zolt.WHS is { monsterRespawnS: { Length: > 0 } gates })
            NetworkObject.SummonMonster(Chance.OneOf(gates).Transform.Position, Chance.OneOf(kinds));
        Runtime.Frame(Frame);
    }
}
