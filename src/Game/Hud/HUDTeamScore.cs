using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>One team's score.</summary>
public class HUDTeamScore : HUDValue
{
    /// <summary>Marks the player's own team.</summary>
    public required Sprite bg;
}
