using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Takes a newcomer through his first world. It hides what he hasn't learned yet; the level's own parts call its lessons one after the
/// other.
/// </summary>
public class TutorialController : Component
{
    public const string Progress = "tutorial";
    public const int Begun = 100, ShotShown = 101, Completed = 199;

    const int LeftOut = -1, Shot = 1, Zoom = 2, Done = 99;           // as the statistics know them
    const float LastLook = 1;

    FastInventar grenade;
    SceneObject? shootJostick, fire, touchGrenade, glowShotJostick, glowGrenade;
    bool _completed;

    public static TutorialController? instance { get; private set; }

    /// <summary>Where the way begins, and where it leads.</summary>
    public required SceneObject start;

    public required Template hints, glow;
    public float finalFadeMul = 0.3f;            // the share of black by which the picture darkens in a second

    public UITutorial? tutorialUI { get; private set; }

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        Prefs.Set(Progress, Begun);
        if (Zolt.BCS is not { ps: { } avatar, tc: { } controls, hud: { } hud })
        {
            Log.Error("The tutorial can't begin: it lacks the newcomer, his controls or his screen.");
            return;
        }
        shootJostick = controls.GetStick(ZoltInput.STICK_FIRE) is { } stick ? Wrap(stick.Object) : null;
        (fire, touchGrenade) = (Wrap(hud.ammo.Object), Wrap(hud.item.Object));
        (glowShotJostick, glowGrenade) = (Glow(hud.ammo.Object), Glow(hud.item.Object));
        grenade = avatar.fastInventar[PlayerScript.ItemSlot];
        avatar.slots.Remove(PlayerScript.ItemSlot);
        hud.sm.ShowMessage("", Color.White, 0);          // clears the last goal before the next one is told
        tutorialUI = hints.Spawn(parent: hud.Object.Parent).Get<UITutorial>();
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
        if (!_completed) ZoltAnalytics.SendStat(Progress, LeftOut);
    }

    /// <summary>Hides a control until its wrapper is switched on: whoever shows and hides the control itself doesn't notice.</summary>
    static SceneObject Wrap(SceneObject control)
    {
        var wrapper = new SceneObject("wrap_" + control.Name) { ActiveSelf = false };
        control.Parent?.Add(wrapper);
        control.Transform.SetParent(wrapper, keepWorldPose: false);
        return wrapper;
    }

    SceneObject Glow(SceneObject around)
    {
        var made = glow.Spawn(parent: around);
        if (around.Get<Engine.Ui.Sprite>() is { } panel && made.Get<Engine.Ui.Sprite>() is { } frame)
            (frame.Width, frame.Height) = (panel.Width + frame.Width, panel.Height + frame.Height);
        made.ActiveSelf = false;
        return made;
    }

    // ---- the lessons, called by the level ----

    void ShowShot()
    {
        shootJostick?.ActiveSelf = true;
        fire?.ActiveSelf = true;
        Prefs.Set(Progress, ShotShown);
        ZoltAnalytics.SendStat(Progress, Shot);
    }

    void ShowHowAiming()
    {
        glowShotJostick?.ActiveSelf = true;
        tutorialUI?.NextNnevevent();
    }

    /// <summary>Switches the help with aiming off: from now on the newcomer has to aim himself.</summary>
    void ShowZoom()
    {
        ZoltAnalytics.SendStat(Progress, Zoom);
        if (Zolt.BCS?.ps is not { } avatar) return;
        avatar.playerConfig = avatar.playerConfig.Copy();
        avatar.playerConfig.autoFireDist = 0;
    }

    void ShowGrenade()
    {
        var battle = Zolt.BCS;
        battle?.ps?.slots.Put(PlayerScript.ItemSlot, grenade);
        battle?.hud?.SetItemIcon(fromPlayer: true);
        touchGrenade?.ActiveSelf = true;
        glowGrenade?.ActiveSelf = true;
    }

    void OffGlow()
    {
        glowShotJostick?.ActiveSelf = false;
        glowGrenade?.ActiveSelf = false;
    }

    void ClearText() => tutorialUI?.Say("");

    void onCompleted()
    {
        if (_completed) return;
        _completed = true;
        Prefs.Set(Progress, Completed);
        ZoltAnalytics.SendStat(Progress, Done);
        Run(FadeAndExit());
    }

    IEnumerator FadeAndExit()
    {
        if (tutorialUI?.black is { } black)
        {
            black.Object.ActiveSelf = true;
            for (black.Alpha = 0; black.Alpha < 1; black.Alpha = MathF.Min(1, black.Alpha + finalFadeMul * Time.Delta)) yield return null;
        }
        yield return new WaitSeconds(LastLook);
        ClearText();
        Zolt.BattleTo("win")?.EndGame(EndGameType.win);
        tutorialUI?.black.Object.ActiveSelf = false;             // the result stands before the world, as after every mission
    }
}
