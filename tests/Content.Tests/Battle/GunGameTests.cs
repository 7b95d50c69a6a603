using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>The race up the ladder of weapons, of one person and bots.</summary>
public sealed class GunGameTests : AmongBots
{
    static readonly int Knife = KnownEntries.Knife.Num;

    static GunGameController Race => (GunGameController)Zolt.BCS!.gameTypeController!;
    static PlayerScript Own => Zolt.BCS!.ps!;

    /// <summary>Nobody fights on his own.</summary>
    static void Begin()
    {
        BattleClient.EnterAlone(GameType.gungame, 10);
        Play(1);
        Zolt.BCS!.startFreeze = true;
        Play(7);
    }

    static void Beat(PlayerScript killer, int victims)
    {
        foreach (var victim in Zolt.BCS!.playersInfo.Select(static entry => entry.ps!).Where(avatar => avatar != killer && !avatar.dead).Take(victims).ToArray())
            victim.Die(killer.onlineId, 0, false, (short)killer.currentWeapon, 100);
    }

    static int[] Weapons(PlayerScript avatar) =>
        [.. avatar.fastInventar.Where(static entry => entry.Type == InventarType.weapons).Select(static entry => entry.Num)];

    [Fact]
    public void Every_second_victim_brings_the_next_weapon_and_who_completes_the_knife_wins()
    {
        Begin();
        var ladder = Race.Ladder.Select(static entry => entry.Num).ToArray();
        Assert.Equal(ladder.Length, ladder.Distinct().Count());
        Assert.Equal(Knife, ladder[^1]);
        var melee = Own.fastInventar[PlayerScript.MeleeSlot].Num;
        Own.frags = 0;
        foreach (var (level, weapon) in ladder.Index())
        {
            Assert.Equal((weapon, level), (Own.currentWeapon, Race.LevelOf(Own)));
            Assert.Equal(weapon == Knife ? [weapon] : [weapon, melee], Weapons(Own));
            Beat(Own, victims: 1);
            Assert.Equal(weapon, Own.currentWeapon);
            Beat(Own, 1);
            if (level == 2)
            {
                Own.Die(0, 0, false, 0, 100);            // a new life goes on where the last one ended
                Play(10);
            }
            else if (level < ladder.Length - 1) Play(8);
        }
        Assert.Equal((BattleControllerScript.GameProcess.end, 1), (Zolt.BCS!.gameProcess, Zolt.OH!.tempMap!.endGameStats.win));
    }

    [Fact]
    public void A_bot_that_completes_the_knife_wins_and_a_mere_claim_ends_nothing()
    {
        Begin();
        Net.Client.Raise(GunGameController.WonEvent, receivers: Receivers.All);
        Play(1);
        Assert.Equal((BattleControllerScript.GameProcess.game, ""), (Zolt.BCS!.gameProcess, Race.WhyEnded));
        var bot = Zolt.BCS.playersInfo.First(static entry => entry.ps is { bot: true, dead: false }).ps!;
        bot.frags = Race.Ladder.Count * 2 - 3;
        Beat(bot, 1);
        Assert.Equal([Knife], Weapons(bot));
        Play(7);
        Beat(bot, 2);
        Play(1);
        Assert.Equal((BattleControllerScript.GameProcess.end, 0), (Zolt.BCS.gameProcess, Zolt.OH!.tempMap!.endGameStats.win));
        Assert.Contains(bot.playerName, Race.WhyEnded);
        Assert.False(Net.Client.Room!.Open);
    }

    [Fact]
    public void A_bot_completes_the_knife_too()
    {
        Begin();
        var bots = Zolt.BCS!.playersInfo.Select(static entry => entry.ps!).Where(static avatar => avatar.bot).ToArray();
        foreach (var idle in bots[1..]) idle.Object.Get<BotScript>()!.Enabled = false;
        bots[0].frags = 2 * Race.Ladder.Count - 3;
        Beat(bots[0], 1);
        Assert.Equal(Knife, bots[0].currentWeapon);
        Zolt.BCS.startFreeze = false;
        Play(60);
        Assert.Equal((BattleControllerScript.GameProcess.end, 2 * Race.Ladder.Count), (Zolt.BCS.gameProcess, bots[0].frags));
    }

    /// <summary>He has rented one for other battles, and it would help him.</summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3)]
    public void No_key_uses_a_special_item_or_takes_the_weapon_away(int item)
    {
        BattleClient.EnterAlone(GameType.gungame, 1);
        var special = new FastInventar(InventarType.spec, item);
        Zolt.GPS!.inventarSpecItems[item] = Expiry.ForGood;
        Zolt.GPS.fastInventar[PlayerScript.SpecialSlot] = special;
        Play(6);
        Own.Transform.Position = Navigation.Nearest(new Vector3(32, Own.Transform.Position.Y, 32), 8)!.Value;           // there is room for a turret
        Own.vitals.Hurt(50);
        Own.weaponGOScript!.clips--;
        Play(0.5f);
        foreach (var key in (Key[])[Key.Q, Key.D1, Key.D2, Key.D3, Key.D4, Key.D5, Key.D6, Key.D8, Key.C, Key.R, Key.G, Key.X, Key.E, Key.F])
        {
            Input.Feed.Tap(key);
            Play(1);
            Assert.Equal((key, Race.Ladder[0].Num, true), (key, Own.currentWeapon, Own.canUse(special)));
        }
    }

    [Fact]
    public void The_player_reads_his_place_once_and_why_he_got_more_than_his_deeds_brought()
    {
        BattleClient.EnterAlone(GameType.gungame, 3);
        Scenes.LoadBeside("HUDMob");
        Play(8);
        var hud = Zolt.BCS!.hud!;
        Assert.Equal((true, false), (hud.gunGameStats.tabLabel.Object.Active, hud.place.Object.Active));
        Beat(Own, 1);
        Play(0.1f);
        Zolt.BCS.EndGame(EndGameType.win, true);
        var stats = Zolt.OH!.tempMap!.endGameStats;
        Assert.Equal((true, 2 * Own.points), (stats.deltaExp > 0, stats.deltaExp));
        EndBattleMenu.ShowFinalScore(stats);
        Play(0.1f);
        var menu = Scenes.First<EndBattleMenu>()!;
        for (var page = 0; page < 2; page++) menu.onNext();
        Play(0.1f);
        Assert.EndsWith(" x2", Scenes.First<DeedList>()!.heading.Text);
    }
}
