using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Takes a newcomer through his first world. Once he stands in it, it is not offered again.</summary>
public class TutorialController : Component
{
    public const string Progress = "tutorial";
    public const int Begun = 100;

    /// <summary>Until his first world teaches him something, a newcomer begins in the menu.</summary>
    public static bool HasLessons { get; set; }

    protected override void OnUpdate()
    {
        if (Zolt.WHS is not { Ready: true }) return;
        Prefs.Set(Progress, Begun);
        Enabled = false;
    }
}
