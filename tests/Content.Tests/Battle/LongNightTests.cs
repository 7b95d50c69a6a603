using Vantor.Desktop;
using Vantor.Game;

namespace Vantor.Content.Tests;

/// <summary>
/// The last mission, on its own map: a player who fights falls once or twice in the night, one who only stands there again and again.
/// </summary>
public sealed class LongNightTests : AmongBots
{
    /// <summary>Whoever lives as the night ends has held it: that is also luck, his falls are not.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Who_fights_seldom_falls(bool fights)
    {
        const int often = 3;
        const float averageAim = 3, averageDelay = 0.5f;
        var night = Table.Read("missions").Rows.Single(row => row["map"] == "IslandNight");
        BattleClient.EnterAlone(GameType.mission, 1, night["map"]);
        Zolt.OH!.monsterPrefabName = MonsterTemplates.Kinds();
        var mission = Zolt.OH.tempMap!;
        (mission.missionType, mission.missionConfig) = (night.Name<MissionType>("kind"), MissionBox.parseMissionParams(night["params"]));
        while (Zolt.BCS is not { gameProcess: BattleControllerScript.GameProcess.game }) Play(Frame);
        if (fights) Newcomer.Begin(mission.missionConfig![1], averageAim, averageDelay);
        var (falls, fell) = (0, false);
        while (Zolt.BCS.gameProcess == BattleControllerScript.GameProcess.game)
        {
            Play(Frame);
            if (Zolt.BCS.ps is not { } avatar || avatar.dead == fell) continue;
            fell = avatar.dead;
            if (fell) falls++;
        }
        Assert.Equal(fights, falls < often);
    }
}
