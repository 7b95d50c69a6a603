using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>What a player does with what he carries, from the key and the pointer to the harm.</summary>
public sealed class WeaponUseTests : IDisposable
{
    const int Ground = 4, Size = 48, LowWall = 10;
    const int HillFoot = 38, HillSteps = 8;      // half a block each
    const int BurstRifle = 13, Shotgun = 15, Thunder = 18, LongEye = 25, RocketLauncher = 27, GuidedLauncher = 28, GrenadeLauncher = 29, Sword = 32, Knife = 34, OldRifle = 35;
    const int FragGrenade = 0, FreezingGrenade = 2, Mine = 6, Wire = 7, Tnt = 8, LaserMine = 9, Turret = 10, Trap = 25;
    const int BigMagazine = 10;

    static readonly Vector3 middle = new(24.5f, Ground + 0.6f, 24.5f);

    readonly PlayerScript own;

    public WeaponUseTests()
    {
        AvatarField.Open();
        var map = new MapBuilder(Size, 16, Size);
        map.Box(0, 0, 0, Size - 1, Ground, Size - 1, Blocks.Earth);
        map.Box(2, Ground + 1, 4, 6, Ground + 2, 4, Blocks.Brick);
        map.Box(33, Ground + 1, 23, 37, Ground + 2, 26, Blocks.Brick);
        map.Box(11, Ground - 1, 23, 15, Ground, 26, Blocks.Air);
        map.Box(40, Ground + 1, LowWall, 46, Ground + 1, LowWall, Blocks.Brick);
        for (var step = 1; step <= HillSteps; step++)
        {
            var (top, z) = (Ground + (step + 1) / 2, HillFoot + step - 1);
            map.Box(20, Ground + 1, z, 28, top, z, Blocks.Earth);
            if (step % 2 == 1) map.Box(20, top, z, 28, top, z, Blocks.Earth, BlockShapes.LowerSlab);
        }
        Scenes.Add(new SceneObject("world holder") { Parts = { new WorldHolderScript { ASS = BlockContent.Load(), map = map.Save() } } });
        AvatarField.Frame();
        AvatarField.EnterAlone();
        own = AvatarField.Enter(middle);
        AvatarField.Frames(0.5f);
        Zolt.BCS!.gameMode = GameMode.cooperative;
        Zolt.BCS.RebuildPlayersTable(always: true);
        own.vitals.Begin(1000);
    }

    public void Dispose() => Runtime.Stop();

    void Carry(int slot, InventarType type, int number)
    {
        own.fastInventar[slot] = new FastInventar(type, number);
        if (type == InventarType.items) own.GiveItem(own.fastInventar[slot]);
        else own.ChoseFastInventar(slot);
        own.weaponGOScript?.clips = own.weaponGOScript.clipSize;
    }

    void PointAt(Vector3 place)
    {
        var seen = own.cameraComp!.WorldToScreen(place);
        Input.Feed.Point(new Vector2(seen.X, seen.Y));
    }

    [Theory]
    [InlineData(GrenadeLauncher, true), InlineData(GuidedLauncher, true), InlineData(FragGrenade, false)]
    public void What_bursts_does_so_where_he_points(int number, bool isWeapon)
    {
        const float most = 1.5f;
        List<Vector3> aims = isWeapon ? [] : [new(35, Ground + 2.5f, 24.5f), new(13, Ground - 1.5f, 24.5f)];          // on a terrace, in a pit
        for (var distance = 2; distance <= 13; distance++)
            for (var angle = 0; angle < 360; angle += 60)
                aims.Add(middle with { Y = Ground + 0.5f } + Vector3.Transform(new Vector3(0, 0, distance), Angles.Rotation(0, angle)));
        var missed = new List<string>();
        foreach (var aim in aims)
        {
            AvatarField.Frames(Supplies.ITEM_USE_TIMEOUT);
            while (own.rechargingWeapon) AvatarField.Frame();
            if (isWeapon) Carry(PlayerScript.SpecialSlot, InventarType.weapons, number);
            else Carry(PlayerScript.ItemSlot, InventarType.items, number);
            PointAt(aim);
            var place = PressAndFollow(isWeapon ? Key.Pointer0 : Key.G);
            if (Vector3.Distance(place, aim) > most) missed.Add($"{aim}: {place}");
        }
        Assert.Equal([], missed);
    }

    /// <summary>He also points at the sides of the steps, which the camera sees, and higher than a wall may be.</summary>
    [Theory]
    [InlineData(GrenadeLauncher, TeamControllerBase.Red), InlineData(GuidedLauncher, TeamControllerBase.Red)]
    [InlineData(GrenadeLauncher, TeamControllerBase.Blue), InlineData(GuidedLauncher, TeamControllerBase.Blue)]
    public void Up_a_hillside_it_bursts_where_he_points_and_hurts_who_stands_there(int weapon, int side)
    {
        own.SetTeam(side);                               // one of them looks at the steps from below
        own.Transform.Position = new Vector3(24.4f, Ground + 0.6f, HillFoot - 1.5f);
        AvatarField.Frames(1);
        var missed = new List<string>();
        for (var z = HillFoot + 1.3f; z < HillFoot + HillSteps - 1; z += 0.3f)
        {
            AvatarField.Frames(Supplies.ITEM_USE_TIMEOUT);
            while (own.rechargingWeapon) AvatarField.Frame();
            Carry(PlayerScript.SpecialSlot, InventarType.weapons, weapon);
            var aim = new Vector3(24.4f, Ground + 0.5f + 0.5f * ((int)z - HillFoot + 1), z);
            var monster = z % 1 is > 0.3f and < 0.7f ? Come("Walker", aim) : null;
            monster?.Block();
            AvatarField.Frames(0.5f);
            PointAt(aim);
            AvatarField.Frames(0.1f);
            var place = PressAndFollow(Key.Pointer0);
            if (Vector3.Distance(place, aim) > 1.5f || monster is not null && !IsHurt(monster)) missed.Add($"{aim}: {place}");
            Clear();
        }
        Assert.Equal([], missed);
    }

    /// <summary>A big magazine brings ten rounds. Of those that make no whole shot nobody speaks.</summary>
    [Theory]
    [InlineData(OldRifle), InlineData(BurstRifle), InlineData(Shotgun)]
    public void A_big_magazine_holds_as_many_shots_as_the_shop_says(int weapon)
    {
        Zolt.GPS!.weaponsCurrentSkin[weapon, (int)WeaponUpgradeGroup.ammo] = BigMagazine;
        Carry(PlayerScript.MainSlot, InventarType.weapons, weapon);
        PointAt(middle + new Vector3(0, 0, 8));
        var (shots, left) = (0, own.weaponGOScript!.clips);
        Input.Feed.Down(Key.Pointer0);
        while (!own.rechargingWeapon)
        {
            AvatarField.Frame();
            if (own.weaponGOScript.clips < left) shots++;
            left = own.weaponGOScript.clips;
        }
        Input.Feed.Up(Key.Pointer0);
        Assert.Equal(WeaponUpgrade.getUpgradeData(weapon, null, -1, -1).upgradeValue[WeaponUpgradeData.Clip], shots);
    }

    [Fact]
    public void The_shots_of_a_burst_stray_as_far_as_the_shop_says()
    {
        Carry(PlayerScript.MainSlot, InventarType.weapons, BurstRifle);
        PointAt(middle + new Vector3(0, 0, 8));
        AvatarField.Frames(0.3f);
        var ways = new HashSet<float>();
        Input.Feed.Tap(Key.Pointer0);
        for (var frame = 0; frame < 20; frame++)
        {
            AvatarField.Frame();
            foreach (var bullet in Scenes.All<BulletScript>()) ways.Add(MathF.Round(Angles.YawOf(bullet.Transform.Forward), 2));
        }
        var spread = WeaponUpgrade.getUpgradeData(BurstRifle, null, -1, -1).upgradeValue[WeaponUpgradeData.Accuracy];
        Assert.Equal(3, ways.Count);
        Assert.InRange(ways.Max() - ways.Min(), spread / 4, spread);
    }

    /// <summary>It is no half step, over which a blast passes.</summary>
    [Theory, InlineData(1.5f, false), InlineData(3, true)]
    public void Close_behind_a_low_wall_one_is_safe_from_what_bursts_before_it(float away, bool isHurt)
    {
        var monster = Come("Walker", new Vector3(43, Ground + 0.5f, LowWall + 1.5f));
        monster.Block();
        AvatarField.Frames(0.3f);
        Blast.Hurt(new Vector3(43, Ground + 0.6f, LowWall - 0.5f - away), 5, new DamageMessage(own, 40, WeaponType.Grenade), BlastRules.Grenade(0.3f));
        AvatarField.Frames(0.1f);
        Assert.Equal(isHurt, IsHurt(monster));
    }

    /// <summary>He stands close to the wall, and points at what lies behind it.</summary>
    [Fact]
    public void The_ring_lies_where_a_grenade_bursts_that_meets_a_wall()
    {
        own.Transform.Position = new Vector3(32.1f, Ground + 0.6f, 24.5f);
        AvatarField.Frames(0.2f);
        Carry(PlayerScript.ItemSlot, InventarType.items, FragGrenade);
        PointAt(new Vector3(40, Ground + 0.5f, 24.5f));
        var burst = PressAndFollow(Key.G, out var ring);
        Assert.InRange(Vector3.Distance(burst, ring), 0, 1);
    }

    [Theory]
    [InlineData(OldRifle), InlineData(Shotgun), InlineData(Thunder), InlineData(LongEye), InlineData(RocketLauncher), InlineData(GuidedLauncher), InlineData(GrenadeLauncher)]
    [InlineData(Knife), InlineData(Sword)]
    public void Every_kind_of_weapon_hurts_every_monster_that_comes(int weapon)
    {
        var slot = PlayerScript.invSlotOfWeapon(weapon);
        var isBlade = slot == PlayerScript.MeleeSlot;
        if (isBlade) own.fastInventar[slot] = new FastInventar(InventarType.weapons, weapon);
        else Carry(slot, InventarType.weapons, weapon);
        foreach (var kind in MonsterTemplates.Kinds())
        {
            var monster = Come(kind.Name, own.Transform.Position + new Vector3(0, 0, 7));
            if (isBlade && monster is ShootMonsterScript) monster.Transform.Position = own.Transform.Position + new Vector3(0, 0, 1.2f);       // it would keep away
            for (var frame = 0; frame < 500 && !IsHurt(monster); frame++)
            {
                PointAt(monster.Transform.Position + new Vector3(0, 0.6f, 0));
                if (!isBlade) Input.Feed.Down(Key.Pointer0);
                else if (frame % 70 == 0) Input.Feed.Tap(Key.D3);
                AvatarField.Frame();
            }
            Input.Feed.Up(Key.Pointer0);
            Assert.True(IsHurt(monster), $"{kind.Name} comes unharmed");
            Clear();
            AvatarField.Frames(2);
        }
    }

    /// <summary>He lays it before himself, and waits; the monster comes when it is live, or stands there as it becomes so.</summary>
    [Theory]
    [InlineData(FragGrenade, 0), InlineData(FreezingGrenade, 0), InlineData(Tnt, 0), InlineData(Mine, 0.5f), InlineData(Trap, 0.5f)]
    [InlineData(Mine, 5.2f), InlineData(Wire, 1), InlineData(LaserMine, 2.2f), InlineData(Turret, 1), InlineData(Trap, 5.2f)]
    public void Everything_that_is_thrown_or_laid_hurts_a_monster_that_comes_to_him(int item, float before)
    {
        Vector3 ahead = new(0, 0, 1);
        own.Transform.Position = new Vector3(4, Ground + 0.6f, 6.3f);
        if (item == LaserMine) ahead = -ahead;
        AvatarField.Frames(0.2f);
        Carry(PlayerScript.ItemSlot, InventarType.items, item);
        var monster = before > 0 ? null : Come("Walker", own.Transform.Position + new Vector3(0, 0, 7));
        PointAt(monster?.Transform.Position ?? own.Transform.Position + ahead);
        AvatarField.Frames(0.1f);
        Input.Feed.Down(Key.G);
        AvatarField.Frames(0.1f);
        Input.Feed.Up(Key.G);
        AvatarField.Frames(before);
        monster ??= Come("Walker", own.Transform.Position + new Vector3(0, 0, 7));
        for (var frame = 0; frame < 500 && !IsHurt(monster); frame++) AvatarField.Frame();
        Assert.True(IsHurt(monster));
        AvatarField.Frames(0.1f);
        Assert.Equal(item == FreezingGrenade, monster.freezed);
    }

    /// <summary>On the wall before him, however near it is; a monster is none.</summary>
    [Fact]
    public void A_laser_mine_hangs_on_walls_alone()
    {
        const float wall = 4.5f;
        foreach (var away in (float[])[0.4f, 1, 1.9f])
        {
            own.Transform.Position = new Vector3(4, Ground + 0.6f, wall + away);
            LayLaserMine(-Vector3.UnitZ);
            var mine = Assert.Single(Scenes.All<LaserMine>());
            Assert.Equal(new Vector2(wall, 1), new Vector2(MathF.Round(mine.Transform.Position.Z, 2), MathF.Round(mine.Transform.Forward.Z, 2)));
            mine.Object.DestroyNow();
        }
        own.Transform.Position = middle;
        Come("Walker", middle + new Vector3(0, 0, 1.3f)).Block();
        LayLaserMine(Vector3.UnitZ);
        Assert.Empty(Scenes.All<LaserMine>());
    }

    void LayLaserMine(Vector3 way)
    {
        Carry(PlayerScript.ItemSlot, InventarType.items, LaserMine);
        AvatarField.Frames(0.1f);
        PointAt(own.Transform.Position + way);
        AvatarField.Frames(Supplies.ITEM_USE_TIMEOUT);
        Input.Feed.Tap(Key.G);
        AvatarField.Frames(0.1f);
    }

    /// <summary>Heads of monsters are small, and not always on top.</summary>
    [Theory]
    [InlineData(OldRifle, 4, 0.1f), InlineData(RocketLauncher, 7, 1)]
    public void Who_points_at_a_monsters_head_hits_it(int weapon, float distance, float flight)
    {
        foreach (var kind in MonsterTemplates.Kinds())
            for (var angle = 0; angle < 360; angle += 90)
            {
                while (own.rechargingWeapon) AvatarField.Frame();
                Carry(PlayerScript.MainSlot, InventarType.weapons, weapon);
                var monster = Come(kind.Name, own.Transform.Position + Vector3.Transform(new Vector3(0, 0, distance), Angles.Rotation(0, angle)));
                monster.Block();
                monster.Transform.Rotation = Angles.Rotation(0, angle + 180);
                AvatarField.Frames(0.6f);
                Clear(but: monster);
                PointAt(monster.head!.Child("hit zone")!.Get<Collider>()!.Bounds.Center);
                AvatarField.Frames(0.1f);
                Input.Feed.Down(Key.Pointer0);
                AvatarField.Frames(0.04f);
                Input.Feed.Up(Key.Pointer0);
                AvatarField.Frames(flight);
                Assert.True(monster.maxHealth - monster.health >= 40 || monster.dead, $"{kind.Name} at {angle}° loses {monster.maxHealth - monster.health}");
                Clear();
            }
    }

    [Theory]
    [InlineData(Mine, OldRifle), InlineData(Mine, Knife), InlineData(Wire, Knife)]
    public void A_foes_device_on_the_ground_can_be_shot_or_cut(int device, int weapon)
    {
        Zolt.BCS!.gameMode = GameMode.shooter;
        var foe = AvatarField.Enter(middle + new Vector3(0, 0, 12), [1, new Rooms.PropertyTable { [RoomKeys.Nickname] = "foe" }]);
        AvatarField.Frames(0.2f);
        foe.Object.Get<BotScript>()?.Enabled = false;
        var laid = Net.Instantiate(device == Mine ? "Mine" : "BarbedWire", middle + new Vector3(0, 0, 1.2f), Quaternion.Identity)!;
        laid.Send(Messages.Owner, foe);
        AvatarField.Frames(0.3f);
        PointAt(laid.Transform.Position);
        AvatarField.Frames(0.1f);
        own.fastInventar[PlayerScript.MeleeSlot] = new FastInventar(InventarType.weapons, Knife);
        if (weapon != Knife) Carry(PlayerScript.MainSlot, InventarType.weapons, weapon);
        for (var blow = 0; blow < 3 && laid.IsAlive; blow++)
        {
            Input.Feed.Tap(weapon == Knife ? Key.D3 : Key.Pointer0);
            AvatarField.Frames(1.4f);
        }
        Assert.False(laid.IsAlive);
    }

    /// <summary>Both are special weapons, but the launcher comes from the arsenal and lies in the main slot.</summary>
    [Fact]
    public void To_show_the_bomb_does_not_load_a_launcher()
    {
        own.fastInventar[PlayerScript.MainSlot] = new FastInventar(InventarType.weapons, RocketLauncher);
        own.fastInventar[PlayerScript.SpecialSlot] = KnownEntries.Bomb;
        own.ChoseFastInventar(PlayerScript.MainSlot);
        own.weaponGOScript!.clips = 0;
        own.ChoseFastInventar(PlayerScript.SpecialSlot);
        own.ChoseFastInventar(PlayerScript.MainSlot);
        Assert.Equal((RocketLauncher, 0), (own.currentWeapon, own.weaponGOScript.clips));
    }

    /// <summary>Removes all monsters but one, also those that another one has brought.</summary>
    static void Clear(MonsterScript? but = null)
    {
        foreach (var left in MonsterScript.All.ToArray())
            if (left != but) left.Object.DestroyNow();
    }

    static bool IsHurt(MonsterScript monster) => monster.dead || monster.health < monster.maxHealth;

    static MonsterScript Come(string kind, Vector3 place)
    {
        var monster = Net.Instantiate(kind, place, Quaternion.Identity)!.Get<MonsterScript>()!;
        AvatarField.Frame();
        return monster;
    }

    /// <summary>Presses a key, and returns where the thing was last seen that it has let fly.</summary>
    Vector3 PressAndFollow(Key key) => PressAndFollow(key, out _);

    /// <param name="ring">Where it was to burst.</param>
    Vector3 PressAndFollow(Key key, out Vector3 ring)
    {
        Vector3? last = null;
        Input.Feed.Down(key);
        AvatarField.Frames(0.04f);
        ring = own.shootingSectorController!.defeatRadius.Transform.Position;
        Input.Feed.Up(key);
        for (var frame = 0; frame < 500; frame++)
        {
            var charge = Scenes.All<NetCharge>().SingleOrDefault(static charge => charge.Object.Active);
            if (charge is null && last is not null) break;
            last = charge?.Transform.Position ?? last;
            AvatarField.Frame();
        }
        return last ?? throw new InvalidOperationException("Nothing flies.");
    }
}
