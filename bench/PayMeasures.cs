using Vantor.Content;
using Vantor.Desktop;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Bench;

/// <summary>What a minute of each game type brings an average player among bots: whole battles, in the length that they have among people.</summary>
static class PayMeasures
{
    const int Battles = 4, Rating = 800, Rifle = 10;
    const float Frame = 0.02f, Longest = 2400, UntilPlaced = 1.5f;

    static readonly GameType[] all =
    [
        GameType.shooter, GameType.teams, GameType.captureTheFlag, GameType.dominating, GameType.bomb, GameType.gungame, GameType.survival, GameType.battleRoyale,
    ];

    public static void Run(string[] types)
    {
        foreach (var type in types.Length > 0 ? types.Select(Enum.Parse<GameType>) : all)
        {
            var results = Enumerable.Range(0, Battles).Select(number => Play(type, MapFor(type, number))).ToArray();
            Console.WriteLine($"{type}: {Pay(results)}; won: {Pay([.. results.Where(static result => result.Won)])}; lost: {Pay([.. results.Where(static result => !result.Won)])}");
        }
    }

    static string MapFor(GameType type, int number) => type == GameType.battleRoyale ? "Island" : number % 2 == 0 ? "Arena" : "Oasis";

    static string Pay((float Minutes, int Experience, int Money, bool Won)[] results)
    {
        if (results.Length == 0) return "never";
        var minutes = results.Sum(static result => result.Minutes);
        return $"{results.Sum(static result => result.Experience) / minutes:0} experience and {results.Sum(static result => result.Money) / minutes:0} coins a minute";
    }

    static (float Minutes, int Experience, int Money, bool Won) Play(GameType type, string map)
    {
        var players = GameRules.Of(type).BotsFillSeats ? Table.Read("modes").Rows.Single(row => row.Name<GameType>("type") == type).Int("players") : 1;
        BattleClient.EnterAlone(type, players, map, Rating);
        Zolt.GPS!.botConfig.maxOfflineRoundTimeMinutes = 0;
        Zolt.OH!.monsterPrefabName = MonsterTemplates.Kinds();
        Zolt.OH.pointsToMoney = EntryScene.Build().GetBelow<ObjectsHolderScript>()!.pointsToMoney;
        FightMeasures.Equip(Rifle);
        Newcomer.Begin(Longest, aim: 3, delay: 0.4f);
        var (passed, fallen) = (0f, 0f);
        for (; passed < Longest && Zolt.BCS is not { gameProcess: BattleControllerScript.GameProcess.end }; passed += Frame)
        {
            Runtime.Frame(Frame);
            if (!GameRules.Of(type).IsForLastOne || Zolt.BCS is not { ps.dead: true, gameTypeController: { } mode } battle) continue;
            fallen += Frame;
            if (fallen > UntilPlaced) battle.EndGame(mode.WayOut);           // he doesn't watch the others
        }
        var stats = Zolt.OH.tempMap!.endGameStats;
        FightMeasures.Leave();
        return (passed / 60, stats.deltaExp, stats.deltaMoney, stats.win == 1);
    }
}
