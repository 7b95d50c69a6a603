using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Names everything that the game's code brings: scenes and templates.</summary>
public static class GameContent
{
    /// <summary>The first scene of the game.</summary>
    public const string FirstScene = SceneNames.Entry;

    /// <summary>The picture that the window is known by.</summary>
    public const string Sign = "Ui/sign";

    /// <summary>White shapes of weapons and other causes of death, seen from the side: they can be read on any panel.</summary>
    public const string Shapes = "Ui/Shapes/";

    /// <param name="map">The map that the scene "world" shows.</param>
    public static void Register(string map)
    {
        Theme.Current = GameTheme.Create();
        Texts.Register();
        Assets.Register(FirstScene, EntryScene.Build);
        Assets.Register(SceneNames.Menu, MainMenuScene.Build);
        Assets.Register(SceneNames.Lobby, LobbyScene.Build);
        Assets.Register(SceneNames.Fault, EmptyScene.Build);
        Assets.Register(SceneNames.Hud, HudScene.Build);
        Assets.Register("Loading", LoadingScreen.Build);
        foreach (var name in Maps.Names) Assets.Register(name, () => MapScene.Build(name));
        AssetHolders.Register();
        Assets.Register("TutorialGO", TutorialLessons.Build);

        Assets.Register("gallery", GalleryScene.Build);
        Assets.Register("proving-ground", ProvingGround.Build);
        Assets.Register("test-drive", TestDrive.Build);
        Assets.Register("horde", () => HordeScene.Build(map));
        Assets.Register("world", () => WorldScene.Build(map));
    }
}
