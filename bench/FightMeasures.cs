using Vantor.Desktop;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Bench;

/// <summary>
/// How three players fare among bots, each with a rifle that he can afford: whole battles, played as fast as the machine can.
/// </summary>
static class FightMeasures
{
    const int Battles = 6, Seconds = 300;
    const float Frame = 0.02f;
    const int KitSlot = 5;

    static readonly (string Name, float Aim, float Delay, int Rating, int Weapon)[] players =
        [("clumsy", Newcomer.ClumsyAim, Newcomer.ClumsyDelay, 0, 35), ("average", 3, 0.4f, 800, 10), ("good", 1.5f, 0.25f, 1500, 11)];

    public static void Run(string[] maps)
    {
        foreach (var map in maps.Length > 0 ? maps : ["Arena", "Oasis", "Town"])
            foreach (var type in (GameType[])[GameType.shooter, GameType.teams])
                foreach (var player in players)
                {
                    var results = Enumerable.Range(0, Battles).Select(_ => Play(type, map, player)).ToArray();
                    Console.WriteLine($"{map} {type} {player.Name}: {results.Average(static result => result.Kills):0.0} kills, {results.Average(static result => result.Deaths):0.0} deaths, "
                        + $"first in {results.Count(static result => result.IsFirst)} of {Battles}, first kill after {results.Select(static result => result.First).Order().ElementAt(Battles / 2):0} s");
                }
    }

    static (int Kills, int Deaths, float First, bool IsFirst) Play(GameType type, string map, (string, float Aim, float Delay, int Rating, int Weapon) player)
    {
        BattleClient.EnterAlone(type, type == GameType.teams ? 10 : 11, map, player.Rating);
        Equip(player.Weapon);
        while (Zolt.BCS?.ps is null) Runtime.Frame(Frame);
        var (own, first) = (Zolt.BCS.ps, (float)Seconds);
        Newcomer.Begin(Seconds, player.Aim, player.Delay);
        for (var passed = 0f; passed < Seconds; passed += Frame)
        {
            Runtime.Frame(Frame);
            if (own.frags > 0) first = Math.Min(first, passed);
        }
        var result = (own.frags, own.deadTimes, first, Zolt.BCS.playersInfo.Max(static entry => entry.Frags) <= own.frags);
        Leave();
        return result;
    }

    /// <summary>That rifle and two first-aid kits.</summary>
    public static void Equip(int rifle)
    {
        (Zolt.GPS!.fastInventar[KitSlot], Zolt.GPS.inventarItems[KnownEntries.FirstAidKit.Num]) = (KnownEntries.FirstAidKit, 2);
        (Zolt.GPS.fastInventar[0], Zolt.GPS.inventarWeaponsExpireTime[rifle]) = (new(InventarType.weapons, rifle), Expiry.ForGood);
    }

    public static void Leave()
    {
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH, Zolt.IS, Zolt.WHS) = (null, null, null, null, null);
    }
}
