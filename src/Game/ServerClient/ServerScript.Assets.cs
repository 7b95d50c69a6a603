using Vantor.Engine;

namespace Vantor.Game;

// Assets by name, from the bundles that have arrived.
partial class ServerScript
{
    readonly Dictionary<string, object> _cache = [];

    public Template? FindItemAsset(int index) => FindAsset("ItemGO", index);

    public Template? FindAsset(string prefix, int index)
    {
        foreach (var info in downloadInfo)
            if (info is { ready: true, isPackage: true } && info.ab?.Load<Template>($"{prefix}{index}") is { } found) return found;
        return null;
    }

    /// <param name="fullPath">A bundle's name or a part of it, "/" and the asset's name.</param>
    public T? loadResource<T>(string fullPath) where T : class
    {
        if (_cache.GetValueOrDefault(fullPath) is T known) return known;
        var slash = fullPath.IndexOf('/');
        var (bundle, asset) = slash < 0 ? (fullPath, fullPath) : (fullPath[..slash], fullPath[(slash + 1)..]);
        var found = Array.Find(downloadInfo, info => info.name.Contains(bundle) && info is { ready: true, isPackage: true })?.ab?.Load<T>(asset);
        if (found is not null) _cache[fullPath] = found;
        return found;
    }

    public void ClearCache() => _cache.Clear();
}
