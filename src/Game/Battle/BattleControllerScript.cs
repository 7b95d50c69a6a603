using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The match controller.</summary>
public class BattleControllerScript : Component
{
    public GameMode gameMode;

    /// <summary>The local player's avatar.</summary>
    public PlayerScript? ps;

    public SceneObject? battleCamera;
}
