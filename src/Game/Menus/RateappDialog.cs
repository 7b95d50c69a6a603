using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Asks whether the player would rate the game, again and again until he has answered.</summary>
public sealed class RateappDialog : Component
{
    const string AnswerKey = "rateapp", AskedKey = "rateappt";
    const int Unanswered = -2, Pause = 16 * 60 * 60;

    public required Button YESbutton, NObutton;

    /// <summary>Opens the question after a battle, if it is time for it and there is a page to rate the game on. True if it was opened.</summary>
    public static bool OpenIfDue()
    {
        if (Settings.Current.Pages.Store == "" || Prefs.Int(AnswerKey, Unanswered) != Unanswered) return false;
        if (Zolt.OH?.lastTempMap is not { Id: not ObjectsHolderScript.TempMap.NoMap, mapName: not SceneNames.Tutorial }) return false;
        var now = ServerScript.UnixTime();
        if (Prefs.Int(AskedKey) + Pause >= now) return false;
        Prefs.Set(AskedKey, now);
        TeskUI.FindAndOpenDialog("dialog_rateapp");
        return true;
    }

    public void onRateClick()
    {
        var answer = Array.IndexOf([NObutton, YESbutton], Button.Current);
        ZoltAnalytics.SendStat("rateapp", answer);
        if (answer == 1) Zolt.SN?.ShowRateApp();
        Prefs.Set(AnswerKey, answer);
        Object.ActiveSelf = false;
    }
}
