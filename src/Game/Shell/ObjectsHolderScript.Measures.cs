using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// Frames a second, the time of a message there and back, how long people play.
partial class ObjectsHolderScript
{
    const float updateFPSInterval = 0.5f;
    const float BelowBar = 50;

    static readonly (float After, string Event)[] playTimes =
    [
        (30, "play30sec"), (60, "play1min"), (120, "play2min"), (300, "play5min"),
        (600, "play10min"), (1200, "play20min"), (3600, "play60min"), (7200, "play120min"),
    ];

    float fps, accum, timeleft;
    int frames;
    bool showFPS, showPing;

    void CountFrame()
    {
        if (Time.Delta <= 0) return;
        timeleft -= Time.Delta;
        accum += Time.Scale / Time.Delta;
        frames++;
        if (timeleft > 0) return;
        fps = accum / frames;
        (timeleft, accum, frames) = (updateFPSInterval, 0, 0);
    }

    public int GetFPS() => (int)MathF.Round(fps);

    public void ResetFPS() => (fps, accum, frames, timeleft) = (0, 0, 0, updateFPSInterval);

    protected override void OnGui()
    {
        ZUI.DownScale();
        if (showFPS) Gui.Label(new Rect(ZUI.width - 140, BelowBar, 100, 20), $"{fps:F2} FPS");
        if (showPing) Gui.Label(new Rect(10, BelowBar, 100, 20), $"{Net.Client.Ping:F2}");
    }

    void CMD_fps(string[] words) => showFPS = !showFPS;
    void CMD_ping(string[] words) => showPing = !showPing;

    static IEnumerator ReportPlayTime()
    {
        var reported = 0f;
        foreach (var (after, name) in playTimes)
        {
            yield return new WaitSeconds(after - reported);
            ZoltAnalytics.SendStat(name);
            reported = after;
        }
    }
}
