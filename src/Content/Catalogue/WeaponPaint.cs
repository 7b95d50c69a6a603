using Vantor.Engine;

namespace Vantor.Content;

/// <summary>What skins paint weapons with: each colour multiplies the weapon's own.</summary>
public static class WeaponPaint
{
    /// <summary>Where the pictures of painted weapons lie: by the weapon's drawing, a dash and the paint.</summary>
    public const string Icons = "WeaponSkins/";

    public static readonly Dictionary<string, Color> All = new()
    {
        ["forest"] = new(0.95f, 1.5f, 0.75f),
        ["winter"] = new(2.3f, 2.5f, 2.7f),
        ["gold"] = new(2.9f, 2.1f, 0.65f),
    };

    /// <summary>The name of the material.</summary>
    public static string Material(string paint) => $"Paint/{paint}";

    public static void Register()
    {
        foreach (var (paint, color) in All) Assets.Put(Material(paint), new Material(MaterialKind.Lit) { Name = paint, Color = color });
    }

    /// <summary>Takes a picture's name apart.</summary>
    public static (string Weapon, string Paint) Of(string icon)
    {
        var dash = icon.LastIndexOf('-');
        return (icon[Icons.Length..dash], icon[(dash + 1)..]);
    }
}
