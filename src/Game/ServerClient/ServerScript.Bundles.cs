using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// Most of the content comes in bundles, when it is first needed. A bundle that is no package brings one object that holds its assets.
partial class ServerScript
{
    /// <param name="pp">The share that is done.</param>
    public readonly record struct LoadingProgressInfo(float pp, int mbytesNow, int mbytesTotal);

    const int MegaBytes = 1 << 20;
    const float PendingPoll = 2;

    /// <summary>All bundles. A name stands for the first that begins with it, so a short name stands before its longer ones.</summary>
    public DownloadInfo[] downloadInfo = [];

    /// <summary>The asset servers, the best first.</summary>
    public string[] assetPaths = [""];

    /// <summary>The least revision of every bundle.</summary>
    public int assetRevision;

    readonly List<DownloadInfo> _pending = [];
    int _assetPath;
    bool _gameDataDownloaded;

    public string assetPath => assetPaths[_assetPath];

    public bool isPending => _pending.Exists(info => !info.ready);
    public bool downloadReady => !isPending;
    public bool isDownloading => isPending || loadingMap;

    public DownloadInfo? findInfo(string name) => Array.Find(downloadInfo, info => info.name.StartsWith(name, StringComparison.Ordinal));

    /// <summary>Sorts the bundles by the numbers in their names.</summary>
    public void SortAssets() => downloadInfo = [.. downloadInfo.OrderBy(info => DataUtils.IntParseFast(info.name))];

    // ---- asking for bundles ----

    /// <summary>Calls back once the bundle is there, at once if it is. An unknown name does nothing.</summary>
    public void require(string name, Action? callback = null)
    {
        if (findInfo(name) is { } info) require(info, callback);
    }

    void require(DownloadInfo info, Action? callback)
    {
        if (info.ready)
        {
            callback?.Invoke();
            return;
        }
        info.cb += callback;
        Run(DownloadAsset(info));
    }

    /// <param name="path">The bundle's name, "/" and an asset's.</param>
    public void requireResource(string path, Action? callback) => require(path.Split('/')[0], callback);

    /// <summary>Calls back when the bundle's object stands in the world too.</summary>
    public void requireLoad(string name, Action? callback)
    {
        require(name);
        var info = findInfo(name) ?? throw new ArgumentException("Bad bundle", nameof(name));
        if (callback is not null) Run(_requireLoad(info, callback));
    }

    static IEnumerator _requireLoad(DownloadInfo info, Action callback)
    {
        while (!info.ready || !(info.isPackage || IsInWorld(info))) yield return null;
        yield return null;
        callback();
    }

    /// <summary>Only the first bundle with that tag.</summary>
    public void requireByTag(string tag)
    {
        if (Array.Find(downloadInfo, info => info.tag == tag) is { ready: false } info) Run(DownloadAsset(info));
    }

    /// <summary>Fetches what every game needs, once in a run.</summary>
    public void DownloadGameData(bool precache, Action? callback)
    {
        if (_gameDataDownloaded) return;
        Run(precache ? Precache(callback) : DownloadOH(false, callback));
    }

    public IEnumerator DownloadOH(bool loadAll, Action? callback)
    {
        foreach (var info in downloadInfo)
            if (!_pending.Contains(info) && (loadAll || !info.isAsyncDownload)) require(info, null);
        while (isPending) yield return new WaitSeconds(PendingPoll);
        _pending.Clear();
        _gameDataDownloaded = true;
        callback?.Invoke();
    }

    // ---- fetching one ----

    IEnumerator DownloadAsset(DownloadInfo info)
    {
        if (_pending.Contains(info)) yield break;        // whoever loads it already tells all who wait
        if (!info.isPackage && IsInWorld(info))
        {
            Log.Info($"skip {info.name}");
            yield break;
        }
        _pending.Add(info);
        if (info.ab is null)
        {
            var download = Prepare(info);
            Log.Info($"load {info.name} from {download.Address}");
            yield return download.Send();
            if (Fault(download) is { } fault)
            {
                Zolt.OH?.LinkError(fault, download.Address);
                yield break;
            }
            yield return null;
            info.ab = download.Bundle;
        }
        if (!info.isPackage) Bring(info);
        info.www = null;
        yield return null;
        yield return null;
        Log.Info($"end load {info.name} from {info.path}");
        _pending.Remove(info);
        info.ready = true;
        var waiting = info.cb;
        info.cb = null;
        waiting?.Invoke();
        Zolt.SendMonoMessage(Messages.BundleLoaded, 0);
    }

    /// <summary>Makes the download of a bundle's present version; older ones leave the machine.</summary>
    Download Prepare(DownloadInfo info)
    {
        var version = Hash128.Parse(info.hash);
        var download = info.www = new Download(info.path, AddressOf(info), version, version);
        info.cached = download.Cached;
        if (!info.cached) DownloadCache.Drop(info.path);
        return download;
    }

    string AddressOf(DownloadInfo info) => $"{assetPath}v{Math.Max(assetRevision, info.assetRevision)}/{info.path}";

    static string? Fault(Download download)
    {
        if (download.Error.Length > 0) return download.Error;
        return download.Bundle is null ? "the bundle is unreadable" : null;
    }

    static bool IsInWorld(DownloadInfo info) => Scenes.Roots.Any(root => root.ActiveSelf && root.Name == info.name);

    /// <summary>Puts the bundle's own object into the world.</summary>
    static void Bring(DownloadInfo info)
    {
        if (info.ab?.Load<Template>(info.name) is not { } template)
        {
            Log.Error($"The bundle \"{info.name}\" brings no object of its name.");
            return;
        }
        var holder = template.Spawn();
        holder.KeepAcrossLoads = true;
        holder.Get<AssetBase>()?.Bundle = info.ab;
    }

    /// <summary>The bundle itself stays, so that it needs no download when it is next required.</summary>
    public void Unload(string name)
    {
        if (findInfo(name) is not { ready: true } info) return;
        _pending.Remove(info);
        info.ready = false;
        info.www = null;
    }

    /// <summary>After a restart the objects of the bundles are still there, and with them what is loaded by its path.</summary>
    void FindSurvivors()
    {
        foreach (var info in downloadInfo)
        {
            if (info.isPackage || !IsInWorld(info)) continue;
            info.ready = true;
            info.ab ??= Scenes.Roots.First(root => root.ActiveSelf && root.Name == info.name).Get<AssetBase>()?.Bundle;
        }
    }

    // ---- progress ----

    /// <summary>How far the map has come while one is loaded, otherwise all bundles that are under way.</summary>
    public LoadingProgressInfo LoadingProgress()
    {
        if (loadingMap)
        {
            if (_mapWWW is not { Done: false } map) return default;
            return map.Cached ? new(map.Progress, 0, 0) : new(map.Progress, (int)(map.Received / MegaBytes), (int)(map.Expected / MegaBytes));
        }
        int total = 0, done = 0;
        foreach (var info in _pending)
        {
            if (info.cached) continue;
            total += info.bytesTotal;
            done += info.ready || info.www is null ? info.bytesTotal : (int)MathF.Round(info.www.Progress * info.bytesTotal);
        }
        return total == 0 ? default : new((float)done / total, done / MegaBytes, total / MegaBytes);
    }
}
