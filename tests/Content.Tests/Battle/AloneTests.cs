using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using Vantor.Rooms;

namespace Vantor.Content.Tests;

/// <summary>One person among bots.</summary>
public sealed class AloneTests : AmongBots
{
    /// <summary>The sides are even, everybody carries a main weapon, and all of them fight: also against somebody who only stands there.</summary>
    [Theory]
    [InlineData(GameType.shooter, 11)]
    [InlineData(GameType.teams, 10)]
    public void Bots_come_at_once_and_fight(GameType type, int players)
    {
        BattleClient.EnterAlone(type, players);
        Play(8);
        var battle = Zolt.BCS!;
        Assert.Equal(players, battle.playersInfo.Length);
        Assert.Equal(players, battle.playersInfo.Select(static entry => entry.Name).Distinct().Count());
        if (type == GameType.teams) Assert.Equal([5, 5], battle.playersInTeam[..2]);
        Assert.All(battle.playersInfo.Where(static entry => entry.pp is RelayBotPlayer), static entry => Assert.Equal(0, PlayerScript.invSlotOfWeapon(entry.ps!.fastInventar[0].Num)));
        Play(90);
        Assert.InRange(battle.playersInfo.Sum(static entry => entry.Frags), 8, 90);
        Assert.InRange(battle.ps!.deadTimes, 0, 10);
        if (type == GameType.teams) Assert.InRange(battle.teamScore.Sum() - battle.playersInfo.Sum(static entry => entry.Frags), 0, 2);
    }

    [Theory]
    [InlineData(GameType.shooter, 11, "Oasis")]
    [InlineData(GameType.teams, 10, "Arena")]
    [InlineData(GameType.teams, 10, "Oasis")]
    public void Nobody_appears_inside_somebody_else(GameType type, int players, string map)
    {
        BattleClient.EnterAlone(type, players, map);
        var known = new HashSet<PlayerScript>();
        for (var frame = 0; frame < 400; frame++)
        {
            Runtime.Frame(Frame);
            foreach (var comer in Scenes.All<PlayerScript>().Where(known.Add).ToArray())
            {
                Assert.False(comer.skin!.ActiveSelf, "seen before anything is known of him");
                Assert.All(known.Where(other => other != comer), other => Assert.True(
                    Vector3.Distance(other.Transform.Position, comer.Transform.Position) > 0.7f, $"{comer.playerName} appears in {other.playerName}"));
            }
        }
        Assert.Equal(players, known.Count);
    }

    /// <summary>Else the tests of battles would fail now and then, and nobody could tell why.</summary>
    [Fact]
    public void The_same_luck_brings_the_same_battle()
    {
        Assert.Equal(Story(), Story());

        string Story()
        {
            Dispose();
            Chance.Begin(1);
            BattleClient.EnterAlone(GameType.shooter, 11);
            Play(30);
            return BattleClient.HowAllStand();
        }
    }

    [Fact]
    public void After_a_round_all_pause_and_play_as_long_again()
    {
        BattleClient.EnterAlone(GameType.teams, 2);
        Play(20);
        var battle = Zolt.BCS!;
        battle.NO.RoundRestart(1);
        Play(4);
        Assert.Equal(BattleControllerScript.GameProcess.restart, battle.gameProcess);
        Play(2);
        Assert.Equal(BattleControllerScript.GameProcess.game, battle.gameProcess);
        Assert.InRange(battle.SecondsLeft, battle._gameMaxTime - 3, battle._gameMaxTime);
    }

    /// <summary>As when the link of the client that steers it is broken.</summary>
    [Fact]
    public void An_avatar_of_which_nothing_is_heard_vanishes_after_four_seconds()
    {
        BattleClient.EnterAlone(GameType.shooter, 2);
        Play(8);
        var bot = Scenes.All<BotScript>()[0];
        var avatar = bot.Object.Get<PlayerScript>()!;
        (bot.Enabled, avatar.viewType) = (false, Pawn.Remote);
        bot.Object.Get<NetView>()!.Observed.Clear();
        Play(3.9f);
        Assert.InRange(avatar.Transform.Position.Y, 0, 100);
        Play(0.2f);
        Assert.InRange(avatar.Transform.Position.Y, short.MinValue, -1000);
    }

    /// <summary>The first wave has come, and its monsters can't kill the player.</summary>
    static Survival AwaitWave()
    {
        BattleClient.EnterAlone(GameType.survival, 1);
        while (Zolt.BCS?.gameTypeController is not Survival { state: Survival.State.wave }) Play(Frame);
        Zolt.BCS.ps!.vitals.Begin(100_000_000);
        return (Survival)Zolt.BCS.gameTypeController;
    }

    /// <summary>Whoever runs the last monsters may keep them where nobody finds them.</summary>
    [Fact]
    public void A_wave_goes_by_though_none_of_its_monsters_falls()
    {
        var mode = AwaitWave();
        for (var end = Time.Now + 200; Time.Now < end && mode.state == Survival.State.wave;) Runtime.Frame(0.1f);
        Assert.Equal((Survival.State.endwave, 0), (mode.state, mode.survivalKilledMonsters));
    }

    /// <summary>He lets one of them fall now and then, and another one comes.</summary>
    [Fact]
    public void A_wave_goes_by_though_its_monsters_never_end()
    {
        var mode = AwaitWave();
        var fallen = 0;
        for (var begun = Time.Now; Time.Now < begun + 1000 && mode.state == Survival.State.wave;)
        {
            Runtime.Frame(0.1f);
            if (Time.Now < begun + 150 * (fallen + 1)) continue;
            fallen++;
            Scenes.All<MonsterScript>().First(static monster => !monster.dead).view!.Send("_Die", Receivers.All, DamageMessage.NoKiller, (short)0);
            NetworkObject.SummonMonster(Zolt.BCS!.ps!.Transform.Position, "Walker");
            Net.Client.Room!.Write(RoomKeys.MonstersKilled, 0);
        }
        Assert.Equal((Survival.State.endwave, 0), (mode.state, mode.survivalWaveNum));
    }

    [Fact]
    public void Who_made_the_room_to_watch_has_no_part_in_the_battle_and_leaves_at_its_end()
    {
        BattleClient.EnterAlone(GameType.shooter, 4);
        Net.Client.LocalPlayer.Name = "Mira";
        Net.Client.Room!.Write(RoomKeys.Spectator, "Mira");
        Net.Client.LocalPlayer.Write(RoomKeys.Spectator, true);
        Play(2);
        var battle = Zolt.BCS!;
        Assert.True(battle.isSpectator);
        Assert.Null(battle.ps);
        Assert.Empty(battle.playersInfo);
        foreach (var (key, way) in new[] { (Key.Space, 1), (Key.LeftControl, -1) })
        {
            var height = battle.battleCamera!.Transform.Position.Y;
            Input.Feed.Down(key);
            Play(0.2f);
            Input.Feed.Up(key);
            Play(0.1f);
            Assert.Equal(way, Math.Sign(battle.battleCamera.Transform.Position.Y - height));
        }
        battle.gameEndTime = (int)Time.Real;
        Play(5);
        Assert.True(Net.Client.InRoom);                  // he reads the scores
        Play(8);
        Assert.False(Net.Client.InRoom);
    }

    [Fact]
    public void Nobody_is_led_into_the_last_seconds_of_a_battle()
    {
        BattleClient.EnterAlone(GameType.shooter, 1);
        Play(2);
        Assert.True(Net.Client.Room!.Visible);
        Zolt.BCS!.gameEndTime = (int)Time.Real + 20;
        Play(1);
        Assert.False(Net.Client.Room!.Visible);
        Assert.Equal(BattleControllerScript.GameProcess.game, Zolt.BCS!.gameProcess);
    }

    [Fact]
    public void Frost_melts_whatever_another_client_says()
    {
        BattleClient.EnterAlone(GameType.shooter, 1);
        Play(2);
        var own = Zolt.BCS!.ps!;
        own.Freezing(short.MaxValue);
        Play(1);
        Assert.True(own.freezed);
        Play(11);
        Assert.False(own.freezed);
    }

    [Fact]
    public void Who_dives_sees_through_water_until_he_is_out()
    {
        BattleClient.EnterAlone(GameType.shooter, 1, "Town");
        Play(2);
        var own = Zolt.BCS!.ps!;
        var (dry, air) = (own.Transform.Position, (Fog.On, Fog.Color, Fog.Density));
        own.Transform.Position = DeepWater(Zolt.WHS!);
        Play(0.5f);
        Assert.True(own.sight!.isUnderwater);
        Assert.Equal((true, own.sight.waterColor), (Fog.On, Fog.Color));
        own.Transform.Position = dry;
        Play(0.5f);
        Assert.Equal(air, (Fog.On, Fog.Color, Fog.Density));
    }

    static Vector3 DeepWater(WorldHolderScript world) =>
        (from x in Enumerable.Range(1, world.sizeX - 2)
         from z in Enumerable.Range(1, world.sizeZ - 2)
         from y in Enumerable.Range(1, world.sizeY - 4)
         let place = new Vector3(x, y, z)
         where Enumerable.Range(0, 3).All(higher => world.GetCubePhysType(place + higher * Vector3.UnitY) == CubePhys.water)
         select place).First();

    [Fact]
    public void Blinded_bots_shoot_at_nobody()
    {
        BattleClient.EnterAlone(GameType.shooter, 11);
        Play(25);
        PlayerScript[] bots = [.. Scenes.All<PlayerScript>().Where(static avatar => avatar.bot)];
        int Shooting(float since) => bots.Count(bot => bot.trigger.LastShot > since);
        Assert.NotEqual(0, Shooting(Time.Now - 2));
        foreach (var bot in bots) bot.ApplyFlash(bot.Transform.Position);
        var flash = Time.Now;
        Play(2);
        Assert.Equal(0, Shooting(flash));
        Play(5);
        Assert.NotEqual(0, Shooting(flash));
    }

    /// <summary>Collecting garbage would take the picture for a frame.</summary>
    [Fact]
    public void Sixteen_who_stand_still_leave_no_garbage()
    {
        BattleClient.EnterAlone(GameType.shooter, 16);
        Play(30);
        var battle = Zolt.BCS!;
        battle.startFreeze = true;                       // all stand, nobody shoots
        Play(5);
        Net.Instantiate(WeaponWorld.TemplateName, battle.ps!.Transform.Position, Quaternion.Identity, data: WeaponWorld.DataOf(8, WeaponScript.decodeS64(0), 4));
        Play(1);                                         // he stands on what somebody has lost
        var allocated = Enumerable.Range(0, 101).Select(static _ => AllocatedInFrame()).Order().ToArray();
        Assert.Equal(0, allocated[50]);
    }

    [Fact]
    public void Who_walks_and_points_alone_leaves_no_garbage()
    {
        BattleClient.EnterAlone(GameType.shooter, 1);
        Play(3);
        Input.Feed.Down(Key.D);
        var allocated = Enumerable.Range(0, 101).Select(static frame =>
        {
            Input.Feed.Point(new Vector2(200 + 5 * frame, 300));
            return AllocatedInFrame();
        }).Order().ToArray();
        Assert.Equal(0, allocated[50]);
    }

    static long AllocatedInFrame()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Runtime.Frame(Frame);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
