using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Bars the tutorial's way until a lesson is learned.</summary>
public sealed class TutorialDoor : Component
{
    public void Activate() => Object.GetBelow<ClipPlayer>()?.Play();
}
