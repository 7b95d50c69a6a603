using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>The monsters of a map's spawn points.</summary>
public sealed class MonsterPointTests : IDisposable
{
    readonly WorldHolderScript world;

    public MonsterPointTests()
    {
        AvatarField.Open();
        world = ArenaWorld.Build();
        AvatarField.EnterAlone();
        Scenes.Add(new SceneObject("application") { Parts = { new ObjectsHolderScript { monsterPrefabName = MonsterTemplates.Kinds() } } });
        AvatarField.Enter(Scenes.WithTag("Respawn")[0].Transform.Position);
        AvatarField.Frames(0.2f);
        Zolt.BCS!.RebuildPlayersTable(always: true);
    }

    public void Dispose()
    {
        Runtime.Stop();
        Zolt.OH = null;
    }

    /// <summary>One monster at most, and the next one only when the last one has been dead for long enough.</summary>
    [Fact]
    public void A_point_makes_one_monster_at_a_time()
    {
        var (hub, delay) = (Zolt.BCS!.NO, world.monsterRespawnS[1].SecondsToRespawn);
        world.monsterLastDieTime[1] = Time.Now - delay - 1;
        for (var request = 0; request < 3; request++) hub.RequestToRespawnMonster(1);
        AvatarField.Frame();
        var first = Assert.Single(Scenes.All<MonsterScript>());
        Assert.Equal(1, first.createdFromRespawnNum);

        hub.MonsterDead(1);                              // somebody says so who would keep the next one away
        Assert.True(world.monsterLastDieTime[1] > Time.Now);
        first.ApplyDamage(new DamageMessage { damage = 1000 });
        var died = world.monsterLastDieTime[1];
        Assert.Equal(Time.Now, died);
        AvatarField.Frame();
        hub.MonsterDead(1);
        Assert.Equal(died, world.monsterLastDieTime[1]);
        hub.RequestToRespawnMonster(1);
        AvatarField.Frames(delay - 1);
        Assert.Empty(Scenes.All<MonsterScript>());
        hub.RequestToRespawnMonster(1);
        AvatarField.Frames(1);
        world.monsterLastDieTime[1] = Time.Now - delay;
        hub.RequestToRespawnMonster(1);
        AvatarField.Frame();
        Assert.Single(Scenes.All<MonsterScript>());
    }
}
