using System.Diagnostics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Bench;

/// <summary>A battle's frames without a picture: 16 avatars, and the same with 40 monsters of all kinds.</summary>
static class CrowdMeasures
{
    const int Avatars = 16, Monsters = 40;
    const float Frame = 1 / 60f, Warm = 20, Measured = 60;

    static readonly string[] kinds = ["Walker", "Walker", "Crawler", "Crawler", "Spitter", "Bloater", "Ghost", "Walker"];

    public static void Run()
    {
        Console.WriteLine("monsters | ms a frame | 99 of 100 below | KB allocated a frame");
        foreach (var monsters in new[] { 0, Monsters }) Measure(monsters);
    }

    static void Measure(int monsters)
    {
        BattleClient.EnterAlone(GameType.shooter, Avatars);
        while (Zolt.BCS?.ps is null) Runtime.Frame(Frame);
        BattleClient.Protect();
        for (var passed = 0f; passed < Warm; passed += Frame) Step(monsters);
        var frames = new List<double>();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var passed = 0f; passed < Measured; passed += Frame)
        {
            var began = Stopwatch.GetTimestamp();
            Step(monsters);
            frames.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        var allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / 1024.0 / frames.Count;
        frames.Sort();
        Console.WriteLine($"{MonsterScript.CountLiving()} | {frames.Average():0.00} | {frames[frames.Count * 99 / 100]:0.00} | {allocated:0.0}");
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH, Zolt.IS, Zolt.WHS) = (null, null, null, null, null);
    }

    /// <summary>Who has died is replaced.</summary>
    static void Step(int monsters)
    {
        if (MonsterScript.CountLiving() < monsters && Zolt.WHS is { monsterRespawnS: { Length: > 0 } gates })
            NetworkObject.SummonMonster(gates[Random.Shared.Next(gates.Length)].Transform.Position, kinds[Random.Shared.Next(kinds.Length)]);
        Runtime.Frame(Frame);
    }
}
