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
        page.Dispose();
        (Settings.Current, ServerAddresses.Current) = (new(), new("", "", "", ""));
        Directory.Delete(folder, recursive: true);
    }

    readonly HostingPage page = new();

    Settings HostedSettings => TestServer.Settings with { Networks = new() { HostPage = page.PageAddress, Vk = new() { App = "12", Key = "the game's own" } } };

    async Task<Servers> Begin()
    {
        var servers = await Servers.Start(new ServerOptions(HostedSettings, folder) { Log = _ => { } });
        page.Says[HostPage.SendSettings] = (nameof(PlatformWeb.PageVars),
            $$"""{"sn":"vk","viewer_id":"77","auth_key":"{{AuxFunc.GetMD5("12_77_the game's own")}}","server":"{{servers.Addresses.Game}}","assets":"{{servers.Addresses.Assets}}"}""");
        page.Says[HostPage.GetUserInfo] = (nameof(PlatformWeb.OnUserInfo), """{"sex":2,"bdate":"1.1"}""");
        return servers;
    }

    /// <summary>The player's number.</summary>
    int Enter(Servers servers)
    {
        (Settings.Current, ServerAddresses.Current) = (HostedSettings, servers.Addresses);
        Runtime.Start(headless: true, Path.Combine(folder, $"{Guid.NewGuid()}"));
        Prefs.Set(TutorialController.Progress, TutorialController.Begun);
        BuiltContent.OpenInstalled();
        GameContent.Register("Town");
        Scenes.Load(GameContent.FirstScene);
        Until(() => Scenes.Current == "MainMenu");
        return Zolt.SN is PlatformWeb { playerUID: "77" } ? Zolt.GPS!.playerId : -1;
    }

    void Until(Func<bool> so) => Patience.Until(so, static () => Runtime.Frame(0.02f), () => $"{Scenes.Current}; {string.Join(' ', page.Called)}");

    [Fact]
    public async Task Who_comes_from_Vk_is_the_same_player_the_next_time()
    {
        await using var servers = await Begin();
        var first = Enter(servers);
        Assert.True(first > 0);
        Assert.Equal(first, Enter(servers));
    }

    [Fact]
    public async Task Who_has_done_all_that_the_network_offers_takes_its_bonus_once()
    {
        await using var servers = await Begin();
        Enter(servers);
        var home = Scenes.First<HomeMenu>() ?? TeskMenu.instance!.head.home!.GetBelow<HomeMenu>(inactiveToo: true)!;
        TeskMenu.CloseTab();
        Assert.True(home.viral!.Active);
        home.onViral();
        var dialog = TeskUI.FindDialog<ViralDialog>(ViralDialog.ObjectName);
        Assert.Equal(4, dialog.missions.Count(static row => row.Object.Active));
        for (var mission = 1; mission <= 4; mission++)
        {
            Assert.False(dialog.collect.IsEnabled);
            Zolt.SN!.OnMissionDone($"{mission}");
        }
        Assert.True(dialog.collect.IsEnabled);
        var money = Zolt.GPS!.playerMoney;
        dialog.collect.Click();
        Until(() => Zolt.GPS.playerMoney == money + SocialQuest.Reward);
        home.onViral();
        Assert.False(dialog.collect.IsEnabled);
    }
}
