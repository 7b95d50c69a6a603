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

    /// <summary>The first active root whose name begins with a text.</summary>
    public static SceneObject? Root(string beginning) =>
        World.roots.Find(root => root.ActiveSelf && root.Name.StartsWith(beginning, StringComparison.Ordinal));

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

    /// <summary>
    /// Tells every component of every active object once. The receivers are settled before the first call; false if there are none.
    /// </summary>
    public static bool SendAll(string message, object? argument = null) => NamedCalls.DeliverToAll(message, argument);

    // ---- the end of a frame ----

    /// <summary>Loads what was asked for; true if a scene came.</summary>
    internal static bool CarryOut()
    {
        var loaded = false;
        var count = asked.Count;         // what the new scenes ask for comes at the end of the next frame
        for (var i = 0; i < count; i++) loaded |= CarryOut(asked[i].Name, asked[i].Beside);
        asked.RemoveRange(0, count);
        return loaded;
    }

    static bool CarryOut(string name, bool beside)
    {
        if (Build(name) is not { } tree) return false;
        if (!beside)
        {
            Unload(keptToo: false);
            Net.Client.EndScene();
            Current = name;
            Time.SceneLoaded();
        }
        Open(tree);
        Guard.Tell(Loaded, name);
        return true;
    }

    static SceneObject? Build(string name)
    {
        try
        {
            if (Assets.Build(name) is { } tree) return tree;
            Log.Error($"There is no scene \"{name}\".");
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        return null;
    }

    static void Open(SceneObject folder)
    {
        if (folder.components.Count > 0)
            Log.Error($"The scene \"{folder.Name}\" has components of its own; only its children enter the world.");
        var roots = folder.children.ToArray();
        folder.children.Clear();
        foreach (var root in roots) root.Parent = null;
        World.Enter(roots);
        foreach (var root in roots) EmptyFields.Report(root);
    }

    /// <summary>Ends the present scenes; a restart drops the kept roots as well.</summary>
    public static void Unload(bool keptToo)
    {
        const int mostRounds = 10;
        var ended = new List<SceneObject>();
        Unloading = true;
        // Last hooks may create something, which has to go as well.
        for (var round = 0; round < mostRounds; round++)
        {
            var ending = World.roots.Where(root => keptToo || !root.KeepAcrossLoads).ToArray();
            if (ending.Length == 0) break;
            World.DestroyNow(ending);
            ended.AddRange(ending);
        }
        World.Scatter(ended);
        Unloading = false;
    }

    internal static void Reset()
    {
        asked.Clear();
        Current = "";
        Loaded = null;
    }
}
