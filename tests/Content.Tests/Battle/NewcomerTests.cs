using Vantor.Desktop;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Somebody who has never played the game, and aims badly, has to like his first battle.</summary>
[Collection(nameof(NewcomerTests))]
public sealed class NewcomerTests
{
    const float Frame = 0.02f;

    /// <summary>Luck decides too: the middle one of fifteen tries counts, and it is known as soon as eight of them agree.</summary>
    [Theory]
    [InlineData(GameType.shooter, 11, "Arena", 60)]
    [InlineData(GameType.teams, 10, "Oasis", 60)]
    [InlineData(GameType.captureTheFlag, 10, "Oasis", 180)]
    [InlineData(GameType.dominating, 10, "Arena", 90)]
    public void He_soon_has_what_the_game_is_about(GameType type, int players, string map, float seconds)
    {
        const int most = 8;
        using var game = new SeparateGame();
        game.Do(static () => Chance.Begin(1));
        var (quick, slow) = (0, 0);
        while (quick < most && slow < most)
        {
            if (game.Ask(Succeeds, ((int)type, players, map, seconds))) quick++;
            else slow++;
        }
        Assert.Equal(most, quick);
    }

    static bool Succeeds((int Type, int Players, string Map, float Seconds) battle)
    {
        BattleClient.EnterAlone((GameType)battle.Type, battle.Players, battle.Map);
        while (Zolt.BCS?.ps is null) Runtime.Frame(Frame);
        Newcomer.Begin(battle.Seconds);
        for (var passed = 0f; passed < battle.Seconds && !HasIt(Zolt.BCS); passed += Frame) Runtime.Frame(Frame);
        var has = HasIt(Zolt.BCS);
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH, Zolt.IS, Zolt.WHS) = (null, null, null, null, null);
        return has;
    }

    /// <summary>A flag in his hands, a point of his side's, or else a victim.</summary>
    static bool HasIt(BattleControllerScript battle) => battle.gameTypeController switch
    {
        CaptureTheFlagController => battle.ps!.carryingTheFlag,
        DominatingController mode => Array.Exists(mode.dpss, point => point.teamCaptured == battle.ps!.team),
        _ => battle.ps!.frags > 0,
    };
}
