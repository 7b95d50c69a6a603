using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>The scene in which monsters come without end, and dummies stand to be shot at.</summary>
public sealed class HordeTests : IDisposable
{
    public HordeTests()
    {
        Runtime.Start(headless: true);
        BuiltContent.OpenAll();
        GameContent.Register("Arena");
        Scenes.Load("horde");
        Patience.Until(static () => Zolt.BCS?.ps is not null, AvatarField.Frame);
        AvatarField.Frame();
    }

    public void Dispose()
    {
        Runtime.Stop();
        (Zolt.OH, Zolt.GPS, Zolt.IS) = (null, null, null);
    }

    [Fact]
    public void Four_monsters_are_about_at_most_until_the_player_dies()
    {
        var own = Zolt.BCS!.ps!;
        own.SetInvulnerabilityTime(300);
        foreach (var dummy in Scenes.All<TestPawn>()) dummy.canShot = false;
        AvatarField.Frames(20);
        Assert.Equal((4, 1), (MonsterScript.CountLiving(), Zolt.BCS.Object.Get<HordeController>()!.wave));
        MonsterScript.All[0].ApplyDamage(new DamageMessage { damage = 1000 });
        AvatarField.Frame();
        Assert.Equal(3, MonsterScript.CountLiving());
        AvatarField.Frames(3);
        Assert.Equal(4, MonsterScript.CountLiving());
        own.Die(0, 0, false, 0, 0);
        AvatarField.Frame();
        Assert.Equal(BattleControllerScript.GameProcess.end, Zolt.BCS.gameProcess);
    }

    [Fact]
    public void A_dummy_stays_dead_comes_back_or_takes_no_harm()
    {
        var dummies = Scenes.All<TestPawn>().OrderBy(static dummy => dummy.testType).ToArray();
        void Hit(short damage)
        {
            foreach (var dummy in dummies) dummy.ApplyDamage(new DamageMessage { damage = damage });
        }

        for (var hit = 0; hit < 3; hit++) Hit(30);
        Assert.Equal([10, 10, 10], dummies.Select(static dummy => dummy.health));
        Hit(30);
        Assert.Equal([true, true, false], dummies.Select(static dummy => dummy.dead));
        AvatarField.Frames(3.1f);
        Assert.Equal([true, false, false], dummies.Select(static dummy => dummy.dead));
        Assert.Equal(100, dummies[1].health);
    }
}
