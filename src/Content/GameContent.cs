using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Content;

/// <summary>Names everything that the game's code brings: scenes and templates.</summary>
public static class GameContent
{
    /// <param name="map">The map that the scene "world" shows.</param>
    public static void Register(string map)
    {
        Theme.Current = GameTheme.Create();
        Assets.Register("gallery", GalleryScene.Build);
        Assets.Register("proving-ground", ProvingGround.Build);
        foreach (var name in Maps.Names) Assets.Register(name, () => MapScene.Build(name));
        Assets.Register("world", () => WorldScene.Build(map));
    }
}
