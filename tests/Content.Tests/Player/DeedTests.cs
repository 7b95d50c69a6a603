using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>What an avatar on a wide floor does with what he holds, and what the floor does to him.</summary>
public sealed class DeedTests : IDisposable
{
    const int AssaultRifle = 10, Bomb = 26, RocketLauncher = 27, GuidedLauncher = 28, GrenadeLauncher = 29, Knife = 34, Silencer = 4;

    readonly PlayerScript own;

    public DeedTests()
    {
        AvatarField.Open();
        AvatarField.EnterAlone();
        Scenes.Add(new SceneObject("floor") { Layer = Layers.World, Parts = { new BoxCollider { Center = new Vector3(24, 2.5f, 24), Size = new Vector3(60, 1, 60) } } });
        own = AvatarField.Enter(AvatarField.Middle);
        AvatarField.Frames(0.5f);
    }

    public void Dispose() => Runtime.Stop();

    sealed class Site : GameTypeControllerBase
    {
        public override bool canPlant(Vector3 place) => Vector3.Distance(place, AvatarField.Middle) < 4;
    }

    static void Hold(float seconds, params Key[] keys)
    {
        foreach (var key in keys) Input.Feed.Down(key);
        AvatarField.Frames(seconds);
        foreach (var key in keys) Input.Feed.Up(key);
        AvatarField.Frames(0.2f);
    }

    [Fact]
    public void A_bomb_is_planted_by_who_stays_at_it_where_the_battle_allows_it()
    {
        static int Planted() => Scenes.All<NetView>().Count(view => view.Object.Name == "BombDrop");
        own.GetNewWeapon(Bomb, 1, null);
        Hold(6, Key.Pointer0);
        Assert.Equal(0, Planted());

        var rules = new Site { battle = Zolt.BCS! };
        Scenes.Add(new SceneObject("rules") { Parts = { rules } });
        Zolt.BCS!.gameTypeController = rules;
        Hold(4.5f, Key.Pointer0);
        Hold(6, Key.Pointer0, Key.W);
        Assert.Equal((0, Bomb), (Planted(), own.currentWeapon));

        own.Transform.Position = AvatarField.Middle;
        Hold(5.5f, Key.Pointer0);
        Assert.Equal(1, Planted());
        Assert.NotEqual(Bomb, own.currentWeapon);
        Assert.Equal(FastInventar.NONE, own.fastInventar[PlayerScript.SpecialSlot]);
    }

    [Fact]
    public void A_found_weapon_keeps_its_modules_also_after_a_blow()
    {
        own.GetNewWeapon(AssaultRifle, 12, [-1, -1, Silencer, -1, -1, -1]);
        var (code, rounds) = (own.currentWeaponSetup, own.weaponGOScript!.clips);
        own.GetNewWeapon(Knife, 0, null);
        AvatarField.Frames(0.3f);
        Assert.Equal(code, own.currentWeaponSetup);
        own.Strike();
        AvatarField.Frames(0.3f);
        Assert.Equal(Knife, own.currentWeapon);
        AvatarField.Frames(1);
        Assert.Equal((code, 12, 12), (own.currentWeaponSetup, (int)own.weaponGOScript!.clips, (int)rounds));
    }

    /// <summary>Launchers and thrown grenades: they burst at whom one points at, and hurt him once.</summary>
    [Theory]
    [InlineData(RocketLauncher, 5), InlineData(RocketLauncher, 12)]
    [InlineData(GuidedLauncher, 5), InlineData(GuidedLauncher, 12)]
    [InlineData(GrenadeLauncher, 5), InlineData(GrenadeLauncher, 12)]
    [InlineData(0, 5), InlineData(0, 12)]
    public void What_flies_bursts_where_one_points(int weapon, float distance)
    {
        var other = AvatarField.Enter(AvatarField.Middle + new Vector3(0, 0, distance), [1, new PropertyTable { [RoomKeys.Nickname] = "Rob" }]);
        other.Object.Get<BotScript>()?.Enabled = false;
        AvatarField.Frames(0.5f);
        other.vitals.Begin(1000);
        other.vitals.Protect(0);
        var seen = own.cameraComp!.WorldToScreen(other.Transform.Position + Vector3.UnitY);
        Input.Feed.Point(new Vector2(seen.X, seen.Y));
        if (weapon > 0) own.GetNewWeapon(weapon, 1, null);
        else
        {
            own.GiveItem(KnownEntries.FragGrenade);
            Hold(0.3f, Key.G);
        }
        if (weapon > 0) Hold(0.1f, Key.Pointer0);
        AvatarField.Frames(3);
        Assert.InRange(1000 - other.health, 50, 130);
    }

    /// <summary>12 points four times a second.</summary>
    [Fact]
    public void Ground_that_burns_hurts_whoever_stands_on_it()
    {
        own.vitals.Begin(1000);
        own.vitals.Protect(0);
        var fire = new SceneObject("fire") { Parts = { new DamageIfCollision(), new BoxCollider { Trigger = true, Size = new Vector3(2) } } };
        fire.Transform.LocalPosition = AvatarField.Middle;
        Scenes.Add(fire);
        AvatarField.Frames(2);
        Assert.InRange(1000 - own.health, 84, 108);
        own.Transform.Position += new Vector3(5, 0, 0);
        AvatarField.Frames(0.3f);
        var left = own.health;
        AvatarField.Frames(1);
        Assert.Equal(left, own.health);
    }
}
