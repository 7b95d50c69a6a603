using Vantor.Desktop;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>The last mission, on its own map: it is held by who fights, and by nobody who only stands there.</summary>
public sealed class LongNightTests : AmongBots
{
    /// <summary>Luck decides too: the same must come out in two of three nights.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_fights_holds_out(bool fights)
    {
        const int most = 2;
        var (held, lost) = (0, 0);
        while (held < most && lost < most)
        {
            if (Holds(fights)) held++;
            else lost++;
        }
        Assert.Equal(fights, held == most);
    }

    bool Holds(bool fights)
    {
        const float averageAim = 3, averageDelay = 0.5f;
        var night = Table.Read("missions").Rows.Single(row => row["map"] == "IslandNight");
        BattleClient.EnterAlone(GameType.mission, 1, night["map"]);
        Zolt.OH!.monsterPrefabName = MonsterTemplates.Kinds();
        var mission = Zolt.OH.tempMap!;
        (mission.missionType, mission.missionConfig) = (night.Name<MissionType>("kind"), MissionBox.parseMissionParams(night["params"]));
        while (Zolt.BCS is not { gameProcess: BattleControllerScript.GameProcess.game }) Play(Frame);
        if (fights) Newcomer.Begin(mission.missionConfig![1], averageAim, averageDelay);
        while (Zolt.BCS.gameProcess == BattleControllerScript.GameProcess.game) Play(Frame);
        var holds = mission.endGameStats.win == 1;
        Dispose();
        return holds;
    }
}
