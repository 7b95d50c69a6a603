using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>Monsters on the Arena, beside the player.</summary>
public sealed class MonsterTests : IDisposable
{
    readonly PlayerScript own;

    public MonsterTests()
    {
        AvatarField.Open();
        ArenaWorld.Build();
        AvatarField.EnterAlone();
        own = AvatarField.Enter(Scenes.WithTag("Respawn")[0].Transform.Position);
        AvatarField.Frames(0.2f);
        Zolt.BCS!.gameMode = GameMode.cooperative;
        Zolt.BCS.RebuildPlayersTable(always: true);
        own.invulnerabilityTime = 0;
    }

    public void Dispose() => Runtime.Stop();

    MonsterScript Make(string name, float away)
    {
        var place = Navigation.Within(own.Transform.Position, own.Transform.Position + new Vector3(away, 0, 0));
        var monster = Net.Instantiate(name, place, Quaternion.Identity)!.Get<MonsterScript>()!;
        AvatarField.Frame();
        return monster;
    }

    static DamageMessage Shot(PlayerScript shooter, MonsterScript at, string part, short damage, WeaponType weapon = WeaponType.Melee)
    {
        var zone = at.Object.Find(part)!.Find("hit zone")!;
        return new DamageMessage(shooter, damage, weapon) { attacker = shooter, tr = zone.Transform, damagePos = zone.Transform.Position };
    }

    public static IEnumerable<TheoryDataRow<string>> Kinds() => Table.Read("monsters").Rows.Select(static row => new TheoryDataRow<string>(row["name"]));

    [Theory]
    [MemberData(nameof(Kinds))]
    public void It_comes_and_strikes_and_can_be_shot(string kind)
    {
        var monster = Make(kind, away: 8);
        Patience.Until(() => own.health < own.maxHealth, AvatarField.Frame);
        Assert.True(Vector3.Distance(monster.Transform.Position, own.Transform.Position) > 0.8f);
        var from = own.Transform.Position + new Vector3(0, 1.05f, 0);
        var chest = monster.Transform.Position + new Vector3(0, 0.9f, 0);
        Assert.True(Physics.Ray(from, chest - from, out var hit, 5, GameLayerMask.bones));
        Assert.Same(monster, hit.Collider.Object.GetAbove<Pawn>());
        Hits.Strike(hit.Collider, hit.Point, from, new DamageMessage(own, 500, WeaponType.Melee) { attacker = own });
        Assert.True(monster.dead);
        Assert.Equal(1, own.kills);
        AvatarField.Frames(2.2f);
        Assert.False(monster.IsAlive);
    }
}
