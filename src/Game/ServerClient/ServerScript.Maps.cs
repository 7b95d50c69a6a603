using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// A map consists of a scene, which comes in a bundle of its own, and of the data from which that scene builds its blocks.
partial class ServerScript
{
    public const string MapEnding = ".scene";

    /// <summary>A map is under way; it stays set after a failure, which ends on the error page.</summary>
    public bool loadingMap;

    string needNewLoadingMap = "";
    Bundle? _loadedMap;
    Download? _mapWWW;
    string mapBytesName = "";

    /// <summary>The data of the map that was fetched last; none while its scene is on the way.</summary>
    public byte[]? mapBytes;

    public DownloadInfo? findMapInfo(string sceneName) => Array.Find(downloadInfo, info => info.name == sceneName);

    /// <summary>Fetches a map's scene, unless it was the last one asked for. The scene before it goes.</summary>
    public void downloadMap(string sceneName, Action<string>? callback = null)
    {
        if (sceneName == needNewLoadingMap) return;
        if (_loadedMap is not null) Assets.Close(_loadedMap);
        _loadedMap = null;
        mapBytes = null;
        loadingMap = true;
        needNewLoadingMap = sceneName;
        Run(_downloadMap(sceneName, callback));
    }

    IEnumerator _downloadMap(string sceneName, Action<string>? callback)
    {
        var info = findMapInfo(sceneName);
        if (info is not { ready: true })                 // else its bundle is here, and stays when the map goes
        {
            var file = $"v{Math.Max(assetRevision, info?.assetRevision ?? 0)}/{info?.path ?? sceneName + MapEnding}";
            var download = BeginMap(sceneName, sceneName + MapEnding, file, file);
            yield return download.Send();
            if (!Arrived(download, Fault(download))) yield break;
            _loadedMap = download.Bundle;
        }
        FinishMap(callback);
    }

    /// <summary>Fetches the data of a map; afterwards it stands in <see cref="mapBytes"/>.</summary>
    public void downloadMapBytes(string sceneName, Action<string>? callback = null)
    {
        loadingMap = true;
        Run(_downloadMapBytes(sceneName, callback));
    }

    IEnumerator _downloadMapBytes(string sceneName, Action<string>? callback)
    {
        var info = findMapInfo(sceneName);
        var file = $"/{sceneName}.bytes" + (info is null ? "" : $"?r={info.assetRevision}");
        mapBytesName = info?.name ?? sceneName;
        var download = BeginMap(sceneName, mapBytesName, file, $"{file} {info?.assetRevision ?? assetRevision}");
        yield return download.Send();
        if (!Arrived(download, download.Error.Length > 0 ? download.Error : null)) yield break;
        mapBytes = download.Bytes;
        FinishMap(callback);
    }

    /// <summary>Drops the last map's data, from which no world could be built: the next time they are fetched anew.</summary>
    public void ForgetMapBytes() => DownloadCache.Drop(mapBytesName);

    void FinishMap(Action<string>? callback)
    {
        _mapWWW = null;
        loadingMap = false;
        callback?.Invoke("ok");
    }

    /// <param name="version">Says all that makes this map another one. The server's address doesn't.</param>
    Download BeginMap(string sceneName, string cacheName, string file, string version)
    {
        var download = _mapWWW = new Download(cacheName, assetPath + file, Hash128.Of(version));
        Log.Info($"load map {sceneName} from {download.Address}");
        if (!download.Cached) DownloadCache.Drop(cacheName);
        return download;
    }

    /// <summary>False for a download that failed, and for a map that another one has overtaken meanwhile.</summary>
    bool Arrived(Download download, string? fault)
    {
        if (_mapWWW != download) return false;
        if (fault is null) return true;
        Zolt.OH?.LinkError(fault, download.Address);
        return false;
    }
}
