using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The loading screen: what is going on, how far a download is, and some advice to pass the time.</summary>
public class LoadingMenu : Component
{
    const float Patience = 20;

    /// <summary>The filling of the bar.</summary>
    public required Sprite loadingProgress;

    /// <summary>Flows through the bar while nobody knows how long it takes.</summary>
    public required Picture loadingAnim;

    public required Label loadingLabel;
    public Label? advice;

    /// <summary>Shown when it takes much too long, with the reason, and with a way out of a download.</summary>
    public required SceneObject warning;

    public required Label reason;
    public required SceneObject restart;

    float moved;                         // the time at which the bar last moved

    protected override void OnCreate() => loadingLabel.Text = TeskUI.LoadingState;

    protected override void OnEnable()
    {
        moved = Time.Real;
        warning.ActiveSelf = false;
    }

    protected override void OnStart()
    {
        if (advice is null) return;
        var advices = Localize.advices;
        if (advices.Length == 0) advice.Object.ActiveSelf = false;
        else advice.Text = Chance.OneOf(advices);
    }

    protected override void OnUpdate()
    {
        var progress = Zolt.SS is { isDownloading: true } server ? server.LoadingProgress() : default;
        loadingLabel.Text = progress is { mbytesTotal: > 0, pp: < 1 }
            ? Localize.Format("ui_loading_bundles", progress.mbytesNow, progress.mbytesTotal)
            : TeskUI.LoadingState;

        // A bar that stands at either end says nothing: all may have arrived, and the rest still takes a while.
        var moves = progress.pp is > 0 and < 1;
        loadingProgress.Object.ActiveSelf = moves;
        loadingAnim.Object.ActiveSelf = !moves;
        if (moves && progress.pp != loadingProgress.Fill) (loadingProgress.Fill, moved) = (progress.pp, Time.Real);
        if (!moves && loadingAnim.Texture is { Width: > 0 } strip)
            loadingAnim.Part = new Rect(-Time.Now % 1, 0, (float)loadingAnim.Width / strip.Width, 1);
        if (Time.Real - moved > Patience) Warn(isSilent: Zolt.SS is { Silence: > Patience });
    }

    void Warn(bool isSilent)
    {
        warning.ActiveSelf = true;
        restart.ActiveSelf = !isSilent;
        reason.Text = Localize.T(isSilent ? "ui_loading_silent" : "ui_loading_slow");
    }

    /// <summary>What was downloaded may be damaged: the next start fetches it anew.</summary>
    public void onRestartClick()
    {
        DownloadCache.Clear();
        Runtime.Quit = true;
    }
}
