using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

/// <summary>Where the game opens once all has been fetched.</summary>
public sealed class StartTests : IDisposable
{
    const int TutorialDone = 100;

    readonly LoadParamsScript loader = new();
    readonly ObjectsHolderScript application = new();

    public StartTests()
    {
        Runtime.Start(headless: true);
        (Zolt.SS, Zolt.SN) = (null, null);
        Assets.Register("MainMenu", () => new SceneObject("MainMenu"));
        Scenes.Add(new SceneObject("application") { Parts = { application } });
        Scenes.Add(new SceneObject("loader") { Parts = { loader } });
        Frames(1);
    }

    public void Dispose()
    {
        Runtime.Stop();
        Zolt.SN = null;
    }

    [Theory]
    [InlineData(null)]
    [InlineData(TutorialDone - 1)]
    public void A_newcomer_begins_alone_in_the_tutorial(int? progress)
    {
        if (progress is { } reached) Prefs.Set("tutorial", reached);
        loader.LoadFirstScene();
        Frames(2);
        Assert.Equal(("tutorial", 1, -1L), (Net.Client.Room!.Name, Net.Client.Room.MaxPlayers, ObjectsHolderScript.MapOf(Net.Client.Room)));
        var map = application.tempMap!;
        Assert.Equal(("tutorial", GameType.mission, MissionType.reachTheExit), (map.mapName, map.GameType, map.missionType));
    }

    [Fact]
    public void Who_knows_the_game_comes_into_the_menu_as_soon_as_prices_are_known()
    {
        Prefs.Set("tutorial", TutorialDone);
        var platform = new PlatformMobile();
        Zolt.SN = platform;
        loader.LoadFirstScene();
        Frames(5);
        Assert.Equal("", Scenes.Current);
        platform.InitPayments();
        Frames(3);
        Assert.Equal("MainMenu", Scenes.Current);
    }

    [Fact]
    public void The_game_is_as_loud_as_it_was_left()
    {
        Prefs.Set("soundVol", 0.3f);
        Scenes.Add(new SceneObject("loader") { Parts = { new LoadParamsScript() } });
        Frames(1);
        Assert.Equal(0.3f, Sound.Volume);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_game_fills_the_screen_if_it_did_so_last(bool filled)
    {
        application.fullScreen = filled;
        Screen.FullScreen = false;
        Scenes.Add(new SceneObject("loader") { Parts = { new LoadParamsScript() } });
        Frames(1);
        Assert.Equal(filled, Screen.FullScreen);
        Screen.FullScreen = false;
    }

    [Fact]
    public void A_page_that_took_the_place_of_the_start_stays()
    {
        Prefs.Set("tutorial", TutorialDone);
        loader.Object.DestroyNow();
        loader.LoadFirstScene();                         // the last download came late
        Frames(2);
        Assert.Equal("", Scenes.Current);
    }
}
