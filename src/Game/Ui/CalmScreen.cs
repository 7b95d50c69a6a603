using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Little moves while its object is on: a machine without a graphics card draws half as often.</summary>
public class CalmScreen : Component
{
    protected override void OnEnable() => Screen.IsCalm = true;
    protected override void OnDisable() => Screen.IsCalm = false;
}
