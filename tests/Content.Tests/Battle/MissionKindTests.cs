using System.Numerics;
using Vantor.Engine;
using Vantor.Game;
using static Vantor.Game.MissionType;

namespace Vantor.Content.Tests;

/// <summary>How each kind of mission is won and lost.</summary>
public sealed class MissionKindTests : AmongBots
{
    static BattleControllerScript Battle => Zolt.BCS!;

    [Theory]
    [InlineData(reachTheExit, "0", "wait 100", "plays")]
    [InlineData(reachTheExit, "0", "exit", "won")]
    [InlineData(reachTheExitInTime, "0;20", "exit", "won")]
    [InlineData(reachTheExitInTime, "0;20", "die exit", "plays")]
    [InlineData(reachTheExitInTime, "0;20", "wait 21", "lost")]
    [InlineData(reachTheExitInTime, "0;20", "wait 21 exit", "lost")]
    [InlineData(reachTheExitInTime, "0;20", "wait 21 revive wait 15", "plays")]
    [InlineData(reachTheExitInTime, "0;20", "wait 21 revive wait 5 exit", "won")]
    [InlineData(holdNSeconds, "0;20;-1", "wait 19", "plays")]
    [InlineData(holdNSeconds, "0;20;-1", "wait 21", "won")]
    [InlineData(holdNSeconds, "0;60;-1", "die wait 61", "won")]                    // he was back in time
    [InlineData(holdNSeconds, "0;60;-1", "die wait 5", "plays")]
    [InlineData(holdNSeconds, "0;20;-1", "die wait 1", "plays")]
    [InlineData(holdNSeconds, "0;20;-1", "die wait 5", "lost")]                    // he could not be back in time
    [InlineData(holdNSeconds, "0;20;-1", "die wait 5 revive wait 15", "plays")]
    [InlineData(holdNSeconds, "0;20;-1", "die wait 5 revive wait 21", "won")]
    [InlineData(killNMonsters, "2;5;-1;-1", "kill wait 100", "plays")]
    [InlineData(killNMonsters, "2;5;-1;-1", "kill kill", "won")]
    [InlineData(killNMonstersInMSeconds, "2;20", "kill kill", "won")]
    [InlineData(killNMonstersInMSeconds, "2;20", "kill wait 21 kill", "lost")]
    [InlineData(killNMonstersInMSeconds, "2;20", "kill wait 21 revive wait 15 kill", "won")]
    public void A_mission_ends_as_it_should(MissionType type, string settings, string story, string end)
    {
        var mission = Begin(type, settings);
        var words = story.Split(' ');
        for (var word = 0; word < words.Length; word++)
        {
            if (words[word] == "wait") Play(int.Parse(words[++word]));
            else Do(words[word]);
            Play(2 * Frame);
        }
        Assert.Equal(end, Battle.gameProcess == BattleControllerScript.GameProcess.game ? "plays" : mission.endGameStats.win == 1 ? "won" : TeskUI.Find<ReviveMenu>(ReviveMenu.ObjectName) is null ? "left" : "lost");
    }

    [Fact]
    public void Who_only_stands_there_does_not_hold_the_yard()
    {
        var yard = Table.Read("missions").Rows.Single(static row => row["name"] == "Hold the yard");
        var mission = Begin(yard.Name<MissionType>("kind"), yard["params"]);
        Zolt.OH!.monsterPrefabName = MonsterTemplates.Kinds();
        while (Battle.gameProcess == BattleControllerScript.GameProcess.game) Play(Frame);
        Assert.True(Battle.ps!.dead);
    }

    [Fact]
    public void The_table_of_scores_names_the_mission_and_counts_monsters()
    {
        MissionBox.missions = [new() { id = 9, title = "mission_name[3]" }];
        Begin(killNMonsters, "5;5;-1;-1").Id = -9;
        (Battle.ps!.kills, Battle.ps.frags) = (3, 0);
        Play(3);
        Input.Feed.Down(Key.Tab);
        Play(2 * Frame);
        var table = Scenes.All<Tab>().Single();
        Assert.Equal((Localize.mission_name[3], false), (table.mapname!.Text, table.timer!.Running));
        Assert.Equal("3", table.Object.AllBelow<TabRow>().Single().cols[0].Text);
    }

    /// <summary>A monster's blow and what it throws are told apart from a fall, though they have no weapon either.</summary>
    [Theory]
    [InlineData(-7, WeaponType.Melee, true)]
    [InlineData(-7, WeaponType.Grenade, true)]
    [InlineData(DamageMessage.Environment, WeaponType.Gravity, false)]
    public void Who_has_fallen_reads_whether_a_monster_did_it(int killer, WeaponType cause, bool wasMonster)
    {
        Begin(holdNSeconds, "0;60;-1");
        Battle.ps!.Die(killer, 0, false, (short)cause, 100);
        Play(2 * Frame);
        Assert.EndsWith(wasMonster ? Localize.dead_by_zombie : Localize.dead_by_nature, Battle.hud!.deadTab.killerMenuInfo.mishap.Text);
    }

    [Theory]
    [InlineData("0;60;-1", true)]
    [InlineData("0;20;-1", false)]
    public void Who_fell_reads_that_he_comes_back_only_if_there_is_time_for_it(string settings, bool isBackInTime)
    {
        Begin(holdNSeconds, settings);
        Do("die");
        Play(1);
        Assert.Equal(isBackInTime, Battle.hud!.respawnBanner!.Object.Active);
    }

    [Fact]
    public void After_a_card_the_way_to_the_exit_goes_on_where_it_was_lost()
    {
        Begin(reachTheExitInTime, "0;20");
        var places = Scenes.WithTag("Respawn").Select(static place => place.Transform.Position).ToArray();
        Scenes.Add(new SceneObject("exit") { Transform = { Position = places[0] }, Parts = { new MissionExit() } });
        Battle.ps!.Transform.Position = places[1];
        Play(21);
        Do("revive");
        Play(6);
        Assert.InRange(Vector3.Distance(places[1], Battle.ps.Transform.Position), 0, 2);
    }

    [Theory]
    [InlineData(killNMonsters, "20;0;-1;-1")]
    [InlineData(reachTheExitInTime, "0;600")]
    public void Nobody_returns_among_the_monsters_that_felled_him(MissionType type, string settings)
    {
        Begin(type, settings);
        var places = Scenes.WithTag("Respawn");
        foreach (var place in places.Skip(1)) NetworkObject.SummonMonster(place.Transform.Position, MonsterTemplates.Kinds()[0].name);
        Scenes.Add(new SceneObject("exit") { Transform = { Position = places[0].Transform.Position }, Parts = { new MissionExit() } });
        Play(2 * Frame);
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(places[0].Transform.Position, Battle.gameTypeController!.respawnPlace()));
    }

    [Fact]
    public void Who_returns_far_from_the_exit_is_not_set_down_among_monsters()
    {
        Begin(reachTheExit, "0");
        Scenes.Add(new SceneObject("exit") { Transform = { Position = Scenes.WithTag("Respawn")[0].Transform.Position }, Parts = { new MissionExit() } });
        var farthest = Battle.gameTypeController!.respawnPlace();
        NetworkObject.SummonMonster(farthest, MonsterTemplates.Kinds()[0].name);
        Play(2 * Frame);
        var next = Battle.gameTypeController.respawnPlace();
        Assert.InRange(Vector3.Distance(next, farthest), 8, 100);
        Scenes.All<MonsterScript>().Single().Object.DestroyNow();
        Assert.Equal(farthest, Battle.gameTypeController.respawnPlace());
    }

    static ObjectsHolderScript.TempMap Begin(MissionType type, string settings)
    {
        BattleClient.EnterAlone(GameType.mission, 1);
        var mission = Zolt.OH!.tempMap!;
        (mission.missionId, mission.missionType, mission.missionConfig) = (9, type, MissionBox.parseMissionParams(settings));
        Scenes.LoadBeside("HUDMob");
        while (Battle is not { gameProcess: BattleControllerScript.GameProcess.game }) Play(Frame);
        return mission;
    }

    static void Do(string word)
    {
        if (word == "exit") Battle.Object.Send(Messages.ExitReached);
        else if (word == "kill") Battle.Object.Send(Messages.MonsterKilled, Battle.ps);
        else if (word == "die") BattleClient.Fall();
        else Battle.Revive();
    }
}
