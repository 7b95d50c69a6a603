namespace Vantor.Engine;

/// <summary>The physics and drawing layers by number; a mask has one bit for each.</summary>
public static class Layers
{
    public const int Default = 0, TransparentFX = 1, Ui = 5, World = 8, ThisPlayer = 9, Player = 10, MenuRoom = 11, FPSWeapon = 12;
    public const int Item = 13, Editor = 14, Vehicle = 15, Bones = 17, Spectator = 18, Shootable = 23;

    static readonly Dictionary<string, int> byName = new()
    {
        ["Default"] = Default, ["TransparentFX"] = TransparentFX, ["UI"] = Ui, ["World"] = World, ["ThisPlayer"] = ThisPlayer,
        ["Player"] = Player, ["MenuRoom"] = MenuRoom, ["FPSWeapon"] = FPSWeapon, ["Item"] = Item, ["Editor"] = Editor,
        ["Vehicle"] = Vehicle, ["Bones"] = Bones, ["Spectator"] = Spectator, ["Shootable"] = Shootable,
    };

    /// <summary>-1 for an unknown name.</summary>
    public static int Named(string name) => byName.GetValueOrDefault(name, -1);

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }
}
