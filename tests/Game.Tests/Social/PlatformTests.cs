using System.Text.Json.Nodes;
using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

/// <summary>Who the player is from one start to the next, and what he does among friends.</summary>
public sealed class PlatformTests : IDisposable
{
    /// <summary>Stands in for the start of the game: notes who was signed in.</summary>
    sealed class Loader : LoadParamsScript
    {
        public readonly List<string> SignedIn = [];

        protected override void OnCreate() { }
        protected override void OnStart() { }
        public override void LoadDataFromNetwork() => SignedIn.Add($"{Zolt.SN?.playerUID} {Zolt.SN?.secret}");
    }

    readonly string folder = Path.Combine(Path.GetTempPath(), "platform-" + Guid.NewGuid());

    public void Dispose()
    {
        Runtime.Stop();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    (PlatformMobile Platform, Loader Loader) Start(Action? before = null)
    {
        Runtime.Start(headless: true, folder);
        Zolt.OH = null;
        Zolt.SS = null;
        Zolt.GPS = null;
        before?.Invoke();
        var (platform, loader) = (new PlatformMobile(), new Loader());
        var login = new SceneObject(LoginMenu.ScreenName) { ActiveSelf = false, Parts = { new LoginMenu() } };
        Scenes.Add(new SceneObject("ui") { Parts = { new TeskUI(), login } });
        Scenes.Add(new SceneObject("platform") { Parts = { platform } });
        Scenes.Add(new SceneObject("loader") { Parts = { loader } });
        Frames(4);
        return (platform, loader);
    }

    static SceneObject LogIn => Scenes.First<LoginMenu>(inactiveToo: true)!.Object;

    [Fact]
    public void The_person_at_the_machine_is_signed_in_at_once_and_stays_the_same()
    {
        var first = Assert.Single(Start().Loader.SignedIn);
        Assert.Matches("^gpg@[0-9a-f]{16} [0-9a-f]{32}$", first);
        Assert.Equal(first, Assert.Single(Start(Prefs.DeleteAll).Loader.SignedIn));      // forgotten settings cost nobody his progress
        Assert.False(LogIn.Active);
    }

    [Fact]
    public void The_first_start_chooses_how_fine_pictures_are_and_no_later_one()
    {
        Screen.Quality = ZoltQuality.LOW;
        Start();
        Assert.Equal(ZoltQuality.HI, Screen.Quality);
        Screen.Quality = ZoltQuality.LOW;
        Start();
        Assert.Equal(ZoltQuality.LOW, Screen.Quality);
    }

    [Fact]
    public void A_guest_has_an_id_and_a_secret_of_his_own()
    {
        var (platform, loader) = Start();
        platform.InitAsApple(loader.Object, nameof(LoadParamsScript.LoadDataFromNetwork));       // there is no such account here
        var guest = loader.SignedIn[^1];
        Assert.Matches("^mob@[0-9a-f]{32} [0-9a-f]{32}$", guest);
        Assert.Equal((snType.mobile, null), (platform.sn, platform.defaultNickname));
        Assert.Equal(guest, Assert.Single(Start().Loader.SignedIn));
    }

    [Theory]
    [InlineData("{ broken")]
    [InlineData("{}")]
    [InlineData("null")]
    public void Without_a_usable_account_the_player_is_asked(string damaged)
    {
        Start();
        File.WriteAllText(Path.Combine(folder, "account.json"), damaged);
        File.Delete(Path.Combine(folder, "account-copy.json"));
        var (_, loader) = Start();
        Assert.Empty(loader.SignedIn);
        Assert.True(LogIn.Active);
        Assert.Equal(damaged, File.ReadAllText(Path.Combine(folder, "account.json")));
        LogIn.Get<LoginMenu>()!.onLoginGuestClick();
        Assert.StartsWith("mob@", Assert.Single(loader.SignedIn));
    }

    [Theory]
    [InlineData("account.json", "{ broken")]
    [InlineData("account.json", null)]
    [InlineData("account-copy.json", "")]
    [InlineData("account-copy.json", null)]
    public void One_whole_file_is_enough_to_know_the_player(string file, string? damaged)
    {
        var known = Assert.Single(Start().Loader.SignedIn);
        var path = Path.Combine(folder, file);
        var whole = File.ReadAllText(path);
        File.Delete(path);
        if (damaged is not null) File.WriteAllText(path, damaged);
        Assert.Equal(known, Assert.Single(Start().Loader.SignedIn));
        Assert.Equal(whole, File.ReadAllText(path));
    }

    [Fact]
    public void Social_missions_and_events_add_up()
    {
        var (platform, _) = Start();
        platform.missionsFromServer(new JsonObject { ["m"] = 0x80000005, ["c"] = 1, ["money"] = "100", ["bonus"] = "3;2;7;1" });
        platform.OnMissionDone("2");
        Assert.Equal([0, 1, 2, 31], Enumerable.Range(0, 32).Where(platform.isMissionDone));
        Assert.Equal([new(3, 2), new(7, 1)], platform.socialQuest.bonus);
        platform.missionsFromServer(new JsonObject { ["c"] = 1, ["bonus"] = "3;2;7" });
        Assert.Empty(platform.socialQuest.bonus);
        Assert.True(platform.isQuestDone());

        var opened = new List<string>();
        Browser.Opened += opened.Add;
        platform.gotoViralTask(0, 2);
        Assert.True(platform.isViralTaskDone(0, 2));
        platform.EventDone(0, null);
        Assert.True(platform.isViralEventDone(0, state => Assert.Equal(ViralEvent.Done, state)));
        platform.openURL("https://example.org/page");
        platform.openURL("file:///etc/passwd");
        platform.openURL("ui_public_url");               // no such page is set
        Browser.Opened -= opened.Add;
        Assert.Equal(["https://example.org/page"], opened);
    }

    [Fact]
    public void What_is_counted_travels_under_the_names_that_statistics_know()
    {
        var told = new List<string>();
        ZoltAnalytics.Sent += Hear;
        ZoltAnalytics.SendStat("bonusDay3");
        ZoltAnalytics.SendStat("rateapp", 1);
        ZoltAnalytics.SendStatCount("shots", 12);
        ZoltAnalytics.Sent -= Hear;
        Assert.Equal(["bonusDay3", "rateapp t=1", "shots cnt=12"], told);

        void Hear(string name, IReadOnlyDictionary<string, object> values) =>
            told.Add(string.Join(' ', values.Select(value => $"{value.Key}={value.Value}").Prepend(name)));
    }

    [Fact]
    public void A_clan_has_one_record_and_names_without_colours()
    {
        var clan = Clans.parseClan(new JsonObject { ["id"] = 7, ["name"] = "[FF0000]Wolves[-]", ["sname"] = "[b]WLF[/b]", ["rating"] = "12" });
        Assert.Equal(("Wolves", "WLF", 12), (clan.name, clan.shortName, clan.rating));
        Assert.Same(clan, Clans.parseClan(new JsonObject { ["id"] = 7, ["name"] = "Bears" }));
        Assert.Equal("Bears", clan.name);
    }

    [Fact]
    public void A_restart_begins_with_the_first_scene_and_keeps_what_was_downloaded()
    {
        Assets.Register("Entry", () => new SceneObject("Entry") { Parts = { new SceneObject("anew") } });
        var (platform, _) = Start();
        Scenes.Add(new SceneObject("Assets6") { Parts = { new AssetsScript6() } });
        Scenes.Add(new SceneObject("sounds") { Parts = { new AssetBundle4() } });       // the first scene brings them again
        platform.Logout();
        Frames(5);
        Assert.Equal(["Assets6", "anew"], Scenes.Roots.Select(root => root.Name));
        Assert.Equal("", Prefs.Text(LoginMenu.CONFIG, "none"));
        Assert.Null(Zolt.SN);
    }
}
