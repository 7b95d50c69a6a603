using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Takes a newcomer through his first world. Once he stands in it, it is not offered again.</summary>
public class TutorialController : Component
{
    public const string Progress = "tutorial";
    public const int Begun = 100;

    protected override void OnUpdate()
    {
        if (Zolt.WHS is not { Ready: true }) return;
        Prefs.Set(Progress, Begun);
        Enabled = false;
    }
}
