using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>A battle royale as its player goes through it: he lands, finds, buys, burns, and gets his place.</summary>
public sealed class LastOneStandingTests : AmongBots
{
    BattleRoyale Land(int players)
    {
        BattleClient.EnterAlone(GameType.battleRoyale, players, "Island");
        Scenes.LoadBeside("HUDMob");
        while (Zolt.BCS is not { gameTypeController: BattleRoyale, startFreeze: true }) Play(0.1f);
        return (BattleRoyale)Zolt.BCS.gameTypeController;
    }

    void Begin()
    {
        for (var second = 0; Zolt.BCS!.startFreeze; second++)
        {
            Assert.True(second < 30, "nobody lets them go");
            Play(1);
        }
    }

    [Fact]
    public void One_lands_where_one_chose_with_a_pistol_and_buys_ones_weapons_with_what_one_finds()
    {
        var royale = Land(4);
        foreach (var sea in new Vector3[] { new(4, 0, 100), new(220, 0, 220), new(112, 0, 3) })
            Assert.Equal(CubePhys.air, Zolt.WHS!.GetCubePhysType(royale.GroundAt(sea) + new Vector3(0, 0.5f, 0)));
        Play(0.5f);
        var own = Zolt.BCS!.ps!;
        foreach (var north in new[] { 0, 50 })
        {
            royale.SetPositionForRespawn(new(0, north));
            Assert.InRange(Vector2.Distance(new(112, 112 + (float)north * LandingPicture.Depth / LandingPicture.Side), new(own.Transform.Position.X, own.Transform.Position.Z)), 0, 6);
        }
        Begin();
        Assert.Equal((0, InventarType.none), (own.currentWeapon, own.fastInventar[PlayerScript.MainSlot].Type));

        var station = Scenes.All<BuyStation>().First();
        own.Transform.Position = station.Transform.Position + new Vector3(0, 0, 0.6f);
        own.AddMoney(Zolt.GPS!.buySetInMapPrice - 1);
        Buy();
        Assert.Equal(InventarType.none, own.fastInventar[PlayerScript.MainSlot].Type);
        own.AddMoney(1);
        Buy();
        Assert.Equal((KnownEntries.OldRifle, 0), (own.fastInventar[PlayerScript.MainSlot], own.Money));

        void Buy()
        {
            Play(0.2f);
            Input.Feed.Tap(Key.E);
            Play(0.2f);
        }
    }

    [Fact]
    public void The_item_that_one_brings_is_seen_from_the_start()
    {
        Land(2);
        Zolt.GPS!.fastInventar[PlayerScript.ItemSlot] = KnownEntries.FragGrenade;
        Zolt.GPS.inventarItems[0] = 2;
        Zolt.RM.gameItemsTex = [new Texture(1, 1, [new Color32(9, 9, 9)])];
        Zolt.BCS!.ps!.Spawn(Zolt.BCS!);
        Assert.NotNull(Zolt.BCS.hud!.item.itemIco.Texture);
    }

    /// <summary>A room's host may only look on: he chooses no place, and the others are let go all the same.</summary>
    [Fact]
    public void Who_watches_sees_the_island_and_no_landing_map()
    {
        BattleClient.EnterAlone(GameType.battleRoyale, 4, "Island");
        Net.Client.Room!.Write(RoomKeys.Spectator, Net.Client.LocalPlayer.Name);
        Net.Client.LocalPlayer.Write(RoomKeys.Spectator, true);
        Scenes.LoadBeside("HUDMob");
        while (Zolt.BCS is not { gameTypeController: BattleRoyale, startFreeze: true }) Play(0.1f);
        Begin();
        Assert.True(Zolt.BCS!.isSpectator);
        Assert.False(Zolt.BCS.hud!.disembarkationScript.Object.ActiveSelf);
        Assert.Null(Zolt.BCS.ps);
    }

    [Fact]
    public void The_zone_burns_who_stays_outside_and_the_last_one_wins()
    {
        var royale = Land(3);
        Begin();
        Play(15);                                        // safe at first
        var (battle, own) = (Zolt.BCS!, Zolt.BCS!.ps!);
        battle.gameStartTime -= battle._gameMaxTime * 0.9f;
        Play(1);
        own.Transform.Position = Scenes.WithTag("Respawn").Select(static place => place.Transform.Position).MaxBy(place => Vector3.Distance(place, royale.battleZone!.GetCentr()));
        own.vitals.Refill();                             // a bot may have met him
        var before = own.health;
        Play(1.2f);
        Assert.InRange(own.health, before - 4 * royale.battleZone!.damage, before - 1);

        own.SetInvulnerabilityTime(100);
        foreach (var bot in Scenes.All<PlayerScript>().Where(static avatar => avatar is { bot: true, dead: false }).ToArray()) bot.Die(DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, 0);
        Play(3);
        Assert.Equal(BattleControllerScript.GameProcess.end, battle.gameProcess);
        var result = Zolt.OH!.tempMap!.endGameStats;
        Assert.Equal((1, 0, 25), (result.win, result.place, result.deltaRating));
        Assert.True(result.deltaMoney >= 700);
    }

    /// <summary>Six live at that moment, and he counts as the first of them to fall.</summary>
    [Fact]
    public void Who_loses_his_link_for_good_is_paid_for_the_place_of_one_who_falls_then()
    {
        var royale = Land(6);
        Begin();
        Play(2);
        Assert.Equal(6, royale.numberDead);
        var found = Zolt.BCS!.ps!.Money;                 // he may have landed on some
        Zolt.BCS.EndGame(EndGameType.netError);
        Assert.Equal(370 + found, Zolt.OH!.tempMap!.endGameStats.deltaMoney);
    }

    [Fact]
    public void Who_burns_in_the_zone_reads_that_it_was_no_accident()
    {
        Land(3);
        Begin();
        Play(15);                                        // safe at first
        var (battle, own) = (Zolt.BCS!, Zolt.BCS!.ps!);
        own.vitals.Hurt(own.health - 1);
        battle.gameStartTime -= battle._gameMaxTime * 0.9f;
        own.Transform.Position = Scenes.WithTag("Respawn").Select(static place => place.Transform.Position).MaxBy(place => Vector3.Distance(place, ((BattleRoyale)battle.gameTypeController!).battleZone!.GetCentr()));
        Play(2);
        Assert.True(own.dead);
        Assert.EndsWith(Localize.T("ui_royale_burned"), battle.hud!.deadTab.killerMenuInfo.mishap.Text);
    }

    /// <summary>The table of players becomes shorter, and whom he watched is gone.</summary>
    [Fact]
    public void Who_has_fallen_keeps_his_place_and_watches_nobody_who_has_left()
    {
        var royale = Land(6);
        Begin();
        Play(1);
        var (own, hud) = (Zolt.BCS!.ps!, Zolt.BCS.hud!);
        var bots = Scenes.All<PlayerScript>().Where(static avatar => avatar is { bot: true, dead: false }).ToArray();
        foreach (var (number, bot) in bots.Index())
        {
            bot.Object.Get<BotScript>()!.Enabled = false;
            bot.Transform.Position = own.Transform.Position + (number == 0 ? Vector3.UnitX : -100 * Vector3.UnitY);              // the others are too far away to be seen
        }
        own.Die(DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, 0);
        Play(1.5f);
        var place = hud.place.Text;
        Assert.Equal($"#{bots.Length + 1}", place);
        Assert.Equal($"Watching {bots[0].playerName}. Esc: result", hud.respawnBanner.lable.Text);

        bots[1].Transform.Position = bots[0].Transform.Position;
        Play(2 * Frame);
        Assert.True(hud.deadTab.killerMenuInfo.Object.Active);
        Input.Feed.Tap(Key.N);
        Play(2 * Frame);
        Assert.Equal($"Watching {bots[1].playerName}. Esc: result. N: next", hud.respawnBanner.lable.Text);
        Assert.False(hud.deadTab.killerMenuInfo.Object.Active);

        foreach (var bot in bots.Take(3)) Net.Destroy(bot.Object);
        Play(2 * Frame);
        Assert.True(hud.respawnBanner.Running);
        Assert.Equal(Localize.T("ui_watching_nobody"), hud.respawnBanner.lable.Text);
        Play(1.5f);
        Assert.Equal((place, royale.RatingPlace() + 1), (hud.place.Text, bots.Length + 1));
    }
}
