using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The aim of the mission, while the player looks at the battle's menu.</summary>
public sealed class MissionPause : Component
{
    public required Label mission;

    protected override void OnEnable() =>
        mission.Text = Zolt.OH?.tempMap is { missionId: > 0 } map ? MissionBox.GetMissionDesc(map.missionType, map.missionConfig) : "";
}
