using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public class BlastTests
{
    public static TheoryData<BlastRules, float, float> Rules => new()
    {
        { BlastRules.Charge, 0.69f, 1 }, { BlastRules.Charge, 0.71f, 0.29f }, { BlastRules.Charge, 1, 0 },
        { BlastRules.Bullet, 0.2f, 1 }, { BlastRules.Bullet, 0.6f, 0.6f }, { BlastRules.Bullet, 1, 0.2f },
        { BlastRules.Grenade(0.3f), 0.65f, 0.65f }, { BlastRules.Grenade(0.3f), 1, 0.3f },
        { BlastRules.Missile, 0, 1 }, { BlastRules.Missile, 0.75f, 0.25f },
    };

    [Theory, MemberData(nameof(Rules))]
    public void Every_explosive_fades_in_its_own_way(BlastRules rules, float share, float left) =>
        Assert.Equal(left, rules.Factor(share), 0.001f);

    /// <summary>However many boxes a body has, and whatever lies about.</summary>
    [Fact]
    public void Everybody_around_is_hurt_once_and_by_his_distance()
    {
        using var range = new ShootingRange();
        var near = ShootingRange.Dummy.At(new Vector3(2, 0, 0), boxes: 6);
        var far = ShootingRange.Dummy.At(new Vector3(0, 0, 3.2f), boxes: 6);
        var away = ShootingRange.Dummy.At(new Vector3(0, 0, 9));
        var sheltered = ShootingRange.Dummy.At(new Vector3(-3, 0, 0));
        Scenes.Add(new SceneObject("wall") { Layer = Layers.World, Parts = { new BoxCollider { Center = new Vector3(-1.5f, 1, 0), Size = new Vector3(0.5f, 4, 4) } } });
        Runtime.Frame(0.02f);
        Blast.Hurt(new Vector3(0, 0.8f, 0), 4, new DamageMessage { damage = 100, attacker = range.Shooter }, BlastRules.Charge);
        Assert.Equal(100, Assert.Single(near.Hits).Damage);
        Assert.InRange(Assert.Single(far.Hits).Damage, 20, 30);
        Assert.Empty(away.Hits);
        Assert.Empty(sheltered.Hits);
    }

    /// <summary>What is thrown comes down where it was meant to, higher and lower ground included.</summary>
    [Theory]
    [InlineData(3, 0), InlineData(12, 0), InlineData(8, 2), InlineData(8, -3)]
    public void A_throw_comes_down_at_its_place(float distance, float rise)
    {
        var from = new Vector3(4, 1, 7);
        var to = from + new Vector3(0, rise, distance);
        foreach (var start in new[] { Ballistics.At45(from, to), (Ballistics.Direction(from, to, 20) ?? default) * 20 })
        {
            var seconds = distance / start.Z;
            Assert.Equal(rise, start.Y * seconds - 9.81f * seconds * seconds / 2, 0.01f);
        }
        Assert.Equal(Vector3.Zero, Ballistics.At45(from, from));
        Assert.Null(Ballistics.Direction(from, to, 2));
    }
}
