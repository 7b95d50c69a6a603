using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game.Tests;

public sealed class MissionTests : IDisposable
{
    readonly GameParamsScript profile = new();

    public MissionTests()
    {
        Runtime.Start(headless: true);
        Scenes.Add(new SceneObject("profile") { Parts = { profile } });
    }

    public void Dispose()
    {
        MissionBox.missions = [];
        Runtime.Stop();
    }

    static void Parse(params string[] missions) => MissionBox.parse((JsonArray)JsonNode.Parse($"[{string.Join(',', missions)}]")!);

    static string Mission(int id, int score) =>
        $$"""{"id":"{{id}}","mapname":"Hill","desc":"d","ico":"i","score":{{score}},"map_id":"Island","maxscore":9,"type":6,"params":"3;150;2","money":55,"gold":2,"online":0,"bonus":"w5;1;i3;10;9"}""";

    [Fact]
    public void Each_mission_opens_the_next_one()
    {
        Parse(Mission(4, 120), Mission(5, 0), Mission(6, 0), Mission(7, 0));
        Assert.Equal([true, true, false, false], MissionBox.missions.Select(mission => mission.enabled));
        Assert.Equal([5, 55], MissionBox.missions[..2].Select(mission => mission.money));
        Assert.Equal((1, 7, 5, 4), (MissionBox.selectMissionId(), MissionBox.selectMission(-1).id, MissionBox.selectMission(5).id, MissionBox.FindMissionById(99).id));

        profile.missionUnlock[7] = true;
        MissionBox.onMissionEnd("""{"avail":[0,300],"mission":5,"score":80,"firsttime":1}""", null);
        MissionBox.onMissionEnd("nonsense", null);
        MissionBox.updateMissions();
        Assert.Equal((300, 80), (profile.playerMoney, MissionBox.missions[1].score));
        Assert.All(MissionBox.missions, mission => Assert.True(mission.enabled));

        Parse();
        Assert.Equal((0, 0, -1), (MissionBox.FindMissionById(1).id, MissionBox.RandomMission().id, MissionBox.selectMissionId()));
    }

    [Fact]
    public void A_mission_says_what_it_asks_for()
    {
        LocalizeUtils.load("x\nMissionType[6];{0} {1} in {2}\nmonstra;MONSTRA\nmonsters;MONSTERS\nminutu;MINUTE\nminuty;MINUTES\nseconds;SECONDS\nsecondu;SECOND"u8.ToArray());
        Parse(Mission(4, 0));
        var mission = MissionBox.missions[0];
        Assert.Equal([3, 150, 2, 0, 0, 0], mission.config!);
        Assert.True(mission.offline);
        Assert.Equal("w5 1, i3 10", string.Join(", ", FastInventarCnt.FromBonus(mission.bonus!).Select(gift => $"{gift.fi} {gift.cnt}")));
        Assert.Equal("3 MONSTRA in 2 MINUTES ", MissionBox.GetMissionDesc(mission));
        Assert.Equal(["1 MINUTE ", "60 SECONDS ", "11 SECONDS ", "21 SECOND "], new[] { 61, 60, 11, 21 }.Select(MissionBox.formatTime));
    }
}
