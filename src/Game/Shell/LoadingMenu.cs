using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The loading screen: what is going on, how far a download is, and some advice to pass the time.</summary>
public class LoadingMenu : Component
{
    /// <summary>The filling of the bar that stands here during downloads.</summary>
    public required Sprite loadingProgress;

    /// <summary>Flows in the bar's place while nothing is downloaded.</summary>
    public required Picture loadingAnim;

    public required Label loadingLabel;
    public Label? advice;

    /// <summary>Shown when it takes much too long.</summary>
    public required SceneObject warning;

    protected override void OnCreate() => loadingLabel.Text = TeskUI.LoadingState;

    protected override void OnStart()
    {
        if (advice is null) return;
        var advices = Localize.advices;
        if (advices.Length == 0) advice.Object.ActiveSelf = false;
        else advice.Text = advices[Random.Shared.Next(advices.Length)];
    }

    protected override void OnUpdate()
    {
        var downloads = Zolt.SS is { isDownloading: true };
        loadingProgress.Object.ActiveSelf = downloads;
        loadingAnim.Object.ActiveSelf = !downloads;
        loadingLabel.Text = downloads ? ShowDownload(Zolt.SS!.LoadingProgress()) : TeskUI.LoadingState;
        if (!downloads && loadingAnim.Texture is { Width: > 0 } strip) loadingAnim.Part = new Rect(-Time.Now % 1, 0, (float)loadingAnim.Width / strip.Width, 1);
    }

    string ShowDownload(ServerScript.LoadingProgressInfo progress)
    {
        loadingProgress.Fill = progress.pp;
        return progress.mbytesTotal > 0 ? Localize.Format("ui_loading_bundles", progress.mbytesNow, progress.mbytesTotal) : TeskUI.LoadingState;
    }

    /// <summary>What was downloaded may be damaged: the next start fetches it anew.</summary>
    public void onRestartClick()
    {
        DownloadCache.Clear();
        Runtime.Quit = true;
    }
}
