using Vantor.Desktop;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Somebody who never played it, and aims badly, has to like his first battle.</summary>
public sealed class NewcomerTests : IDisposable
{
    const float Frame = 0.02f;

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH, Zolt.IS, Zolt.WHS) = (null, null, null, null, null);
    }

    /// <summary>Luck decides too: the middle one of seven tries counts, and it is known as soon as four of them agree.</summary>
    [Theory]
    [InlineData(GameType.shooter, 11, "Arena")]
    [InlineData(GameType.teams, 10, "Oasis")]
    public void He_kills_within_a_minute(GameType type, int players, string map)
    {
        const int most = 4;
        var (quick, slow) = (0, 0);
        while (quick < most && slow < most)
        {
            if (Kills(type, players, map)) quick++;
            else slow++;
        }
        Assert.Equal(most, quick);
    }

    bool Kills(GameType type, int players, string map)
    {
        const float minute = 60;
        BattleClient.EnterAlone(type, players, map);
        while (Zolt.BCS?.ps is null) Runtime.Frame(Frame);
        Newcomer.Begin(minute);
        for (var passed = 0f; passed < minute && Zolt.BCS.ps.frags == 0; passed += Frame) Runtime.Frame(Frame);
        var killed = Zolt.BCS.ps.frags > 0;
        Dispose();
        return killed;
    }
}
