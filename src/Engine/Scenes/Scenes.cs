namespace Vantor.Engine;

/// <summary>
/// The loaded scenes. A scene is registered with <see cref="Assets.Register"/> as a tree whose children become the roots;
/// the tree itself is only their folder.
/// </summary>
public static class Scenes
{
    static readonly List<(string Name, bool Beside)> asked = [];

    /// <summary>True while the hooks of an ending scene run.</summary>
    public static bool Unloading { get; private set; }

    /// <summary>The last scene that was loaded on its own.</summary>
    public static string Current { get; private set; } = "";

    public static event Action<string>? Loaded;

    public static IReadOnlyList<SceneObject> Roots => World.roots;

    /// <summary>Replaces everything that is not kept, at the end of the frame.</summary>
    public static void Load(string name) => asked.Add((name, false));

    public static void LoadBeside(string name) => asked.Add((name, true));

    /// <summary>Puts this very tree into the world.</summary>
    public static void Add(SceneObject tree)
    {
        if (tree.InWorld || tree.Parent is not null) throw new InvalidOperationException($"'{tree.Name}' already has its place.");
        World.Enter(tree);
    }

    public static IReadOnlyList<SceneObject> WithTag(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var root in World.roots) Collect(root);
        return found;

        void Collect(SceneObject at)
        {
            if (!at.ActiveSelf) return;
            if (at.Tag == tag) found.Add(at);
            foreach (var child in at.children) Collect(child);
        }
    }

    public static T? First<T>(bool inactiveToo = false) where T : class
    {
        foreach (var component in World.Components)
            if (component is T found && Counts(component, inactiveToo)) return found;
        return null;
    }

    /// <summary>All such components of the loaded scenes in order of creation.</summary>
    public static IReadOnlyList<T> All<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        foreach (var component in World.Components)
            if (component is T match && Counts(component, inactiveToo)) found.Add(match);
        return found;
    }

    static bool Counts(Component component, bool inactiveToo) =>
        !component.destroyed && component.Object.InWorld && (inactiveToo || component.Object.Live);

    /// <summary>Tells every active object of all loaded scenes once. Who hears it is settled before the first is called.</summary>
    public static void SendAll(string message, object? argument = null)
    {
        var listeners = new List<Component>();
        foreach (var component in World.Components)
            if (Counts(component, false) && Messages.Has(component, message)) listeners.Add(component);
        foreach (var listener in listeners)
            if (listener.IsAlive) Messages.Call(listener, message, argument);
    }

    // ---- the end of a frame ----

    internal static void CarryOut()
    {
        for (var i = 0; i < asked.Count; i++)
        {
            var (name, beside) = asked[i];
            if (Assets.Build(name) is not { } tree)
            {
                Log.Error($"There is no scene \"{name}\".");
                continue;
            }
            if (!beside)
            {
                Unload(keptToo: false);
                Current = name;
            }
            Time.SceneLoaded();
            Open(tree);
            Tell(name);
        }
        asked.Clear();
    }

    static void Open(SceneObject folder)
    {
        if (folder.components.Count > 0) Log.Error($"The scene \"{folder.Name}\" has components of its own; only its children enter the world.");
        var roots = folder.children.ToArray();
        folder.children.Clear();
        foreach (var root in roots) root.Parent = null;
        World.Enter(roots);
    }

    static void Tell(string name)
    {
        foreach (var listener in Loaded?.GetInvocationList() ?? [])
        {
            try { ((Action<string>)listener)(name); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    /// <summary>Ends the present scenes; a restart drops the kept roots as well.</summary>
    public static void Unload(bool keptToo)
    {
        Unloading = true;
        World.DestroyNow(World.roots.Where(root => keptToo || !root.KeepAcrossLoads).ToArray());
        Unloading = false;
    }

    internal static void Reset()
    {
        asked.Clear();
        Current = "";
        Loaded = null;
    }
}
