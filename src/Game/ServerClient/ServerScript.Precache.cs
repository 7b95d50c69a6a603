using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// Before the first menu all bundles are brought onto the machine, so that later nobody waits for them.
partial class ServerScript
{
    const string K_CACHEREVISION = "ServerCacheRevision";
    const int FirstCacheRevision = 150;
    const float ProbePatience = 60;
    const int StatusOk = 200;

    /// <summary>Seconds after which the loading screen warns.</summary>
    public float fatalWathdogTime = 300;

    bool _isProbe;

    public IEnumerator Precache(Action? callback)
    {
        ZoltAnalytics.SendStat("PrecacheStart", new Dictionary<string, object> { ["url"] = assetPath });
        Call(nameof(DownloadFailedWatchdog), fatalWathdogTime);
        var began = Time.Real;
        yield return ProbeUrl();
        DropOldRevision();
        var missing = new List<DownloadInfo>();
        foreach (var info in downloadInfo)
            if (info.ab is null && !_pending.Contains(info) && !Prepare(info).Cached) missing.Add(info);
        _pending.AddRange(missing);
        foreach (var info in missing)
        {
            if (info.www is not { } download) continue;
            yield return download.Send();
            if (Fault(download) is { } fault) Log.Error(fault);
            else info.ab = download.Bundle;
            info.www = null;
        }
        _pending.RemoveAll(missing.Contains);
        foreach (var info in downloadInfo)
            if (info.cb is not null) Run(DownloadAsset(info));         // somebody has asked for it meanwhile
        callback?.Invoke();
        ZoltAnalytics.SendStat("PrecacheEnd", new Dictionary<string, object> { ["url"] = assetPath, ["t"] = (int)(Time.Real - began) });
        CancelCall(nameof(DownloadFailedWatchdog));
    }

    /// <summary>Another revision of the content makes everything old. What could not be cleared is tried again at the next start.</summary>
    void DropOldRevision()
    {
        if (Prefs.Int(K_CACHEREVISION, FirstCacheRevision) == assetRevision) return;
        var cleared = DownloadCache.Clear();
        Log.Info($"Clear cache fully: {cleared}");
        if (cleared) Prefs.Set(K_CACHEREVISION, assetRevision);
    }

    /// <summary>Asks once in a run whether the asset server answers, and goes on to the next one if it doesn't.</summary>
    IEnumerator ProbeUrl()
    {
        if (_isProbe) yield break;
        _isProbe = true;
        if (_assetPath >= assetPaths.Length || downloadInfo.Length == 0) yield break;
        var probe = Web.Head(AddressOf(downloadInfo[0]), ProbePatience);
        yield return probe;
        if (!probe.NoAnswer && probe.Status == StatusOk || _assetPath == assetPaths.Length - 1) yield break;
        Log.Error($"Fallback url {probe.Status} {assetPath}");
        ZoltAnalytics.SendStat("fallback", new Dictionary<string, object> { ["url"] = assetPath });
        _assetPath++;
    }

    void DownloadFailedWatchdog()
    {
        ZoltAnalytics.SendStat("PrecacheFailedWathdog");
        if (TeskUI.instance?.loading?.warning is { } warning) warning.ActiveSelf = true;
    }
}
