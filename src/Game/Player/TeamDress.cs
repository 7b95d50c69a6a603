using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On a piece of clothing that shows the team: in a battle the blue ones wear it in their own colour.</summary>
public class TeamDress : Component
{
    /// <summary>By team.</summary>
    public Material[] mat = [];

    protected override void OnStart()
    {
        if (Object.GetAbove<PlayerScript>() is not { team: TeamControllerBase.Blue }) return;
        if (mat.ElementAtOrDefault(TeamControllerBase.Blue) is { } blue) Object.GetBelow<MeshRenderer>()?.Material = blue;
    }
}
