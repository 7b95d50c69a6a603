using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Server.Tests;

/// <summary>The whole game within the page of a network, from its first scene to the menu.</summary>
public sealed class HostedGameTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vantor-hosted-").FullName;

    public void Dispose()
    {
        Runtime.Stop();
        (Settings.Current, ServerAddresses.Current) = (new(), new("", "", "", ""));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Who_comes_from_Vk_is_the_same_player_the_next_time()
    {
        using var page = new HostingPage();
        var settings = TestServer.Settings with { Networks = new() { HostPage = page.PageAddress } };
        await using var servers = await Servers.Start(new ServerOptions(settings, folder) { Log = _ => { } });
        page.Says[HostPage.SendSettings] = (nameof(PlatformWeb.PageVars),
            $$"""{"sn":"vk","viewer_id":"77","auth_key":"proof","server":"{{servers.Addresses.Game}}","assets":"{{servers.Addresses.Assets}}"}""");
        page.Says[HostPage.GetUserInfo] = (nameof(PlatformWeb.OnUserInfo), """{"sex":2,"bdate":"1.1"}""");
        var first = Enter();
        Assert.True(first > 0);
        Assert.Equal(first, Enter());

        int Enter()
        {
            (Settings.Current, ServerAddresses.Current) = (settings, servers.Addresses);
            Runtime.Start(headless: true, Path.Combine(folder, $"{Guid.NewGuid()}"));
            Prefs.Set(TutorialController.Progress, TutorialController.Begun);
            BuiltContent.OpenInstalled();
            GameContent.Register("Town");
            Scenes.Load(GameContent.FirstScene);
            Patience.Until(() => Scenes.Current == "MainMenu", static () => Runtime.Frame(0.02f), () => $"{Scenes.Current}; {string.Join(' ', page.Called)}");
            return Zolt.SN is PlatformWeb { playerUID: "77" } ? Zolt.GPS!.playerId : -1;
        }
    }
}
