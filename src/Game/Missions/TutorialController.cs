using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Takes a newcomer through his first world. Once begun it is not offered again.</summary>
public class TutorialController : Component
{
    public const string Progress = "tutorial";
    public const int Begun = 100;

    protected override void OnStart() => Prefs.Set(Progress, Begun);
}
