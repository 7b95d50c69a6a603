using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Shows the table that suits the game type.</summary>
public class ScoreBoard : Component
{
    public required Tab dm, survival, team, battleRoyale;

    /// <summary>Gives way while the table is shown.</summary>
    public SceneObject[] covered = [];

    protected override void OnEnable()
    {
        var shown = GameRules.Of(Zolt.BCS?.gameType ?? GameType.none).Scores(this);
        foreach (var tab in new[] { dm, survival, team, battleRoyale }) tab.Object.ActiveSelf = tab == shown;
        foreach (var other in covered) other.ActiveSelf = false;
    }

    protected override void OnDisable()
    {
        foreach (var other in covered)
            if (other.IsAlive) other.ActiveSelf = true;
    }
}
