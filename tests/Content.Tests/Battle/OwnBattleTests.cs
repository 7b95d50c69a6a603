using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>What one player reads in a battle among bots, what he leaves there, and what he takes home.</summary>
public sealed class OwnBattleTests : AmongBots
{
    /// <summary>Health, magazine, kills and clock at the window's edge are the avatar's and the battle's in every frame of a fight.</summary>
    [Fact]
    public void What_the_player_reads_is_never_behind()
    {
        BattleClient.EnterAlone(GameType.shooter, 8);
        Scenes.LoadBeside("HUDMob");
        Play(4);
        var (battle, hud) = (Zolt.BCS!, Zolt.BCS!.hud!);
        for (var passed = 0f; passed < 60; passed += Frame)
        {
            BattleClient.Shoot();
            Runtime.Frame(Frame);
            if (battle.ps is not { dead: false, weaponGOScript: { } weapon } own) continue;
            var shots = weapon.clips / Zolt.IS!.weaponParams[own.currentWeapon].UsingBullets;
            Assert.Equal((own.health, $"{(int)shots}", $"{own.frags}", HUDTimer.Text(battle.SecondsLeft)),
                ((short)hud.hp.value, hud.ammo.label.Text, hud.frags.Text, hud.timer.label.Text));
        }
        Assert.True(battle.ps is { frags: > 0, deadTimes: > 0 });
    }

    /// <summary>The own side is the first thing that he must know.</summary>
    [Fact]
    public void A_battle_begins_with_the_own_side_and_then_its_aim()
    {
        BattleClient.EnterAlone(GameType.teams, 2);
        Scenes.LoadBeside("HUDMob");
        var lines = new List<string>();
        for (var passed = 0f; passed < 8; passed += Frame)
        {
            Runtime.Frame(Frame);
            if (Zolt.BCS?.hud?.sm is { panel.Alpha: > 0, label.Text: { Length: > 0 } line } && !lines.Contains(line)) lines.Add(line);
        }
        Assert.Equal(2, lines.Count);
        Assert.Equal(Localize.T("ui_mode_teams"), lines[1]);
    }

    /// <summary>Nobody bars the place where others return; a turret that can't stand there is not used up.</summary>
    [Fact]
    public void A_special_item_that_finds_no_place_says_so_and_is_kept()
    {
        const int turret = 3;
        BattleClient.EnterAlone(GameType.shooter, 1);
        Scenes.LoadBeside("HUDMob");
        Play(4);
        var (own, words) = (Zolt.BCS!.ps!, Zolt.BCS.hud!.sm.label);
        Zolt.GPS!.inventarSpecItems[turret] = Expiry.ForGood;
        own.DoUseSpec(turret);
        Play(2 * Frame);
        Assert.Equal((Localize.T("ui_near_spawn"), 0), (words.Text, Scenes.All<AutoCanon>().Count));
        own.Transform.Position = Navigation.Nearest(new Vector3(32, own.Transform.Position.Y, 32), 8)!.Value;
        Play(0.5f);
        own.DoUseSpec(turret);
        Assert.Single(Scenes.All<AutoCanon>());
    }

    [Fact]
    public void A_driver_sees_the_first_aid_kits_that_his_key_uses_and_no_weapon()
    {
        BattleClient.EnterAlone(GameType.shooter, 1, "Town");
        Scenes.LoadBeside("HUDMob");
        Play(4);
        var (own, hud) = (Zolt.BCS!.ps!, Zolt.BCS.hud!);
        own.fastInventar[4] = KnownEntries.FirstAidKit;
        Zolt.GPS!.inventarItems[KnownEntries.FirstAidKit.Num] = 2;
        Zolt.ASS3!.transportTemplates[0].Spawn(own.Transform.Position + Vector3.UnitY, Quaternion.Identity).Get<SimpleCarScript>()!.TryToDrive(own.onlineId);
        own.vitals.Hurt(60);
        Play(0.2f);
        var cell = hud.Object.AllBelow<SlotItem>().Single(static slot => slot.invItem == KnownEntries.FirstAidKit);
        Assert.Equal((true, true, false), (own.isDriveTransport, cell.Object.Active, hud.ammo.Object.Active));
        var health = own.health;
        Input.Feed.Tap(Key.D5);
        Play(0.2f);
        Assert.Equal((true, "1"), (own.health > health, cell.cnt.Text));
    }

    [Fact]
    public void What_is_told_over_a_wreck_is_what_it_has_brought()
    {
        BattleClient.EnterAlone(GameType.shooter, 1, "Town");
        Play(6);
        var own = Zolt.BCS!.ps!;
        var before = own.points;
        Scenes.All<SimpleCarScript>()[0].ApplyDamage(new DamageMessage(own, 1000, WeaponType.Grenade) { attacker = own });
        Play(0.1f);
        Assert.Equal($"+{own.points - before}", Scenes.All<PointTextScript>().Single().textM.Text);
    }

    /// <summary>Another player's game may name any number. Also by such a weapon a driver is out of his car, and reads who it was.</summary>
    [Theory]
    [InlineData(4, 250)]
    [InlineData(999, 3)]
    public void Who_is_killed_with_what_nobody_knows_dies_as_always(short weapon, int module)
    {
        BattleClient.EnterAlone(GameType.shooter, 2, "Town");
        Scenes.LoadBeside("HUDMob");
        Play(5);
        var (own, killer) = (Zolt.BCS!.ps!, Scenes.All<BotScript>().Single().Object.Get<PlayerScript>()!);
        killer.ChangeWeapon(WeaponScript.encodeS64(4, [-1, module]));
        Scenes.All<SimpleCarScript>()[0].TryToDrive(own.onlineId);
        Play(0.2f);
        Assert.True(own.isDriveTransport);
        own.Die(killer.onlineId, 0, false, weapon, 100);
        Play(Frame);
        Assert.False(own.isDriveTransport);
        Assert.Contains(killer.playerName, Zolt.BCS.hud!.deadTab.killerMenuInfo.YouVersuskillerLabel.Text);
    }

    [Fact]
    public void A_key_takes_the_weapon_of_the_fallen_unless_one_holds_the_same()
    {
        BattleClient.EnterAlone(GameType.shooter, 1);
        Scenes.LoadBeside("HUDMob");
        Play(3);
        var (own, hud) = (Zolt.BCS!.ps!, Zolt.BCS!.hud!);
        var first = own.currentWeapon;
        var other = Zolt.IS!.weaponParams.Find(weapon => weapon.id != own.currentWeapon && PlayerScript.invSlotOfWeapon(weapon.id) == PlayerScript.MainSlot)!.id;
        foreach (var (weapon, isOffered) in new[] { (own.currentWeapon, false), (other, true) })
        {
            Net.Instantiate(WeaponWorld.TemplateName, own.Transform.Position, Quaternion.Identity, 0, WeaponWorld.DataOf(weapon, own.weaponGOScript!.currentSetup!, 7));
            Play(0.5f);
            Assert.Equal(isOffered, hud.activityMessage.Object.Active);
        }
        Input.Feed.Tap(Key.E);
        Play(0.5f);
        Assert.Equal((other, "7"), (own.currentWeapon, hud.ammo.label.Text));
        Input.Feed.Tap(Key.E);                           // he hasn't moved, and there is more
        Play(0.5f);
        Assert.Equal(first, own.currentWeapon);

        var rounds = hud.ammo.label.Text;
        own.Strike();
        Play(0.3f);
        Assert.Equal((true, true, rounds), (own.isStriking, hud.ammo.Object.Active, hud.ammo.label.Text));
    }

    [Fact]
    public void Who_falls_in_a_battle_royale_leaves_what_he_found_to_the_next()
    {
        BattleClient.EnterAlone(GameType.shooter, 1);
        Play(3);
        var (battle, own) = (Zolt.BCS!, Zolt.BCS!.ps!);
        battle.gameType = GameType.battleRoyale;
        own.AddMoney(300);
        var weapon = own.fastInventar[PlayerScript.MainSlot];
        BattleClient.Fall();
        Play(0.1f);
        var things = Scenes.All<RelayDropItem>().ToArray();
        Assert.Contains(weapon, things.Select(static thing => thing.fi));
        Assert.Equal(FastInventar.NONE, own.fastInventar[PlayerScript.MoneySlot]);
        Assert.Empty(Scenes.All<WeaponWorld>());

        while (own.dead) Play(0.1f);
        var money = things.Single(static thing => thing.fi.Type == InventarType.money);
        own.Transform.Position = money.Transform.Position;
        Play(0.5f);
        Assert.Equal(new FastInventar(InventarType.money, 300), own.fastInventar[PlayerScript.MoneySlot]);
        Assert.False(money.IsAlive);
    }

    [Theory]
    [InlineData(EndGameType.win, true)]
    [InlineData(EndGameType.netError, false)]
    public void A_broken_link_costs_nobody_his_rating(EndGameType type, bool changes)
    {
        BattleClient.EnterAlone(GameType.shooter, 4);
        Play(5);
        Zolt.GPS!.playerRating = 500;
        Assert.InRange(Zolt.BCS!.PriceOfLeaving, 1, 100);
        Assert.Equal(0, Zolt.GPS.winBalance);            // asking costs nothing
        Zolt.BCS.EndGame(type, false);
        Assert.Equal(0, Zolt.BCS.PriceOfLeaving);
        var result = Zolt.OH!.tempMap!.endGameStats;
        Assert.Equal((changes, changes), (result.deltaRating != 0, result.newRating != 500));
    }

    /// <summary>He makes the room and is its master: bots come after his choice, and without one the battle ends without him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_to_choose_a_side_is_waited_for_and_led_out_if_he_never_does(bool chooses)
    {
        BattleClient.EnterAlone(GameType.captureTheFlag, 6);
        Scenes.LoadBeside("HUDMob");
        Play(10);
        var battle = Zolt.BCS!;
        Assert.Equal(TeamStartMenu.Name, TeskUI.currentMenu?.Name);
        Assert.True(battle is { ps: null, gameProcess: BattleControllerScript.GameProcess.start } && battle.playersInfo.Length == 1);
        Net.Client.LocalPlayer.Write(new PropertyTable { [RoomKeys.Level] = (short)24, [RoomKeys.PlayerRating] = (short)640 });
        battle.RefreshPlayersTable();
        Assert.Equal((24, 640), (battle.playersInfo[0].Level, battle.playersInfo[0].rating));          // others see who he is before he plays
        if (chooses)
        {
            Input.Feed.Tap(Key.Return);                  // as everywhere, it goes on: to the side that needs him
            Play(8);
            Assert.Equal((TeamControllerBase.Red, 6), (battle.ps?.team, battle.playersInfo.Length));
            Assert.InRange(battle.SecondsLeft, battle._gameMaxTime - 10, battle._gameMaxTime - 7);         // he has the whole battle
            return;
        }
        battle.gameEndTime = (int)Time.Real;
        Play(2);
        Assert.True(battle.hud is { isVisible: true, score.ActiveSelf: true });
        Play(10);
        Assert.False(Net.Client.InRoom);
        Assert.Equal(0, Zolt.OH!.tempMap?.endGameStats.deltaRating ?? 0);
    }

    [Fact]
    public void Escape_leads_out_of_the_choice_of_a_side()
    {
        BattleClient.EnterAlone(GameType.captureTheFlag, 6);
        Scenes.LoadBeside("HUDMob");
        Play(5);
        Assert.True(Net.Client.InRoom);
        Input.Feed.Tap(Key.Escape);
        Play(1);
        Assert.False(Net.Client.InRoom);
    }

    /// <summary>Rounds go by while he chooses.</summary>
    [Fact]
    public void Who_was_long_in_choosing_his_side_has_no_longer_round_for_it()
    {
        BattleClient.EnterAlone(GameType.bomb, 6);
        Scenes.LoadBeside("HUDMob");
        Play(200);
        Input.Feed.Tap(Key.Return);
        Play(1);
        Assert.NotNull(Zolt.BCS!.ps);
        Assert.InRange(Zolt.BCS.SecondsLeft, 0, Zolt.BCS._gameMaxTime);
    }

    /// <summary>By ratings red needs him, but it has two more people already.</summary>
    [Fact]
    public void Return_joins_the_other_side_where_the_one_that_needs_him_is_full()
    {
        BattleClient.EnterAlone(GameType.captureTheFlag, 6);
        Scenes.LoadBeside("HUDMob");
        Play(10);
        var battle = Zolt.BCS!;
        Assert.Equal(TeamControllerBase.Red, ((TeamControllerBase)battle.gameTypeController!).DetectTeam());
        battle.playersInfo = [.. battle.playersInfo, Red("Ann"), Red("Rob")];
        Play(Frame);
        Input.Feed.Tap(Key.Return);
        Play(1);
        Assert.Equal(TeamControllerBase.Blue, battle.ps?.team);

        static PlayerInfo Red(string name) => new() { pp = new Player(name), Name = name, Team = TeamControllerBase.Red };
    }
}
