using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>Several people play on one machine, one after the other.</summary>
public sealed class AccountTests : IDisposable
{
    readonly SampleServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Another_account_leaves_the_first_one_its_gifts_and_special_items()
    {
        Prefs.Set("rof.step", 4);                        // from before accounts were told apart
        Prefs.Set("soundVol", 0.5f);
        SignIn(guest: true);
        Assert.Equal(4, Prefs.Int("rof.step"));
        game.Profile.Equip(GameParamsScript.SharedSlots, new(InventarType.spec, 0));
        game.Profile.winBalance = 3;

        SignIn(guest: false);
        Assert.Equal((0, 0, FastInventar.NONE), (Prefs.Int("rof.step"), game.Profile.winBalance, game.Profile.fastInventar[GameParamsScript.SharedSlots]));
        Assert.Equal(0.5f, Prefs.Float("soundVol"));
        Prefs.Set("rof.step", 9);

        SignIn(guest: true);
        Assert.Equal((4, 3, new(InventarType.spec, 0)), (Prefs.Int("rof.step"), game.Profile.winBalance, game.Profile.fastInventar[GameParamsScript.SharedSlots]));
    }

    /// <summary>As after a restart: the row of slots comes from the server and this machine.</summary>
    void SignIn(bool guest)
    {
        var platform = new PlatformMobile();
        Zolt.SN = platform;
        ServerAddresses.Current = ServerAddresses.Current with { Fault = "" };
        if (guest) platform.InitAsGuest(game.Loader.Object, "Nothing");
        else platform.InitAsGamesServices(game.Loader.Object, "Nothing");
        foreach (var set in game.Profile.fastInventarABC) set.AsSpan().Fill(FastInventar.NONE);
        game.LogIn("LoginRich");
        Zolt.SN = null;
    }
}
