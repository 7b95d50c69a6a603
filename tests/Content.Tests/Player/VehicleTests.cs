using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>A car and a mounted gun on a wide floor, the player, and a bot that stands still.</summary>
public sealed class VehicleTests : IDisposable
{
    const int AssaultRifle = 10;

    static readonly Vector3 place = AvatarField.Middle + new Vector3(0, 0.2f, 0);

    readonly PlayerScript own, foe;

    public VehicleTests()
    {
        AvatarField.Open();
        AvatarField.MakePlain();
        AvatarField.EnterAlone();
        Zolt.BCS!.gameProcess = BattleControllerScript.GameProcess.game;
        Zolt.BCS.damegeDelay = 0;
        Scenes.Add(Block(new Vector3(24, 2.5f, 24), new Vector3(60, 1, 60)));
        own = AvatarField.Enter(place + new Vector3(0, 0, -3));
        foe = AvatarField.Enter(place + new Vector3(0, 0, 10), [1, new PropertyTable { [RoomKeys.Nickname] = "Rob" }]);
        foe.Object.Get<BotScript>()?.Enabled = false;
        AvatarField.Frames(0.5f);
        own.GetNewWeapon(AssaultRifle, 30, null);
        foreach (var avatar in (PlayerScript[])[own, foe]) avatar.vitals.Begin(1000);
    }

    public void Dispose() => Runtime.Stop();

    static SceneObject Block(Vector3 middle, Vector3 size) => new("block") { Layer = Layers.World, Parts = { new BoxCollider { Center = middle, Size = size } } };

    static T Make<T>(Template template) where T : TransportScript
    {
        Net.Announce(template);
        var made = Net.InstantiateForRoom(template.Name, place, Quaternion.Identity)!.Get<T>()!;
        AvatarField.Frames(0.5f);
        return made;
    }

    static SimpleCarScript Car() => Make<SimpleCarScript>(Zolt.ASS3!.transportTemplates[0]);

    void Board(TransportScript vehicle, PlayerScript avatar)
    {
        vehicle.TryToDrive(avatar.onlineId);
        AvatarField.Frames(0.1f);
        Assert.True(avatar.isDriveTransport);
    }

    static void Tap(Key key)
    {
        Input.Feed.Down(key);
        AvatarField.Frame();
        Input.Feed.Up(key);
        AvatarField.Frames(0.1f);
    }

    sealed class Herald : Component
    {
        public bool HasHeard { get; private set; }
        void TriggerExitReached() => HasHeard = true;
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_car_takes_its_people_through_a_missions_exit_and_is_nobody_by_itself(bool isManned)
    {
        var (car, herald) = (Car(), new Herald());
        if (isManned) Board(car, own);
        Zolt.BCS!.Object.Add(herald);
        Scenes.Add(new SceneObject("exit")
        {
            Layer = Layers.Item, Transform = { Position = car.Transform.Position }, Parts = { new MissionExit(), new BoxCollider { Trigger = true, Size = new Vector3(4) } },
        });
        AvatarField.Frames(0.2f);
        Assert.Equal(isManned, herald.HasHeard);
    }

    /// <summary>Whatever strikes it, its hull takes all, and those who sit in it a third, once.</summary>
    [Theory]
    [InlineData("bullet", 30), InlineData("blast", 30), InlineData("surroundings", 30), InlineData("bullet", 2)]
    public void Harm_to_a_vehicle_reaches_those_inside_once(string cause, short damage)
    {
        var car = Car();
        Board(car, foe);
        var beside = car.Transform.Position + new Vector3(0, 0.6f, 3);
        var hit = new DamageMessage(own, damage, WeaponType.Grenade) { attacker = own };
        if (cause == "bullet") new BulletMessage(own, beside, beside - Vector3.UnitZ) { maxDistance = 5, fatalDistance = 5 }.Fire(own.weaponGOScript!.bulletGoPrefab!, hit);
        else if (cause == "blast") Blast.Hurt(beside, 4, hit, BlastRules.Grenade(1));
        else Hits.Deliver(car.Object, new DamageMessage { damage = damage, id_killer = DamageMessage.Environment });
        AvatarField.Frames(0.2f);
        Assert.Equal((300 - damage, 1000 - damage / 3), (car.health, foe.health));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_flash_grenade_blinds_who_sits_in_a_car_or_behind_a_gun(bool isCar)
    {
        const int flash = 1;
        TransportScript vehicle = isCar ? Car() : Make<SimpleTurelScript>(new Template(MountedGun.Build()));
        Board(vehicle, own);
        foe.DoUseMagic(flash, new Vector3(0, 3, -4));
        AvatarField.Frames(2.2f);
        Assert.True(own.sight!.isBlind);
    }

    /// <summary>The driver has no hand free; beside him one shoots, and never the own car.</summary>
    [Fact]
    public void Keys_change_the_seat_and_with_it_who_may_shoot()
    {
        var car = Car();
        Board(car, own);
        var weapon = own.currentWeapon;
        var seen = own.cameraComp!.WorldToScreen(foe.Transform.Position + Vector3.UnitY);
        Input.Feed.Point(new Vector2(seen.X, seen.Y));
        Input.Feed.Down(Key.Pointer0);
        AvatarField.Frames(1);
        Assert.Equal((1000, 0), (foe.health, own.transportToDrivePlace));

        Tap(Key.D2);
        AvatarField.Frames(1.5f);
        Input.Feed.Up(Key.Pointer0);
        Assert.Equal((1, weapon, 300), (own.transportToDrivePlace, own.currentWeapon, car.health));
        Assert.True(foe.health < 1000);
    }

    /// <summary>The first digits are seats; the other keys do what they do on foot, and nothing while the player is frozen.</summary>
    [Fact]
    public void Who_sits_in_a_car_heals_himself_and_takes_aim()
    {
        const int kit = 2;
        var car = Car();
        Board(car, own);
        own.fastInventar[7] = new(InventarType.spec, kit);
        Zolt.GPS!.inventarSpecItems[kit] = Expiry.LongFromNow;
        own.vitals.Hurt(own.health - 10);
        own.Freezing(1);
        Input.Feed.Down(Key.W);
        Tap(Key.D8);
        AvatarField.Frames(0.5f);
        Assert.Equal(10, own.health);
        Assert.InRange(car.Velocity.Length(), 0, 0.2f);
        while (own.freezed) AvatarField.Frame();
        Tap(Key.D8);
        Tap(Key.Pointer1);
        AvatarField.Frames(0.5f);
        Input.Feed.Up(Key.W);
        Assert.True(own.health > 10 && car.Velocity.Length() > 1);
        Assert.False(own.aimMode, "a driver has no hand free");
        Tap(Key.D2);
        Tap(Key.Pointer1);
        Assert.True(own.aimMode);
    }

    [Fact]
    public void Nobody_lays_a_trap_into_his_own_car()
    {
        const int trap = 25;
        var car = Car();
        own.fastInventar[5] = new(InventarType.items, trap);
        Zolt.GPS!.inventarItems[trap] = 2;
        Board(car, own);
        Tap(Key.D6);
        Assert.Empty(Scenes.All<TrapScript>());
        Tap(Key.F);
        AvatarField.Frames(0.5f);
        Tap(Key.D6);
        Assert.Single(Scenes.All<TrapScript>());
    }

    /// <summary>He gets out beside his seat, where there is a wall on the other side, and also when he dies or his car does.</summary>
    [Theory]
    [InlineData("key"), InlineData("death"), InlineData("wreck")]
    public void Who_gets_out_stands_beside_the_car_and_in_no_wall(string how)
    {
        var car = Car();
        Scenes.Add(Block(car.Transform.Position + new Vector3(-1.6f, 1, 0), new Vector3(1, 4, 6)));
        Board(car, own);
        if (how == "key") Tap(Key.F);
        else if (how == "death") own.Die(0, 0, false, 0, 0);
        else car.ApplyDamage(new DamageMessage { damage = 300, id_killer = DamageMessage.Environment });
        AvatarField.Frames(0.3f);
        Assert.False(own.isDriveTransport);
        Assert.Equal(0, car.driversId[0]);
        Assert.InRange(own.Transform.Position.X - place.X, 0.9f, 2.5f);
        Assert.Equal((how == "death", how == "wreck"), (own.dead, car.isDead));
    }

    [Fact]
    public void A_car_drives_brakes_and_turns_by_keys()
    {
        var car = Car();
        Board(car, own);
        Input.Feed.Down(Key.W);
        AvatarField.Frames(2);
        Assert.InRange(car.Velocity.Z, 5, 13);
        Input.Feed.Up(Key.W);
        Input.Feed.Down(Key.S);
        AvatarField.Frames(0.6f);
        Assert.InRange(car.Velocity.Z, -2, 3);
        Input.Feed.Up(Key.S);
        Input.Feed.Down(Key.W);
        AvatarField.Frames(1);
        Input.Feed.Down(Key.D);
        AvatarField.Frames(1);
        Input.Feed.Up(Key.D);
        Input.Feed.Up(Key.W);
        Assert.True(car.Transform.Forward.X > 0.2f);
        Assert.InRange(Vector3.Distance(own.Transform.Position, car.GetDriveTransform(0).Position), 0, 0.01f);
        AvatarField.Frames(2);
        Assert.Equal(0, car.ruleRotate);
    }

    /// <summary>A driver who cuts a corner loses some speed there, and goes on without a turn of his own.</summary>
    [Theory]
    [InlineData(-1.1f), InlineData(1)]
    public void A_pillar_that_a_car_clips_doesnt_hold_it(float beside)
    {
        var car = Car();
        Board(car, own);
        Scenes.Add(Block(place + new Vector3(beside, 1, 8), new Vector3(1, 4, 1)));
        Input.Feed.Down(Key.W);
        AvatarField.Frames(4);
        Input.Feed.Up(Key.W);
        Assert.True(car.Transform.Position.Z > place.Z + 10, $"It hangs at {car.Transform.Position:0.0}.");
    }

    /// <summary>He has got in there somehow, and tries both ways.</summary>
    [Fact]
    public void A_car_between_two_walls_is_led_back_to_where_it_came_from()
    {
        var car = Car();
        Board(car, own);
        Input.Feed.Down(Key.W);
        AvatarField.Frames(2);
        Input.Feed.Up(Key.W);
        AvatarField.Frames(1);
        var there = car.Transform.Position;
        foreach (var side in (float[])[-2, 2]) Scenes.Add(Block(there + new Vector3(0, 1, side), new Vector3(6, 4, 1)));
        for (var half = 0; half < 6; half++)
        {
            Input.Feed.Down(half % 2 == 0 ? Key.W : Key.S);
            AvatarField.Frames(1);
            Input.Feed.Up(half % 2 == 0 ? Key.W : Key.S);
        }
        Assert.InRange(Vector3.Distance(car.Transform.Position, there), 2.5f, 12);
        Assert.True(own.isDriveTransport);
    }

    /// <summary>He pushes against a wall for a while before he thinks of going back, or brakes, waits for a friend and goes on.</summary>
    [Theory]
    [InlineData(Key.W, 7, 0, Key.S), InlineData(Key.S, 0.9f, 5, Key.W)]
    public void A_car_that_can_go_on_isnt_led_back(Key first, float seconds, float rest, Key then)
    {
        var car = Car();
        Board(car, own);
        Scenes.Add(Block(place + new Vector3(0, 1, 16), new Vector3(9, 4, 1)));
        Drive(Key.W, 1.5f);
        Drive(first, seconds);
        AvatarField.Frames(rest);
        Drive(then, 1);

        void Drive(Key key, float seconds)
        {
            Input.Feed.Down(key);
            for (var passed = 0f; passed < seconds; passed += 0.02f)
            {
                var before = car.Transform.Position;
                AvatarField.Frame();
                Assert.InRange(Vector3.Distance(before, car.Transform.Position), 0, 0.5f);
            }
            Input.Feed.Up(key);
        }
    }

    /// <summary>A volley is two bullets; here they follow each other faster than usual.</summary>
    [Fact]
    public void A_mounted_gun_fires_until_it_is_too_hot()
    {
        var gun = Make<SimpleTurelScript>(new Template(MountedGun.Build()));
        gun.shootDeltaTime = 0.2f;
        Board(gun, own);
        var seen = own.cameraComp!.WorldToScreen(foe.Transform.Position + Vector3.UnitY);
        Input.Feed.Point(new Vector2(seen.X, seen.Y));
        AvatarField.Frames(0.2f);
        Input.Feed.Down(Key.Pointer0);
        AvatarField.Frames(0.9f);
        Assert.InRange(1000 - foe.health, 6 * 14, 10 * 14);
        own.Freezing(1);
        AvatarField.Frames(0.3f);
        var unharmed = foe.health;
        AvatarField.Frames(0.5f);
        Assert.Equal(unharmed, foe.health);          // frozen hands fire nothing, though they were holding the trigger
        for (var frame = 0; frame < 500 && gun.overHeat < 1; frame++) AvatarField.Frame();
        AvatarField.Frames(0.3f);
        var before = foe.health;
        AvatarField.Frames(1);
        Assert.Equal((before, 200), (foe.health, gun.health));
        AvatarField.Frames(2);
        Input.Feed.Up(Key.Pointer0);
        Assert.True(foe.health < before);
    }
}
