using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>Rounds of one battle: what is between them, and who is not led into them.</summary>
public sealed class RoundTests : IDisposable
{
    const float Pause = 5;

    sealed class Rounds : RoundGameType
    {
        public int Begun;

        protected override void Play() { }
        protected override void BeginRound() => Begun++;
    }

    readonly BattleControllerScript battle;
    readonly Rounds rounds;

    public RoundTests()
    {
        Runtime.Start(headless: true);
        battle = new BattleControllerScript { Enabled = false, _gameMaxTime = 60 };
        rounds = new Rounds { battle = battle };
        Scenes.Add(new SceneObject("battle") { Parts = { battle, rounds } });
        battle.gameTypeController = rounds;
        Runtime.Frame(0.02f);
    }

    public void Dispose()
    {
        Runtime.Stop();
        Zolt.BCS = null;
    }

    static void Pass(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += 0.1f) Runtime.Frame(0.1f);
    }

    [Theory]
    [InlineData(BattleControllerScript.GameProcess.game, BattleControllerScript.GameProcess.restart, BattleControllerScript.GameProcess.game, 1)]
    [InlineData(BattleControllerScript.GameProcess.start, BattleControllerScript.GameProcess.start, BattleControllerScript.GameProcess.start, 1)]       // he still chooses a side
    [InlineData(BattleControllerScript.GameProcess.end, BattleControllerScript.GameProcess.end, BattleControllerScript.GameProcess.end, 0)]
    public void A_round_is_followed_by_one_other(
        BattleControllerScript.GameProcess before, BattleControllerScript.GameProcess between, BattleControllerScript.GameProcess after, int begun)
    {
        battle.gameProcess = before;
        rounds.EndRoundAndRestart();
        rounds.EndRoundAndRestart();
        Assert.Equal(between, battle.gameProcess);
        Pass(Pause + 0.5f);
        Assert.Equal((after, begun), (battle.gameProcess, rounds.Begun));
        if (begun > 0) Assert.InRange(battle.SecondsLeft, 58, 60);
    }

    [Fact]
    public void A_battle_that_ends_in_the_pause_stays_over()
    {
        battle.gameProcess = BattleControllerScript.GameProcess.game;
        rounds.EndRoundAndRestart();
        battle.gameProcess = BattleControllerScript.GameProcess.end;
        Pass(Pause + 0.5f);
        Assert.Equal((BattleControllerScript.GameProcess.end, 0), (battle.gameProcess, rounds.Begun));
    }
}
