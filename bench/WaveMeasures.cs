using System.Numerics;
using Vantor.Content;
using Vantor.Desktop;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Bench;

/// <summary>In which wave of a survival battle an average player falls who is alone, with two grenades and two mines.</summary>
static class WaveMeasures
{
    const int Battles = 4;
    const float Frame = 0.02f, Longest = 1500;
    const int MineSlot = 4;
    const int Crowd = 4;                         // so many monsters within reach are worth one of them
    const float Reach = 8, Between = 5;

    public static void Run()
    {
        foreach (var map in (string[])["Arena", "Oasis"])
            foreach (var rifle in (int[])[35, 10])
                Console.WriteLine($"{map}, rifle {rifle}: {string.Join(", ", Enumerable.Range(0, Battles).Select(_ => Play(map, rifle)))}");
    }

    static string Play(string map, int rifle)
    {
        BattleClient.EnterAlone(GameType.survival, 1, map);
        Zolt.OH!.monsterPrefabName = MonsterTemplates.Kinds();
        FightMeasures.Equip(rifle);
        foreach (var (slot, item) in ((int, FastInventar)[])[(PlayerScript.ItemSlot, KnownEntries.FragGrenade), (MineSlot, KnownEntries.Mine)])
            (Zolt.GPS!.fastInventar[slot], Zolt.GPS.inventarItems[item.Num]) = (item, 2);
        while (Zolt.BCS is not { ps: not null, gameTypeController: Survival }) Runtime.Frame(Frame);
        var (own, mode, next) = (Zolt.BCS.ps, (Survival)Zolt.BCS.gameTypeController, 0f);
        Newcomer.Begin(Longest, aim: 3, delay: 0.4f);
        for (var passed = 0f; passed < Longest && Zolt.BCS.gameProcess != BattleControllerScript.GameProcess.end; passed += Frame)
        {
            Runtime.Frame(Frame);
            if (passed < next || Scenes.All<MonsterScript>().Count(monster => !monster.dead && Vector3.Distance(monster.Transform.Position, own.Transform.Position) < Reach) < Crowd) continue;
            next = passed + Between;
            Input.Feed.Tap(own.itemCnt(KnownEntries.FragGrenade) > 0 ? Key.X : Key.D5);
        }
        var result = Zolt.OH.tempMap!.endGameStats.win == 1 ? "won" : $"wave {mode.survivalWaveNum + 1}";
        FightMeasures.Leave();
        return result;
    }
}
