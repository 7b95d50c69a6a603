using System.Collections;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Keeps short-lived objects for the next use instead of making them anew: bullets, effects, sounds. Used ones wait switched off
/// below "CachedMaster", which goes with its scene.
/// </summary>
public static class CachedObject
{
    /// <summary>The most unused objects that are kept of one template.</summary>
    public const int MAX_CACHED = 256;

    static readonly Dictionary<Template, Stack<SceneObject>> _hash = [];
    static readonly List<(SceneObject Object, float Due)> _todelete = [];
    static CachedMasterBehaviour? _cm;

    static CachedMasterBehaviour Master
    {
        get
        {
            if (_cm.IsAlive) return _cm;
            _cm = new CachedMasterBehaviour();
            Scenes.Add(new SceneObject("CachedMaster") { Parts = { _cm } });
            return _cm;
        }
    }

    public static SceneObject Instantiate(Template template, Vector3 position, Quaternion rotation)
    {
        while (_hash.TryGetValue(template, out var parked) && parked.TryPop(out var used))
        {
            if (!used.IsAlive) continue;
            used.Transform.SetParent(null);
            used.Transform.SetPose(position, rotation);
            used.ActiveSelf = true;
            Template.Renew(used);
            return used;
        }
        var made = template.Spawn(position, rotation);
        made.Add(new CachedObjectBehaviour { prototype = template });
        return made;
    }

    /// <summary>Takes an object back after a while; the earliest of several calls counts.</summary>
    public static void Destroy(SceneObject go, float delay = 0)
    {
        _ = Master;
        var due = Time.Now + delay;
        var known = _todelete.FindIndex(waiting => waiting.Object == go);
        if (known < 0) _todelete.Add((go, due));
        else if (due < _todelete[known].Due) _todelete[known] = (go, due);
    }

    public static void ClearCache() => _hash.Clear();

    /// <summary>Runs a routine that ends with the scene.</summary>
    public static Routine StartCoroutine(IEnumerator routine) => Master.Run(routine);

    internal static void RemoveDue()
    {
        for (var i = _todelete.Count - 1; i >= 0; i--)
        {
            var (waiting, due) = _todelete[i];
            if (due > Time.Now && waiting.IsAlive) continue;
            _todelete.RemoveAt(i);
            if (waiting.IsAlive && !Park(waiting)) waiting.Destroy();
        }
    }

    /// <summary>False if the object is none of the pool's or there are enough of its kind.</summary>
    static bool Park(SceneObject used)
    {
        if (used.Get<CachedObjectBehaviour>()?.prototype is not { } prototype) return false;
        var master = Master.Object;
        if (used.Parent == master) return true;
        if (!_hash.TryGetValue(prototype, out var parked)) _hash[prototype] = parked = [];
        if (parked.Contains(used)) return true;
        if (parked.Count >= MAX_CACHED) return false;
        used.Transform.SetParent(master);
        used.ActiveSelf = false;
        parked.Push(used);
        return true;
    }
}
