using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>Keys that are pressed together, too early, or at the wrong moment.</summary>
public sealed class HandTests : IDisposable
{
    const int Pistol = 0, Revolver = 1, HeavyPistol = 2, AssaultRifle = 10, SniperRifle = 24, RocketLauncher = 27, GrenadeLauncher = 29, Shotgun = 15, DoubleBarrel = 16, Knife = 34, OldRifle = 35;

    readonly PlayerScript own;

    public HandTests()
    {
        AvatarField.Open();
        AvatarField.EnterAlone();
        Scenes.Add(new SceneObject("floor") { Layer = Layers.World, Parts = { new BoxCollider { Center = new Vector3(24, 2.5f, 24), Size = new Vector3(60, 1, 60) } } });
        own = AvatarField.Enter(AvatarField.Middle);
        AvatarField.Frames(0.5f);
        foreach (var (slot, weapon) in new[] { OldRifle, Pistol, Knife }.Index()) own.fastInventar[slot] = new FastInventar(InventarType.weapons, weapon);
        own.ChoseFirstAvailWeapon();
    }

    public void Dispose() => Runtime.Stop();

    static PlayerScript Meet(Vector3 away, string name = "Rob", int team = 1)
    {
        var other = AvatarField.Enter(AvatarField.Middle + away, [team, new PropertyTable { [RoomKeys.Nickname] = name }]);
        other.Object.Get<BotScript>()?.Enabled = false;
        AvatarField.Frames(1.2f);                        // it isn't shown at once
        other.vitals.Begin(1000);
        other.vitals.Protect(0);
        return other;
    }

    void PointAt(PlayerScript other, float height)
    {
        var seen = own.cameraComp!.WorldToScreen(other.Transform.Position + new Vector3(0, height, 0));
        Input.Feed.Point(new Vector2(seen.X, seen.Y));
        AvatarField.Frames(0.1f);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_grenade_that_was_aimed_before_one_died_or_opened_the_menu_stays_in_the_hand(bool dies)
    {
        own.GiveItem(KnownEntries.FragGrenade);
        Input.Feed.Down(Key.G);
        AvatarField.Frames(0.3f);
        var ring = own.shootingSectorController!.defeatRadius;
        Assert.True(ring.ActiveSelf);
        if (dies) own.Die(0, 0, false, 0, 0);
        else own.paused = true;
        AvatarField.Frames(0.3f);
        Assert.False(ring.ActiveSelf);
        Input.Feed.Up(Key.G);
        AvatarField.Frames(0.1f);
        own.paused = false;
        while (own.dead) AvatarField.Frame();
        AvatarField.Frames(0.3f);
        Assert.Empty(Scenes.All<NetGrenadeScript>());
    }

    [Fact]
    public void A_blow_strikes_once_also_while_the_trigger_is_held()
    {
        var other = Meet(new Vector3(0, 0, 1.2f));
        PointAt(other, 0.9f);
        own.Strike();
        Input.Feed.Down(Key.Pointer0);
        AvatarField.Frames(0.55f);
        var once = 1000 - other.health;
        Assert.InRange(once, 1, 40);
        while (own.currentWeapon == Knife) AvatarField.Frame();
        Assert.Equal((OldRifle, once), (own.currentWeapon, 1000 - other.health));
    }

    [Fact]
    public void Who_draws_his_pistol_during_a_blow_keeps_it_and_has_no_shot_for_nothing()
    {
        var other = Meet(new Vector3(0, 0, 1.2f));
        PointAt(other, 0.9f);
        Input.Feed.Tap(Key.D3);
        AvatarField.Frame();
        Input.Feed.Tap(Key.D2);
        AvatarField.Frames(1.5f);
        Assert.Equal((Pistol, 1000), (own.currentWeapon, other.health));
    }

    /// <summary>In every direction. One looks from above, so the head hides much of the body.</summary>
    [Theory]
    [InlineData(0.2f, 0)]
    [InlineData(1.6f, 12)]
    public void Who_points_at_a_head_hits_it(float height, int headshots)
    {
        var hits = 0;
        var other = Meet(new Vector3(0, 0, 4));
        for (var angle = 0; angle < 360; angle += 30)
        {
            other.Transform.Position = AvatarField.Middle + Vector3.Transform(new Vector3(0, 0, 4), Angles.Rotation(0, angle));
            other.Steer(other.Transform.Position, other.Transform.Rotation, Vector3.Zero);
            other.vitals.Begin(1);
            AvatarField.Frames(0.6f);
            PointAt(other, height);
            var before = Zolt.BCS!.bonusCounters.headshots;
            Input.Feed.Down(Key.Pointer0);
            AvatarField.Frames(0.1f);
            Input.Feed.Up(Key.Pointer0);
            AvatarField.Frames(0.2f);
            Assert.True(other.dead, $"missed at {angle}°");
            hits += Zolt.BCS.bonusCounters.headshots - before;
            while (other.dead) AvatarField.Frame();
            other.vitals.Protect(0);
        }
        Assert.InRange(hits, headshots * 0.8f, headshots);
    }

    [Fact]
    public void A_found_gun_takes_the_place_of_a_launcher_and_leaves_the_other_one_alone()
    {
        own.fastInventar[PlayerScript.MainSlot] = new FastInventar(InventarType.weapons, RocketLauncher);
        own.fastInventar[PlayerScript.SpecialSlot] = new FastInventar(InventarType.weapons, GrenadeLauncher);
        own.GetNewWeapon(AssaultRifle, 12, null);
        Assert.Equal((AssaultRifle, AssaultRifle, GrenadeLauncher),
            (own.currentWeapon, own.fastInventar[PlayerScript.MainSlot].Num, own.fastInventar[PlayerScript.SpecialSlot].Num));
    }

    [Fact]
    public void Of_two_guns_that_lie_together_one_can_take_both()
    {
        foreach (var weapon in (int[])[AssaultRifle, RocketLauncher])
            Net.Instantiate(WeaponWorld.TemplateName, AvatarField.Middle, Quaternion.Identity, 0, WeaponWorld.DataOf(weapon, [-1, -1, -1, -1, -1, -1], 12));
        var taken = new HashSet<int>();
        for (var time = 0; time < 2; time++)
        {
            AvatarField.Frames(0.3f);
            Input.Feed.Tap(Key.E);
            AvatarField.Frames(0.3f);
            taken.Add(own.currentWeapon);
        }
        Assert.Equal([AssaultRifle, RocketLauncher], taken.Order());
    }

    [Fact]
    public void A_found_gun_is_lost_with_ones_life_also_among_friends()
    {
        Zolt.BCS!.gameMode = GameMode.cooperative;
        own.GetNewWeapon(AssaultRifle, 12, [-1, -1, 4, -1, -1, -1]);
        Assert.NotEmpty(own.slots.Found);
        own.Die(0, 0, false, 0, 0);
        Assert.Empty(own.slots.Found);
    }

    [Fact]
    public void The_key_of_the_gun_in_hand_breaks_no_reload_off()
    {
        Zolt.GPS!.weaponsCurrentSkin[OldRifle, 0] = 2;
        own.ChoseFastInventar(1);
        own.ChoseFastInventar(0);
        own.weaponGOScript!.clips = 3;
        own.ReloadGun();
        AvatarField.Frames(0.5f);
        Input.Feed.Tap(Key.D1);
        AvatarField.Frames(0.2f);
        Assert.True(own.rechargingWeapon);
    }

    [Fact]
    public void The_key_that_turns_to_a_foe_counts_also_between_two_shots()
    {
        Meet(new Vector3(0, 0, 5));
        Input.Feed.Point(new Vector2(Screen.Width * 0.9f, Screen.Height * 0.5f));
        AvatarField.Frames(0.2f);
        own.trigger.Wait(0.3f);
        Input.Feed.Tap(Key.C);
        AvatarField.Frames(0.2f);
        Assert.True(MathF.Abs(own.rotationX) > 45);
        AvatarField.Frames(0.2f);
        Assert.Equal(0, Angles.Difference(own.rotationX, 0), 2f);
    }

    /// <summary>Nor do his stretched arms; one who stands farther ahead still is in the way.</summary>
    [Theory]
    [InlineData(OldRifle, 0, true), InlineData(OldRifle, 0.7f, true), InlineData(OldRifle, 2, false)]
    [InlineData(Shotgun, 0.7f, true), InlineData(Shotgun, 2, false)]
    public void A_friend_around_the_muzzle_swallows_no_shot(int weapon, float ahead, bool hits)
    {
        (Zolt.BCS!.gameType, Zolt.BCS.gameMode) = (GameType.teams, GameMode.teams);
        own.GetNewWeapon(weapon, 12, null);
        own.SetTeam(0);
        var (foe, friend) = (Meet(new Vector3(0, 0, 5)), Meet(new Vector3(0, 0, ahead), "Ann", team: 0));
        (foe.team, friend.team) = (1, 0);
        PointAt(foe, 0.9f);
        Input.Feed.Down(Key.Pointer0);
        AvatarField.Frames(0.1f);
        Input.Feed.Up(Key.Pointer0);
        AvatarField.Frames(0.2f);
        Assert.Equal((hits, 1000), (foe.health < 1000, friend.health));
    }

    [Fact]
    public void Who_is_frozen_neither_stabs_nor_heals()
    {
        const int kit = 2;
        var other = Meet(new Vector3(0, 0, 1.2f));
        PointAt(other, 0.9f);
        own.fastInventar[7] = new(InventarType.spec, kit);
        Zolt.GPS!.inventarSpecItems[kit] = Expiry.LongFromNow;
        own.vitals.Hurt(own.health - 10);
        own.Freezing(1);
        var results = new List<(bool Healed, bool Struck)>();
        for (var time = 0; time < 2; time++)
        {
            foreach (var key in (Key[])[Key.D8, Key.D3])
            {
                Input.Feed.Tap(key);
                AvatarField.Frames(0.4f);
            }
            results.Add((own.health > 10, other.health < 1000));
            while (own.freezed) AvatarField.Frame();
        }
        Assert.Equal([(false, false), (true, true)], results);
    }

    /// <summary>Others have entered and laid their mines while he still thought about it.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public void Who_has_chosen_his_side_sees_who_and_what_belongs_to_it(int side)
    {
        var battle = Zolt.BCS!;
        (battle.gameType, battle.gameMode, battle.ps) = (GameType.captureTheFlag, GameMode.teams, null);
        PlayerScript[] others = [Meet(new Vector3(0, 0, 5), "Rob", team: 0), Meet(new Vector3(3, 0, 5), "Ann", team: 1)];
        var mines = others.Select(static other =>
        {
            var mine = Net.Instantiate("Mine", other.Transform.Position, Quaternion.Identity)!;
            mine.Send(Messages.Owner, other);
            return mine.Get<MinaScript>()!;
        }).ToArray();
        Assert.Equal(BattleControllerScript.sideColor, others.Select(static other => other.skin!.GetBelow<MeshRenderer>()!.Outline!.Value));            // as a player who only watches
        battle.ps = own;
        own.SetTeam(side);
        Assert.Equal(BattleControllerScript.sideColor, others.Select(static other => other.skin!.GetBelow<MeshRenderer>()!.Outline!.Value));
        Assert.Equal([side == 0, side == 1], mines.Select(static mine => mine.blueMesh!.ActiveSelf));
    }

    [Fact]
    public void Bots_come_back_one_after_the_other()
    {
        PlayerScript[] bots = [.. Enumerable.Range(0, 6).Select(static number => Meet(new Vector3(2 * number - 5, 0, 8), $"{number}"))];
        foreach (var bot in bots) bot.Die(0, 0, false, 0, 0);
        var rest = own.playerConfig.respawnTime;
        var waits = bots.Select(static bot => bot.nextRespawnTime - Time.Now).ToArray();
        Assert.All(waits, wait => Assert.InRange(wait, rest, rest + 5));
        Assert.True(waits.Max() - waits.Min() > 0.5f);
    }

    /// <summary>Two shots lie in this gun's magazine. No hit by somebody else makes it ready sooner.</summary>
    [Fact]
    public void A_bot_reloads_as_long_as_a_player()
    {
        var (bot, other) = (Meet(new Vector3(0, 0, 4)), Meet(new Vector3(3, 0, 4), "Ann"));
        bot.Object.Get<BotScript>()!.Enabled = true;
        AvatarField.Frame();                             // first it arms itself
        bot.slots.Fill([new(InventarType.weapons, DoubleBarrel)]);
        bot.ChoseFirstAvailWeapon();
        Zolt.BCS!.RebuildPlayersTable(always: true);
        Zolt.BCS.gameProcess = BattleControllerScript.GameProcess.game;
        var (shots, least) = (new List<float>(), float.MaxValue);
        for (var frame = 0; frame < 10_000 && shots.Count < 7; frame++)
        {
            foreach (var foe in (PlayerScript[])[own, other]) foe.vitals.Begin(1000);
            bot.Object.Get<BotScript>()!.HurtBy(Time.Frame / 30 % 2 == 0 ? own : other);
            AvatarField.Frame();
            if (bot.trigger.LastShot > shots.LastOrDefault()) shots.Add(bot.trigger.LastShot);
            least = MathF.Min(least, bot.weaponGOScript!.clips);
        }
        Assert.Equal((7, 0), (shots.Count, least));
        Assert.All(shots.Zip(shots.Skip(2)), three => Assert.True(three.Second - three.First >= bot.weaponGOScript!.reloadPerSec));
    }

    [Fact]
    public void An_empty_gun_clicks_when_its_trigger_is_pulled()
    {
        var sound = own.weaponGOScript!.Object.GetBelow<SoundSource>()!;
        var heard = new List<string?>();
        own.weaponGOScript.clips = 1;
        PointAt(Meet(new Vector3(0, 0, 5)), 0.9f);
        for (var press = 0; press < 2; press++)
        {
            Input.Feed.Down(Key.Pointer0);
            AvatarField.Frames(0.5f);
            Input.Feed.Up(Key.Pointer0);
            AvatarField.Frames(0.1f);
            heard.Add(sound.Clip?.Name);
        }
        Assert.Equal(["Sounds/shot-rifle.wav", "Sounds/empty.wav"], heard);
    }

    [Fact]
    public void An_empty_gun_is_silent_while_one_aims_a_grenade()
    {
        own.GiveItem(KnownEntries.FragGrenade);
        own.weaponGOScript!.clips = 0;
        Input.Feed.Down(Key.G);
        AvatarField.Frames(0.1f);
        Input.Feed.Tap(Key.Pointer0);
        AvatarField.Frames(0.1f);
        Assert.NotEqual("Sounds/empty.wav", own.weaponGOScript.Object.GetBelow<SoundSource>()!.Clip?.Name);
    }

    [Fact]
    public void Who_fell_while_he_fired_shoots_straight_again_with_his_first_click()
    {
        Zolt.GPS!.inventarWeaponsExpireTime[OldRifle] = Expiry.LongFromNow;
        Zolt.GPS.fastInventar[0] = new(InventarType.weapons, OldRifle);
        PointAt(Meet(new Vector3(0, 0, 5)), 0.9f);
        Input.Feed.Down(Key.Pointer0);
        AvatarField.Frames(0.5f);
        Assert.False(own.trigger.IsFirst);
        own.Die(0, 0, false, 0, 0);
        Input.Feed.Up(Key.Pointer0);
        while (own.dead) AvatarField.Frame();
        AvatarField.Frames(0.1f);
        Assert.Equal((OldRifle, true), (own.currentWeapon, own.trigger.IsFirst));
    }

    [Theory]
    [InlineData(Key.Pointer0), InlineData(Key.D3)]
    public void A_body_falls_away_from_a_bullet_and_from_a_blade(Key key)
    {
        var other = Meet(new Vector3(0, 0, 1.4f));
        PointAt(other, 0.9f);
        other.vitals.Begin(1);
        Input.Feed.Tap(key);
        while (!Scenes.All<DeadPawn>().Any()) AvatarField.Frame();
        AvatarField.Frame();
        Assert.InRange(Scenes.All<DeadPawn>().Single().Object.Find("chest")!.Get<Body>()!.Velocity.Z, 0.3f, 1);
    }

    [Fact]
    public void The_line_of_a_rifle_is_as_wide_as_its_shots_stray()
    {
        own.GetNewWeapon(SniperRifle, 5, null);
        Input.Feed.Tap(Key.Pointer1);
        AvatarField.Frames(0.2f);
        var line = own.shootingSectorController!.VisionMeshFilter.Mesh!.Vertices;
        Assert.Equal(Zolt.IS!.weaponParams[SniperRifle].AccuracyAngle, line.Max(static corner => corner.X) - line.Min(static corner => corner.X), 0.001f);
    }

    /// <summary>In his last life he had found a revolver, which still waits where the pistol is now.</summary>
    [Fact]
    public void A_pistol_that_was_never_drawn_is_dropped_with_its_own_rounds()
    {
        own.GetNewWeapon(Revolver, 3, null);
        own.ChoseFastInventar(0);
        own.fastInventar[1] = new(InventarType.weapons, Pistol);
        foreach (var lying in Scenes.All<WeaponWorld>().ToArray()) lying.Object.DestroyNow();
        own.GetNewWeapon(HeavyPistol, 8, null);
        var dropped = Scenes.All<WeaponWorld>().Single().view!.Data!;
        Assert.Equal((Pistol, 12), ((int)dropped[0]!, (int)dropped[2]!));
    }

    [Theory]
    [InlineData(12, "Sounds/reload-in.wav"), InlineData(13, "Sounds/open.wav")]
    public void One_hears_what_one_uses(int item, string sound)
    {
        Scenes.Add(new SceneObject("application") { Parts = { new ObjectsHolderScript(), CommonSounds.Build() } });
        Zolt.GPS!.inventarItems[item] = 1;
        own.fastInventar[4] = new(InventarType.items, item);
        own.vitals.Hurt(30);
        own.weaponGOScript!.clips = 3;
        Input.Feed.Tap(Key.D5);
        AvatarField.Frame();
        Assert.Contains(sound, Scenes.All<SoundSource>().Select(static source => source.Clip?.Name));
    }
}
