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

    /// <summary>Luck decides too: he tries three times.</summary>
    [Theory]
    [InlineData(GameType.shooter, 11, "Arena")]
    [InlineData(GameType.teams, 10, "Oasis")]
    public void He_kills_within_a_minute(GameType type, int players, string map)
    {
        var waits = new float[3];
        foreach (ref var wait in waits.AsSpan())
        {
            BattleClient.EnterAlone(type, players, map);
            while (Zolt.BCS?.ps is null) Runtime.Frame(Frame);
            Newcomer.Begin(seconds: 100);
            while (Zolt.BCS.ps.frags == 0 && wait < 100)
            {
                Runtime.Frame(Frame);
                wait += Frame;
            }
            Dispose();
        }
        Assert.InRange(waits.Order().ElementAt(1), 0, 60);
    }
}
