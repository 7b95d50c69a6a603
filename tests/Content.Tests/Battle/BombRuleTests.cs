using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>How rounds about a bomb end, and that each brings one point at most.</summary>
public sealed class BombRuleTests : AmongBots
{
    static BattleControllerScript Battle => Zolt.BCS!;
    static BombController Mode => (BombController)Battle.gameTypeController!;
    static BombScript? Bomb => Scenes.All<BombScript>().FirstOrDefault(static bomb => bomb.IsAlive);
    static PlayerScript[] Side(int team) => [.. Battle.playersInfo.Where(entry => entry.Team == team).Select(static entry => entry.ps).OfType<PlayerScript>()];

    [Theory]
    [InlineData("reds", "0:1", "ui_bomb_reds")]
    [InlineData("blues", "1:0", "ui_bomb_blues")]
    [InlineData("reds blues", "0:1", "ui_bomb_reds")]                        // in one frame: nothing is planted
    [InlineData("time", "0:1", "ui_bomb_late")]
    [InlineData("plant reds wait", "0:0")]                   // the bomb goes on for them
    [InlineData("plant time", "0:1", "ui_bomb_late")]
    [InlineData("plant explode", "1:0", "ui_bomb_burst")]
    [InlineData("plant reds explode", "1:0", "ui_bomb_burst")]
    [InlineData("plant disarm", "0:1", "bombDisarmed")]
    [InlineData("plant disarm reds wait", "0:1")]            // in the pause nothing counts
    [InlineData("plant disarm next", "0:1")]                 // nor while all are on their way back
    [InlineData("reds next blues", "1:1")]
    [InlineData("leave", "0:0")]                             // its carrier takes the bomb along
    public void A_round_ends_once_and_all_read_why(string story, string scores, string why = "")
    {
        Begin();
        foreach (var deed in story.Split(' '))
        {
            Do(deed);
            if (!(deed == "reds" && story.Contains("reds blues"))) Play(0.1f);
        }
        Assert.Equal(scores, $"{Battle.teamScore[0]}:{Battle.teamScore[1]}");
        if (why.Length > 0) Assert.Equal(Localize.T(why), Mode.WhyOver);
        if (story.Contains("next")) return;
        Assert.Equal(story != "plant reds wait", Mode.IsPause);
    }

    /// <summary>The own player defends, so a bot carries the bomb. Nobody fights.</summary>
    static void Begin(string map = "Arena", bool seesHud = false)
    {
        BattleClient.EnterAlone(GameType.bomb, 8, map);
        if (seesHud)
        {
            Scenes.LoadBeside("HUDMob");
            Play(5);
            TeskUI.currentMenu!.GetBelow<TeamStartMenu>()!.OnJoinTeam(1);
        }
        Net.Client.LocalPlayer.Write(RoomKeys.Team, 1);
        for (var passed = 0f; passed < 8.5f; passed += 0.5f)
        {
            Play(0.5f);
            foreach (var bot in Scenes.All<BotScript>()) bot.Blind(1);
        }
        foreach (var bot in Scenes.All<BotScript>()) bot.Enabled = false;
        Play(0.5f);
    }

    static void Do(string deed)
    {
        switch (deed)
        {
            case "reds" or "blues":
                foreach (var avatar in Side(deed == "reds" ? 0 : 1)) avatar.Die(0, 0, false, 0, 0);
                break;
            case "plant":
                Side(0).First(static avatar => avatar.fastInventar[PlayerScript.SpecialSlot].Num == BombController.BOMB_ID).RemoveWeapon(BombController.BOMB_ID);
                Net.Instantiate("BombDrop", Scenes.WithTag("BombPlant")[0].Transform.Position, Quaternion.Identity);
                break;
            case "explode":
                Bomb!._DoExplosion(default);
                break;
            case "disarm":
                Bomb!._BombDisarm(default);
                break;
            case "time":
                Battle.gameEndTime = (int)Engine.Time.Real - 1;
                break;
            case "leave":
                foreach (var avatar in Side(0)) Net.Destroy(avatar.Object);
                break;
            case "next":
                Play(12);
                Assert.All(Battle.playersInfo, static entry => Assert.False(entry.ps!.dead));
                Assert.Null(Bomb);
                break;
            default:
                Play(2);
                break;
        }
    }

    [Fact]
    public void Who_has_fallen_sees_what_his_friends_see()
    {
        Begin();
        Battle.ps!.Die(Side(0)[0].onlineId, 0, false, 0, 0);
        Play(3);
        Assert.Contains(Side(1), static friend => !friend.dead && Vector3.Distance(friend.Transform.Position, Battle.ps!.Transform.Position) < 1);
    }

    /// <summary>The friend whom he watched the last time has fallen before him.</summary>
    [Fact]
    public void Who_falls_again_reads_who_it_was()
    {
        Begin(seesHud: true);
        var (own, foe) = (Battle.ps!, Side(0)[0]);
        own.Die(foe.onlineId, 0, false, 0, 0);
        Play(3);
        var watched = Side(1).Where(friend => friend != own).MinBy(friend => Vector3.Distance(friend.Transform.Position, own.Transform.Position))!;
        own.SurvivalRespawn(own.Transform.Position);
        Play(6);
        Assert.False(own.dead);
        watched.Die(foe.onlineId, 0, false, 0, 0);
        Play(0.1f);
        own.Die(foe.onlineId, 0, false, 0, 0);
        Play(0.5f);
        Assert.True(own.dead);
        Assert.True(Battle.hud!.deadTab.killerMenuInfo.Object.Active);
    }

    [Fact]
    public void Who_chooses_his_side_between_two_rounds_plays_in_the_next()
    {
        BattleClient.EnterAlone(GameType.bomb, 8);
        Scenes.LoadBeside("HUDMob");
        Play(5);
        Do("time");
        Play(1);
        Assert.True(Mode.IsPause);
        TeskUI.currentMenu!.GetBelow<TeamStartMenu>()!.OnJoinTeam(1);
        Play(8);
        Assert.True(Battle is { gameProcess: BattleControllerScript.GameProcess.game, ps.paused: false });
    }

    [Fact]
    public void A_planted_bomb_stays_where_it_is_and_a_lost_one_is_not_taken_into_the_next_round()
    {
        Begin();
        Do("plant");
        Play(1);
        var place = Bomb!.Transform.Position;
        Bomb.Object.Get<Body>()!.Impulse(new Vector3(50, 20, 0), place);
        Play(0.5f);
        Assert.Equal(place, Bomb.Transform.Position);
        Bomb.Remove();
        Play(0.1f);

        Battle.ps!.team = TeamControllerBase.Red;
        Net.Instantiate("BombDrop", place, Quaternion.Identity, 0, [false]);
        Play(0.1f);
        Assert.True(Bomb.canPickup(Battle.ps));
        Mode.EndRoundAndRestart();
        Assert.False(Bomb.canPickup(Battle.ps));
    }

    /// <summary>Each client shoots it elsewhere: to the master it would lie beside its place, and not count as planted.</summary>
    [Fact]
    public void No_shots_and_blasts_drive_a_bomb_away_as_it_is_planted()
    {
        Begin();
        Do("plant");
        var place = Bomb!.Transform.Position;
        for (var shot = 0; shot < 4; shot++)
        {
            Play(0.1f);
            Bomb.Object.Get<Body>()!.Impulse(new Vector3(20, 0, 0), Bomb.Transform.Position);
        }
        Blast.Hurt(place - Vector3.UnitX, 4, new DamageMessage { damage = 60, id_killer = DamageMessage.Environment }, BlastRules.Effect);
        Play(1);
        Assert.InRange(Vector3.Distance(place, Bomb.Transform.Position with { Y = place.Y }), 0, 0.2f);
    }

    /// <summary>Its owner's link was broken as the next round began. He is back, and so is what the room knows as his.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_bomb_of_an_earlier_round_comes_back(bool isPlanted)
    {
        Begin();
        var before = Net.Client.ServerTime;
        Mode.EndRoundAndRestart();
        Play(6);
        foreach (var (at, comes) in (ReadOnlySpan<(double, bool)>)[(before, false), (Net.Client.ServerTime, true)])
        {
            Net.Instantiate("BombDrop", Scenes.WithTag("BombPlant")[0].Transform.Position, Quaternion.Identity, 0, [isPlanted, at]);
            Play(0.1f);
            Assert.Equal(comes, Bomb is not null);
        }
    }

    /// <summary>Also close to what stands around, and turned to it.</summary>
    [Theory]
    [InlineData("Arena")]
    [InlineData("Oasis")]
    [InlineData("Town")]
    public void Wherever_one_can_stand_at_a_marked_place_the_bomb_can_be_planted(string map)
    {
        Begin(map);
        var carrier = Side(0).First(BombController.Carries);
        foreach (var zone in Scenes.WithTag("BombPlant").Select(static zone => zone.Transform.Position))
            foreach (var place in PlacesAround(zone))
                for (var way = 0; way < 360; way += 45) Assert.True(Plants(carrier, place, way), $"at {place}, turned to {way}");

        static IEnumerable<Vector3> PlacesAround(Vector3 zone) =>
            from x in Enumerable.Range(-4, 9)
            from z in Enumerable.Range(-4, 9)
            let place = zone + new Vector3(x, 0, z) * 0.35f
            where IsFree(place, -1, -1) && IsFree(place, -1, 1) && IsFree(place, 1, -1) && IsFree(place, 1, 1)
            select place;

        static bool IsFree(Vector3 place, int x, int z) => Zolt.WHS!.GetCubePhysType(place + new Vector3(x * 0.3f, 0.5f, z * 0.3f)) == CubePhys.air;

        static bool Plants(PlayerScript carrier, Vector3 place, float way)
        {
            carrier.GetNewWeapon(BombController.BOMB_ID, 0, null);
            carrier.Transform.SetPose(place, Angles.Rotation(0, way));
            ((WeaponBomb)carrier.weaponGOScript!).reloadTime = 0;
            carrier.weaponGOScript.WeaponShot(null, default, new());
            Runtime.Frame(Frame);
            var isThere = Bomb is not null;
            Bomb?.Remove();
            Runtime.Frame(Frame);
            return isThere;
        }
    }

    [Fact]
    public void A_bomb_that_nobody_has_is_handed_out_again_and_without_attackers_the_round_ends()
    {
        Begin();
        var carrier = Side(0).First(Has);
        carrier.RemoveWeapon(BombController.BOMB_ID);            // he fell just when he took it up
        carrier.Die(0, 0, false, 0, 0);
        Play(4);
        Assert.Single(Side(0), Has);

        Do("blues");
        Play(5.2f);
        while (Side(0).Any(static avatar => avatar.dead)) Play(0.1f);
        Assert.DoesNotContain(Side(0), Has);                     // the next one comes later
        Do("reds");
        Play(7);
        Assert.Equal("1:1", $"{Battle.teamScore[0]}:{Battle.teamScore[1]}");

        static bool Has(PlayerScript avatar) => avatar is { dead: false } && avatar.fastInventar[PlayerScript.SpecialSlot].Num == BombController.BOMB_ID;
    }

    /// <summary>Nobody of the other side does anything meanwhile, and nobody falls.</summary>
    [Fact]
    public void Bots_take_up_a_lost_bomb_and_plant_it_and_those_of_the_other_side_disarm_it()
    {
        Begin();
        Side(0).First(BombController.Carries).Die(0, 0, false, 0, 0);
        Wake(0, static () => BombController.Bomb is { activated: true });
        Assert.DoesNotContain(Side(0), BombController.Carries);
        foreach (var red in Side(0)) red.Transform.Position = Side(1)[0].Transform.Position;             // away from it
        Wake(1, static () => Battle.teamScore[1] == 1);
        Assert.Equal(0, Battle.teamScore[0]);

        static void Wake(int team, Func<bool> until)
        {
            foreach (var bot in Scenes.All<BotScript>(inactiveToo: true)) bot.Enabled = bot.Object.Get<PlayerScript>()!.team == team;
            for (var passed = 0f; !until(); passed += Frame)
            {
                Assert.True(passed < 60);
                foreach (var avatar in Side(1 - team)) avatar.vitals.Refill();
                Runtime.Frame(Frame);
            }
        }
    }

    [Fact]
    public void A_fallen_carrier_leaves_the_bomb_to_his_side_and_blue_holds_a_key_for_ten_seconds()
    {
        Begin();
        var carrier = Side(0).First(static avatar => avatar.fastInventar[PlayerScript.SpecialSlot].Num == BombController.BOMB_ID);
        carrier.Die(0, 0, false, 0, 0);
        Play(Frame);                                         // before another red one takes it up
        Assert.False(Bomb!.activated);
        Bomb.Remove();
        Play(0.1f);
        Net.Instantiate("BombDrop", Scenes.WithTag("BombPlant")[0].Transform.Position, Quaternion.Identity);
        Play(0.1f);
        for (var held = 0f; held < 9.3f; held += Frame) Hold();
        Play(0.6f);                                          // he lets go
        for (var held = 0f; held < 9.8f; held += Frame) Hold();
        Assert.True(Bomb!.armed);
        for (var held = 0f; held < 0.4f; held += Frame) Hold();
        Assert.Equal("0:1", $"{Battle.teamScore[0]}:{Battle.teamScore[1]}");

        static void Hold()
        {
            Bomb?.ActivateByPlayer(Battle.ps!);
            Runtime.Frame(Frame);
        }
    }
}
