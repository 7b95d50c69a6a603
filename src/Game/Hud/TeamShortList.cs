using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One team's box where teams are chosen: its name, its players, and the button that joins it.</summary>
public class TeamShortList : Component
{
    public required Label title;
    public required Button join;

    /// <summary>Holds the players' rows.</summary>
    public required SceneObject container;
}
