using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Moves a switch's lever.</summary>
public sealed class TriggerAnimation : Component
{
    public string animationON = "on", animationOFF = "off";

    [Hears(Messages.SwitchState)] void SetState(int state) => Object.GetBelow<ClipPlayer>()?.Play(state != 0 ? animationON : animationOFF);
}
