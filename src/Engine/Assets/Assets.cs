namespace Vantor.Engine;

/// <summary>Everything the game loads by name: what the program's content registered, and what bundles brought.</summary>
public static class Assets
{
    static readonly Dictionary<string, Func<SceneObject>> trees = [];
    static readonly Dictionary<(Type, string), object> loaded = [];

    /// <summary>Names a scene or a template; its tree is built when it is first needed.</summary>
    public static void Register(string name, Func<SceneObject> build) => trees[name] = build;

    /// <summary>Puts a ready asset under a name.</summary>
    public static void Put(string name, object asset) => loaded[(asset.GetType(), name)] = asset;

    /// <summary>A <see cref="Template"/>, <see cref="Texture"/>, <see cref="SoundClip"/>, <see cref="Material"/>, <see cref="TextAsset"/> or a table's record.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (loaded.TryGetValue((typeof(T), name), out var asset)) return (T)asset;
        if (typeof(T) != typeof(Template) || Build(name) is not { } tree) return null;
        var template = new Template(tree);
        loaded[(typeof(Template), name)] = template;
        return (T)(object)template;
    }

    /// <summary>A new tree that has not woken, or none if the name is unknown.</summary>
    internal static SceneObject? Build(string name) => trees.TryGetValue(name, out var build) ? build() : null;
}
