using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A day of the calendar with its two gifts.</summary>
public sealed class DailyItem : Component
{
    public required Label labelDay;
    public required DailyReward normal, vip;

    /// <summary>Marks today.</summary>
    public required SceneObject current;
}
