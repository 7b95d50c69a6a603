using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public class ShotTests
{
    /// <summary>One shot of each kind at somebody within the range does the table's damage, once for each round.</summary>
    [Theory]
    [InlineData(0, 5, 1)]
    [InlineData(4, 9, 1)]
    [InlineData(13, 6, 3)]
    [InlineData(15, 3, 6)]
    [InlineData(15, 0.7f, 1)]
    [InlineData(18, 3, 6)]
    [InlineData(24, 13, 1)]
    [InlineData(25, 13, 1)]
    [InlineData(34, 1.2f, 1)]
    [InlineData(35, 13, 1)]
    public void A_shot_hits_who_stands_before_the_muzzle(int weapon, float distance, int hits)
    {
        using var range = new ShootingRange();
        var held = range.Take(weapon);
        var first = ShootingRange.Dummy.At(new Vector3(0, 0, distance), boxes: 2);
        var behind = ShootingRange.Dummy.At(new Vector3(0, 0, distance + 1));
        range.Shoot();
        Assert.Equal(hits, first.Hits.Count);
        var rounds = range.Catalogue.weaponParams[weapon].UsingBullets;
        Assert.Equal(held.Damage * Math.Max(1, rounds), first.Hits.Sum(hit => hit.Damage));
        Assert.All(first.Hits, hit => Assert.Equal(weapon, hit.Weapon));
        Assert.Empty(behind.Hits);
    }

    [Fact]
    public void A_laser_is_seen_at_every_shot_and_goes_out()
    {
        using var range = new ShootingRange();
        range.Take(25);
        for (var shot = 0; shot < 3; shot++)
        {
            var (origin, direction) = range.Shooter.getCamRay();
            range.Shooter.CreateShot(origin, direction);
            Runtime.Frame(0.02f);
            Runtime.Frame(0.02f);
            Assert.Equal(1, Lit());
            for (var frame = 0; frame < 80; frame++) Runtime.Frame(0.02f);
            Assert.Equal(0, Lit());
        }

        static int Lit() => Scenes.All<LineRenderer>().Count(line => line.Running && line.Object.Root.Name == "bullet");
    }

    /// <summary>One foe stands at 60° to the right, a nearer one at 90° to the left.</summary>
    [Fact]
    public void He_turns_to_whom_he_has_to_turn_least()
    {
        using var range = new ShootingRange();
        range.Take(4);
        ShootingRange.Dummy.At(Vector3.Transform(new Vector3(0, 0, 6), Angles.Rotation(0, 60)));
        ShootingRange.Dummy.At(new Vector3(-3, 0, 0));
        Runtime.Frame(0.02f);
        range.Shooter.PredictAim(15);
        Assert.Equal(15, range.Shooter.rotationX, 0.5f);
        range.Shooter.PredictAim(360);
        Assert.Equal(60, range.Shooter.rotationX, 0.5f);
    }

    /// <summary>Bodies bleed when they are hit, and hide nobody.</summary>
    [Fact]
    public void The_fallen_catch_no_shot_that_meets_somebody_behind_them()
    {
        using var range = new ShootingRange();
        range.Take(4);
        var body = new SceneObject("body") { Parts = { new DeadPawn(), new SceneObject("limb") { Layer = Layers.Bones, Parts = { new BoxCollider { Size = new Vector3(2) } } } } };
        body.Transform.LocalPosition = new Vector3(0, 1, 2);
        Scenes.Add(body);
        var behind = ShootingRange.Dummy.At(new Vector3(0, 0, 6));
        range.Shoot();
        Assert.Single(behind.Hits);
    }

    /// <summary>Kinds of bullets that no weapon of the table has: what each does to the one whom it meets, and to one who stands beside him.</summary>
    [Theory]
    [InlineData(typeof(BulletScript), 1, 0, 0)]
    [InlineData(typeof(BulletExplosiveScript), 1, 1, 0)]
    [InlineData(typeof(FreezeBullet), 1, 0, 1)]
    [InlineData(typeof(BulletGOScript), 1, 0, 0)]
    [InlineData(typeof(RocketScript), 1, 1, 0)]
    public void Each_kind_of_bullet_strikes_in_its_way(Type kind, int hits, int hitsBeside, int frozen)
    {
        using var range = new ShootingRange();
        var weapon = range.Take(4);
        var bullet = new SceneObject("bullet") { Layer = Layers.Item, Parts = { (Component)Activator.CreateInstance(kind)! } };
        if (!kind.IsAssignableTo(typeof(BulletScript)))
        {
            bullet.Add(new Body { Gravity = false });
            bullet.Add(new SphereCollider { Radius = 0.1f });
        }
        weapon.bulletGoPrefab = weapon.bulletGoBluePrefab = new Template(bullet);
        var struck = ShootingRange.Dummy.At(new Vector3(0, 0, 5), boxes: 3);
        var beside = ShootingRange.Dummy.At(new Vector3(1.2f, 0, 5), boxes: 3);
        range.Shoot();
        Assert.Equal((hits, hitsBeside, frozen), (struck.Hits.Count, beside.Hits.Count, struck.Frozen));
    }
}
