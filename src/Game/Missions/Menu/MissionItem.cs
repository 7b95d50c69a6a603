using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A mission in the list of all.</summary>
public sealed class MissionItem : Component
{
    public required Label label, note;

    /// <summary>The marks of a mission that was won, and of the one shown beside the list.</summary>
    public required SceneObject done, current;

    public void Show(MissionDesc mission, int index)
    {
        label.Text = $"{index + 1}. {Localize.T(mission.title ?? "")}";
        label.Color = mission.enabled ? Theme.Current.Text : Theme.Current.QuietText;
        note.Text = mission.enabled ? MissionBox.GetMissionDesc(mission) : Localize.ms_lock;
        done.ActiveSelf = mission.score > 0;
    }
}
