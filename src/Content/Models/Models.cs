using Vantor.Engine;

namespace Vantor.Content;

/// <summary>The drawn models by name: "Weapons/pistol", "Characters/otto".</summary>
public static class Models
{
    public const string Folder = "Drawings/";

    static readonly Dictionary<string, VoxelModel> loaded = [];

    /// <summary>A new tree of the model's bones; an empty one if there is no such drawing.</summary>
    /// <param name="dye">A colour in place of the team's letter 'C'.</param>
    public static SceneObject Build(string name, int layer = Layers.Default, Color? dye = null) =>
        Load(name, dye)?.Build(name[(name.LastIndexOf('/') + 1)..], layer) ?? new SceneObject(name) { Layer = layer };

    public static VoxelModel? Load(string name, Color? dye = null)
    {
        var key = dye is { } color ? $"{name} {(Color32)color}" : name;
        if (loaded.TryGetValue(key, out var known)) return known;
        if (Text(name) is not { } drawing)
        {
            Log.Error($"There is no drawing \"{name}\".");
            return null;
        }
        var dyes = dye is null ? null : new Dictionary<char, Color32> { ['C'] = dye.Value, ['c'] = dye.Value * 0.78f };
        return loaded[key] = new VoxelModel(drawing, Text, dyes);
    }

    static string? Text(string name) => Assets.Load<TextAsset>(Folder + name)?.Text;
}
