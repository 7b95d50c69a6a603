using Vantor.Engine;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

/// <summary>Bundles as the game asks for them, from a server that counts.</summary>
public sealed class BundleTests : IDisposable
{
    sealed class Application : ObjectsHolderScript
    {
        public readonly List<string> Errors = [];

        public override void LinkError(string error, string url) => Errors.Add(url);
    }

    sealed class Listener : Component
    {
        public int Arrived;

        void onAssetsLoaded(int bundle) => Arrived++;
    }

    readonly string folder = Path.Combine(Path.GetTempPath(), "bundles-" + Guid.NewGuid());
    readonly ContentServer content = new();
    readonly Application application = new();
    ServerScript server;

    public BundleTests()
    {
        Assets.Register("Assets2", () => new SceneObject("Assets2") { Parts = { new AssetsScript2() } });
        server = Start();
    }

    public void Dispose()
    {
        content.Dispose();
        Runtime.Stop();
        Zolt.OH = null;                                  // it never woke, so it doesn't clear its slot
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    ServerScript Start(int revision = 152)
    {
        Runtime.Start(headless: true, folder);
        Zolt.OH = application;
        var started = new ServerScript
        {
            assetPaths = [content.Address], assetRevision = revision,
            downloadInfo = [Offer("Assets2", package: false), Offer("Assets2_MenuItems", package: true), Offer("Missions", package: true)],
        };
        Scenes.Add(new SceneObject("server") { Parts = { started } });
        Scenes.Add(new SceneObject("listener") { Parts = { new Listener() } });
        Runtime.Frame(0.02f);
        return started;
    }

    ServerScript.DownloadInfo Offer(string name, bool package)
    {
        var file = Bundle(name, package ? [] : [name]);
        foreach (var revision in new[] { 152, 153 }) content.Files[$"/v{revision}/{name.ToLowerInvariant()}"] = file;
        return new() { name = name, path = name.ToLowerInvariant(), isPackage = package, hash = $"{Hash128.Of(file)}", bytesTotal = 10 << 20 };
    }

    static Listener Heard => Scenes.First<Listener>()!;

    [Fact]
    public void All_who_wait_for_a_bundle_are_called_once_after_one_download()
    {
        var calls = new List<string>();
        server.require("Assets2", () => calls.Add("a"));
        server.require("Assets2", () => calls.Add("b"));
        Assert.True(server.isPending);
        Until(() => server.downloadReady && calls.Count > 0);

        Assert.Equal(["a", "b"], calls);
        Assert.Equal(["GET /v152/assets2"], content.Asked);
        Assert.NotNull(Zolt.ASS2);
        Assert.Equal(1, Heard.Arrived);
        server.require("Assets2", () => calls.Add("at once"));
        Assert.Equal("at once", calls[^1]);
        server.require("Unknown", () => calls.Add("never"));
        Assert.Throws<ArgumentException>(() => server.requireLoad("Unknown", null));
        Frames(5);
        Assert.Equal(3, calls.Count);
    }

    [Fact]
    public void The_holder_of_the_icons_goes_before_a_battle_and_comes_back_without_a_download()
    {
        server.require("Assets2");
        Until(() => server.downloadReady);
        Zolt.RM.UnloadASS2();
        Assert.Null(Zolt.ASS2);
        Frames(1);
        server.require("Assets2");
        Until(() => Zolt.ASS2 is not null);
        Assert.Single(content.Asked);
    }

    [Fact]
    public void What_a_bundle_brought_is_still_there_after_a_restart()
    {
        server.require("Assets2");
        Until(() => server.downloadReady);
        var anew = new ServerScript { assetPaths = [content.Address], downloadInfo = [Offer("Assets2", package: false)] };
        Scenes.Add(new SceneObject("server") { Parts = { anew } });
        Frames(1);
        var came = false;
        anew.require("Assets2", () => came = true);
        Assert.True(came);
        Assert.Single(content.Asked);
        Assert.NotNull(anew.findInfo("Assets2")!.ab);                            // for what is loaded by its path
    }

    [Fact]
    public void Assets_are_found_in_ready_packages_and_remembered()
    {
        Assert.Null(server.loadResource<TextAsset>("Missions/Missions"));
        server.require("Missions");
        Until(() => server.findInfo("Missions")!.ready);
        var text = server.loadResource<TextAsset>("Mission/Missions");           // a part of the name will do
        Assert.Equal("Missions", text?.Text);
        server.Unload("Missions");
        Assert.Same(text, server.loadResource<TextAsset>("Mission/Missions"));
        server.ClearCache();
        Assert.Null(server.loadResource<TextAsset>("Mission/Missions"));
    }

    [Fact]
    public void A_bundle_that_fails_stays_under_way_and_is_reported()
    {
        content.Files["/v152/assets2"] = Bundle("something else");
        server.require("Assets2", () => Assert.Fail("it never came"));
        Until(() => application.Errors.Count > 0);
        Frames(3);
        Assert.False(server.downloadReady);
        Assert.Equal($"{content.Address}v152/assets2", Assert.Single(application.Errors));
    }

    [Fact]
    public void The_first_start_fetches_all_and_the_second_nothing_until_the_content_changes()
    {
        Assert.Equal(default, server.LoadingProgress());
        Precache();
        Assert.Equal(["HEAD /v152/assets2", "GET /v152/assets2", "GET /v152/assets2_menuitems", "GET /v152/missions"], content.Asked);

        content.Asked.Clear();
        server = Start();
        Precache();
        server.require("Missions");
        Until(() => server.findInfo("Missions")!.ready);
        Assert.Equal(["HEAD /v152/assets2"], content.Asked);

        content.Asked.Clear();
        server = Start(revision: 153);
        Precache();
        Assert.Equal(4, content.Asked.Count);
    }

    void Precache()
    {
        var done = false;
        server.DownloadGameData(true, () => done = true);
        Until(() => done);
        Assert.True(server.downloadReady);
    }

    [Fact]
    public void The_next_asset_server_takes_over_from_one_that_does_not_answer()
    {
        server.assetPaths = ["http://127.0.0.1:1/", content.Address];
        Precache();
        Assert.Equal(content.Address, server.assetPath);
        Assert.Equal(3, content.Asked.Count);
    }

    [Fact]
    public void What_is_required_while_everything_is_fetched_arrives()
    {
        var came = false;
        server.DownloadGameData(true, null);
        Until(() => server.isPending);
        server.require("Missions", () => came = true);
        Until(() => came);
    }

    // ---- maps ----

    [Fact]
    public void A_map_is_its_scene_and_its_data_and_comes_once()
    {
        content.Files["/v152/Forest.scene"] = Bundle("Forest", "Forest");
        content.Files["//Forest.bytes"] = [1, 2, 3];
        server.downloadMap("Forest");
        server.downloadMap("Forest");
        Until(() => !server.loadingMap);
        Assert.Null(server.mapBytes);
        server.downloadMapBytes("Forest");
        Until(() => !server.loadingMap);
        Assert.Equal([1, 2, 3], server.mapBytes!);
        Assert.Equal(2, content.Asked.Count);

        // The same map of the same content is no other one because the server has another port.
        using var moved = new ContentServer();
        server.assetPaths = [moved.Address];
        server.downloadMapBytes("Forest");
        Until(() => !server.loadingMap);
        Assert.Equal([1, 2, 3], server.mapBytes!);
        Assert.Empty(moved.Asked);

        server.ForgetMapBytes();                         // it had arrived damaged
        moved.Files["//Forest.bytes"] = [1, 2, 3, 4];
        server.downloadMapBytes("Forest");
        Until(() => !server.loadingMap);
        Assert.Equal([1, 2, 3, 4], server.mapBytes!);
        server.downloadMap("Desert");
        Assert.Null(server.mapBytes);                    // no map is built from another one's data
    }

    [Fact]
    public void A_map_that_was_overtaken_changes_nothing()
    {
        content.Files["/v152/Forest.scene"] = Bundle("Forest");
        var calls = new List<string>();
        server.downloadMap("Lost", _ => calls.Add("Lost"));                     // not there at all
        server.downloadMap("Forest", _ => calls.Add("Forest"));
        Until(() => !server.loadingMap);
        Until(() => content.Asked.Count == 2);
        Frames(10);
        Assert.Equal(["Forest"], calls);
        Assert.Empty(application.Errors);

        server.downloadMap("Lost");
        Until(() => application.Errors.Count > 0);
        Assert.True(server.loadingMap);
    }
}
