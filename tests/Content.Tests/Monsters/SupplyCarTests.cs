using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

public sealed class SupplyCarTests : IDisposable
{
    const float Frame = 0.02f;

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.BCS, Zolt.GPS, Zolt.OH, Zolt.IS, Zolt.WHS) = (null, null, null, null, null);
    }

    [Fact]
    public void The_mine_comes_back_with_the_next_wave_only()
    {
        BattleClient.EnterAlone(GameType.survival, 4, "Arena");
        while (Zolt.BCS is not { ps: not null, gameTypeController: Survival { state: Survival.State.wave } }) Runtime.Frame(Frame);
        var car = Scenes.First<AmmoCar>()!;
        var mine = car.respItems.Single(static supply => supply.type == ItemProxy.RespItemType.mine);
        var before = Zolt.BCS.ps.itemCnt(KnownEntries.Mine);
        car.ActivateSlot(mine, Zolt.BCS.ps);
        for (var second = 0f; second < 1; second += Frame) Runtime.Frame(Frame);
        Assert.False(mine.Object.ActiveSelf);
        Assert.True(Zolt.BCS.ps.itemCnt(KnownEntries.Mine) > before);
        car.RestoreMine();
        Assert.True(mine.Object.ActiveSelf);
    }
}
