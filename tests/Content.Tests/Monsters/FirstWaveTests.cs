using Vantor.Desktop;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Somebody who has never played the game holds the first wave more often than not.</summary>
public sealed class FirstWaveTests : IDisposable
{
    const float Frame = 0.02f;
    const int Tries = 5, Held = 3;

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH, Zolt.IS, Zolt.WHS) = (null, null, null, null, null);
    }

    [Theory]
    [InlineData("Arena")]
    [InlineData("Oasis")]
    public void A_newcomer_holds_the_first_wave(string map)
    {
        var held = 0;
        for (var attempt = 0; attempt < Tries; attempt++)
        {
            BattleClient.EnterAlone(GameType.survival, 4, map);
            while (Zolt.BCS?.ps is null) Runtime.Frame(Frame);
            Newcomer.Begin(seconds: 300);
            while (Zolt.BCS is { gameProcess: BattleControllerScript.GameProcess.game, gameTypeController: Survival { state: not Survival.State.endwave } }) Runtime.Frame(Frame);
            if (Zolt.BCS.gameProcess == BattleControllerScript.GameProcess.game) held++;
            Console.WriteLine($"{map} {attempt}: held {held}, health {Zolt.BCS.ps.health}, kills {Zolt.BCS.ps.kills} after {Time.Now:0}");
            Dispose();
        }
        Assert.InRange(held, Held, Tries);
    }
}
