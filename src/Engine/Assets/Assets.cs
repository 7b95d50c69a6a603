namespace Vantor.Engine;

/// <summary>Everything the game loads by name: what the program's content registered, and what bundles brought.</summary>
public static class Assets
{
    static readonly Dictionary<string, Func<SceneObject>> trees = [];
    static readonly Dictionary<string, List<object>> ready = [];
    static readonly List<Bundle> bundles = [];

    /// <summary>Names a scene or a template; its tree is built when it is first needed.</summary>
    public static void Register(string name, Func<SceneObject> build)
    {
        trees[name] = build;
        if (ready.TryGetValue(name, out var known)) known.RemoveAll(asset => asset is Template);
    }

    /// <summary>Puts a ready asset under a name, in place of an earlier one of its class.</summary>
    public static void Put(string name, object asset)
    {
        if (!ready.TryGetValue(name, out var known)) ready[name] = known = [];
        known.RemoveAll(old => old.GetType() == asset.GetType());
        known.Add(asset);
    }

    /// <summary>
    /// A <see cref="Template"/>, <see cref="Texture"/>, <see cref="SoundClip"/>, <see cref="Material"/>, <see cref="TextAsset"/> or
    /// a table's record.
    /// </summary>
    public static T? Load<T>(string name) where T : class
    {
        if (Registered<T>(name) is { } registered) return registered;
        foreach (var bundle in bundles)
            if (bundle.LoadFile<T>(name) is { } file) return file;
        return null;
    }

    internal static T? Registered<T>(string name) where T : class
    {
        if (ready.TryGetValue(name, out var known))
            foreach (var asset in known)
                if (asset is T fitting) return fitting;
        if (!typeof(Template).IsAssignableTo(typeof(T)) || Build(name) is not { } tree) return null;
        EmptyFields.Report(tree);
        var template = new Template(tree);
        Put(name, template);
        return (T)(object)template;
    }

    /// <summary>A new tree that has not woken, or none if the name is unknown.</summary>
    internal static SceneObject? Build(string name) => trees.TryGetValue(name, out var build) ? build() : null;

    // ---- bundles ----

    /// <summary>Adds the files of a bundle, behind those of earlier ones; none if it is unreadable.</summary>
    public static Bundle? Open(string name, byte[] zip) => Open(name, zip, passing: false);

    internal static Bundle? Open(string name, byte[] zip, bool passing)
    {
        var bundle = Bundle.Read(name, zip, passing);
        if (bundle is not null) bundles.Add(bundle);
        return bundle;
    }

    /// <summary>The program itself has opened a bundle of that name.</summary>
    public static bool HasInstalled(string name) => bundles.Exists(bundle => !bundle.Passing && bundle.Name == name);

    /// <summary>Takes a bundle's files away; whoever holds one of them keeps it.</summary>
    public static void Close(Bundle bundle) => bundles.Remove(bundle);

    /// <summary>What was downloaded belongs to one run; what the program registered or opened itself stays.</summary>
    internal static void Reset() => bundles.RemoveAll(static bundle => bundle.Passing);
}
