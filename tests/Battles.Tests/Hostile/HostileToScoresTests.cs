using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Points, and what brings them.</summary>
public sealed class HostileToScoresTests : HostileBattle
{
    /// <summary>What would bring a side points, said by somebody who has done nothing for it.</summary>
    static readonly Dictionary<string, (GameType Type, Action<Intruder> Do)> claims = new()
    {
        ["victims whom nobody has seen"] = (GameType.teams, static foe => foe.Call("_ChangeTeamScore", 1, 1)),
        ["ground that pays"] = (GameType.dominating, static foe => foe.Call("_ChangeTeamScore", 1, 1)),
        ["a flag brought home"] = (GameType.captureTheFlag, static foe => foe.Call("_ChangeTeamScore", 1, 1)),
        ["a round won"] = (GameType.bomb, static foe => foe.Call("_ChangeTeamScore", 1, 1)),
        ["a bomb that bursts as soon as it lies there"] = (GameType.bomb, static foe =>
            foe.Say(foe.Client.Instantiate("BombDrop", new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId, "_DoExplosion")),
    };

    public static TheoryData<string> Claims => [.. claims.Keys];

    [Theory]
    [MemberData(nameof(Claims))]
    public void Nobody_wins_by_his_word(string claim)
    {
        var (type, make) = claims[claim];
        Enter(type, BattleSeconds);
        var foe = Join("2", "foe");
        for (var i = 0; i < 5; i++) make(foe);
        Frames(1);
        Assert.Equal("0:0:0:0", Honest.Ask(BattleClient.TeamScores));
    }

    /// <summary>He steers an avatar of red, and tells of blue's points for it: one for each fall, and nobody falls all the time, also if he comes again.</summary>
    [Theory]
    [InlineData(0, 0, 0), InlineData(1, 1, 1), InlineData(20, 5, 20)]
    public void A_victim_is_one_point(int falls, int least, int most)
    {
        Enter(GameType.teams, BattleSeconds);
        for (var time = 0; time < (falls > 1 ? 3 : 1); time++)
        {
            var foe = Join("2", "foe");
            foe.Client.LocalPlayer.Write(RoomKeys.Team, 0);
            var avatar = foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
            Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 0"));
            for (var word = 0; word < 20; word++)
            {
                if (word < falls) foe.Say(avatar, "_Die", Honest.Ask(BattleClient.OwnId), 0, false, (short)0, (short)0);
                foe.Call("_ChangeTeamScore", 1, 1);
                foe.Call("_ChangeTeamScore", -1, 0);
            }
            foe.Client.Room?.Write($"said{time}", true);
            Until(() => Honest.Ask(BattleClient.Told) == time + 1);
            intruders.Remove(foe);
            foe.Dispose();
        }
        Assert.StartsWith("0:", Honest.Ask(BattleClient.TeamScores));
        Assert.InRange(Honest.Ask(BattleClient.SecondTeamsScore), least, most);
    }

    /// <summary>All attackers are dead, and it lies where nobody can plant it.</summary>
    [Fact]
    public void A_bomb_in_the_sky_keeps_no_round_open()
    {
        IsPeaceful = true;
        Enter(GameType.bomb, BattleSeconds);
        var foe = Join("2", "foe");
        Until(() => Honest.Ask(BombClient.Carriers) == 1 && Honest.Ask(BombClient.Living) is not ("0:0" or "1:0" or "0:1"));
        foe.Client.Instantiate("BombDrop", new Vector3(20, 90, 20), Quaternion.Identity, 0, [true, foe.Client.ServerTime]);
        Until(() => Honest.Ask(BombClient.IsPlanted));
        Honest.Do(BombClient.Fall, TeamControllerBase.Red);
        Until(() => Honest.Ask(BattleClient.TeamScores) == "0:1:0:0");
    }

    /// <summary>No attacker has planted it: a defender brings it along, and disarms it at once.</summary>
    [Fact]
    public void Nobody_wins_a_round_with_a_bomb_of_his_own()
    {
        IsPeaceful = true;
        Enter(GameType.bomb, BattleSeconds);
        var foe = Join("2", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Team, TeamControllerBase.Blue);
        Until(() => Honest.Ask(BombClient.Carriers) == 1);
        var place = Honest.Ask(BombClient.Zone);
        foe.Client.Instantiate(Avatar, place, Quaternion.Identity);
        Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 1"));
        var bomb = foe.Client.Instantiate("BombDrop", place, Quaternion.Identity, 0, [true, foe.Client.ServerTime])!.ViewId;
        Until(() => Honest.Ask(BombClient.IsPlanted));
        foe.Say(bomb, "_BombDisarm");
        UntilHeard(foe);
        Frames(1);
        Assert.Equal("0:0:0:0", Honest.Ask(BattleClient.TeamScores));
    }

    /// <summary>Where he is, nobody can know in time; how long the way is, everybody does.</summary>
    [Fact]
    public void Nobody_brings_home_more_flags_than_there_was_time_for()
    {
        const int home = 0, taken = 1;
        Enter(GameType.captureTheFlag, BattleSeconds);
        var foe = Join("2", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Team, 1);
        var avatar = foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 1"));
        for (var i = 0; i < 500; i++)
        {
            foe.Call("_ChangeFlagState", 0, taken, avatar);
            foe.Call("_ChangeFlagState", 0, home, avatar);
            foe.Call("_FlagCaptured", avatar, 1, 0);
        }
        UntilHeard(foe);
        Assert.InRange(Honest.Ask(BattleClient.SecondTeamsScore), 1, 1 + (BattleSeconds - Honest.Ask(BattleClient.SecondsLeft)) / 5);
    }

    [Fact]
    public void Nobody_takes_ground_from_afar()
    {
        Enter(GameType.dominating, BattleSeconds);
        Honest.Do(BattleClient.Protect);
        Honest.Do(GoalClient.ToPoint, 0);
        Until(() => Honest.Ask(GoalClient.Owners) == "0 -1 -1");
        var foe = Join("2", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Team, 1);
        foe.Client.Instantiate(Avatar, new Vector3(20, 90, 20), Quaternion.Identity);
        Until(() => Honest.Ask(BattleClient.Scores).Contains("foe of 1"));
        foreach (var point in Honest.Ask(GoalClient.PointIds))
            foreach (var side in (int[])[-1, 1]) foe.Call("_ChangeDominatingPointState", point, side);
        UntilHeard(foe);
        Assert.Equal("0 -1 -1", Honest.Ask(GoalClient.Owners));
    }

    /// <summary>He says himself how many he has beaten.</summary>
    [Fact]
    public void Nobody_wins_a_gun_race_as_it_begins()
    {
        Enter(GameType.gungame, BattleSeconds);
        var foe = Join("2", "foe");
        foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity);
        foe.Client.LocalPlayer.Write(RoomKeys.Frags, 1000);
        Until(() => Honest.Ask(BattleClient.MostFrags) == 1000);
        foe.Client.Raise(GunGameController.WonEvent);
        UntilHeard(foe);
        Frames(3);                 // the table is made anew
        Assert.False(Honest.Ask(BattleClient.IsOver));
    }

    /// <summary>A player who comes late arms everybody whom he finds there, and only then enters.</summary>
    [Fact]
    public void Less_than_no_victims_keep_nobody_out_of_a_gun_race()
    {
        Enter(GameType.gungame, BattleSeconds);
        var foe = Join("3", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Frags, -1000);
        foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity);
        var late = Send(GameType.gungame, BattleSeconds);
        Until(() => late.Ask(BattleClient.IsLoading));
        late.Do(BattleClient.HoldWorld, true);
        Until(() => late.Ask(BattleClient.CouldEnter) && late.Ask(BattleClient.Avatars) > 1);
        Frames(0.1f);
        late.Do(BattleClient.HoldWorld, false);
        Until(() => late.Ask(BattleClient.IsInBattle));
    }
}
