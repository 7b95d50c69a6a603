using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Names everything that the game's code brings: scenes and templates.</summary>
public static class GameContent
{
    /// <summary>Opens the bundles that were built with the program.</summary>
    public static void OpenBundles()
    {
        var folder = Path.Combine(AppContext.BaseDirectory, "content");
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, "*.zip").Order(StringComparer.Ordinal)) Assets.Open(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
    }

    /// <param name="map">The map that the scene "world" shows.</param>
    public static void Register(string map)
    {
        Theme.Current = GameTheme.Create();
        Assets.Register("gallery", GalleryScene.Build);
        Assets.Register("proving-ground", ProvingGround.Build);
        Assets.Register("world", () => WorldScene.Build(map));
    }
}
