/*
 * Exercises opening bundles, fetching them over a loopback server and keeping downloaded bytes in
 * a cache on disk. Every test gets a runtime started on its own temporary folder, because xUnit
 * builds a new instance per test, and Dispose undoes the shared state afterwards. Zip and Picture
 * make the content in memory, Serve hands it out while noting the paths asked for, and Finish
 * drives frames until a download is done. Assets, Runtime and Download.Delay are static, so
 * whatever a test leaves open or set there would reach the next one.
 */
using System.IO.Compression;
using System.Text;

namespace Vantor.Engine.Tests;

public sealed class AssetsTests : IDisposable
{
    readonly string folder = Path.Combine(Path.GetTempPath(), "assets-" + Guid.NewGuid());
    /// <summary>
    /// Request paths in order of arrival, filled by the handler in Serve under a lock. Tests read
    /// it after Finish, when no request is pending.
    /// </summary>
    readonly List<string> asked = [];

    public AssetsTests() => Runtime.Start(headless: true, folder);

    public void Dispose()
    {
        // The delay is static and would slow the downloads of later tests. The runtime stops
        // before its folder is deleted.
        Download.Delay = 0;
        Runtime.Stop();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    static byte[] Zip(params (string Path, byte[] Content)[] files)
    {
        var zip = new MemoryStream();
        // A zip's directory is written when the archive is disposed, so this block must end before
        // the bytes are taken. leaveOpen keeps the stream usable after that.
        using (var archive = new ZipArchive(zip, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (path, content) in files)
            {
                // In create mode one entry may be open at a time, hence the disposal in each
                // round.
                using var entry = archive.CreateEntry(path).Open();
                entry.Write(content);
            }
        return zip.ToArray();
    }

    static byte[] Picture(byte red) => new Texture(1, 1, [new Color32(red, 0, 0)]).ToPng();

    static Download Finish(Download download)
    {
        // Downloads advance with frames, so waiting without running any would not end. The tiny
        // step of 0.001 s hardly moves game time.
        Patience.Until(() => download.Done, static () => Runtime.Frame(0.001f));
        return download;
    }

    LoopbackServer Serve(byte[] content) => new(request =>
    {
        // The second word of the request line is the path: "GET /a HTTP/1.1" gives "/a".
        lock (asked) asked.Add(request.Split(' ')[1]);
        return [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {content.Length}\r\nConnection: close\r\n\r\n"), .. content];
    });

    [Fact]
    public void A_bundle_gives_its_files_by_path_and_name()
    {
        Assets.Register("ItemGO7", () => new SceneObject("ItemGO7"));
        Assets.Register("ItemGO8", () => new SceneObject("ItemGO8"));
        // Both templates are registered, but the bundle's list names just ItemGO7, which is why
        // ItemGO8 gives null below.
        var bundle = Assets.Open("items", Zip(
            ("icons/sword.png", Picture(7)), ("texts/sword.txt", "sharp"u8.ToArray()), ("broken.png", [1, 2, 3]),
            (Bundle.ListName, "[\"ItemGO7\"]"u8.ToArray())))!;

        var sword = bundle.Load<Texture>("sword");
        Assert.Equal(new Color32(7, 0, 0), sword!.Pixels[0]);
        // The short name and the full path must lead to one and the same texture, not to two
        // decoded from the same file.
        Assert.Same(sword, bundle.Load<Texture>("icons/sword.png"));
        Assert.Same(sword, Assets.Load<Texture>("icons/sword"));
        // Two files are called "sword". The requested type picks between .png and .txt, and a type
        // with no such file gives null.
        Assert.Equal("sharp", bundle.Load<TextAsset>("sword")!.Text);
        Assert.Null(bundle.Load<SoundClip>("sword"));
        using (var log = new LogLines())
        {
            for (var i = 0; i < 3; i++) Assert.Null(bundle.Load<Texture>("broken"));
            Assert.Single(log.All);      // not once a frame
        }
        Assert.NotNull(bundle.Load<Template>("ItemGO7"));
        Assert.Null(bundle.Load<Template>("ItemGO8"));

        Assets.Close(bundle);
        Assert.Null(Assets.Load<Texture>("sword"));
        Assert.Null(Assets.Open("no zip", [1, 2, 3]));
    }

    [Fact]
    public void A_version_is_fetched_once_and_its_name_is_no_path()
    {
        var zip = Zip(("a.txt", "a"u8.ToArray()));
        using var server = Serve(zip);
        // Used as a path, this name would climb out of the cache folder. The search for a single
        // file below DownloadCache.Folder shows that it stays inside.
        const string name = "../../../etc/passwd";
        // The third argument is the version under which the bytes are kept, the fourth the hash
        // that the content must have.
        var first = Finish(new Download(name, server.Address + "a", Hash128.Of(zip), Hash128.Of(zip)).Send());
        Assert.Equal((false, "", zip.Length), (first.Cached, first.Error, first.Bytes.Length));
        Assert.Equal((zip.Length, zip.Length, 1f), (first.Expected, first.Received, first.Progress));
        Assert.Equal("a", first.Bundle!.Load<TextAsset>("a")!.Text);

        var second = Finish(new Download(name, server.Address + "a", Hash128.Of(zip)).Send());
        Assert.True(second.Cached);
        Assert.Equal(zip, second.Bytes);
        Assert.Single(asked);

        var file = Assert.Single(Directory.GetFiles(DownloadCache.Folder, "*", SearchOption.AllDirectories));
        // Cutting off the last byte spoils the kept file. The next download must notice this and
        // ask the server again, which the new path "/b" makes visible.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^1]);
        Assert.Equal(zip, Finish(new Download(name, server.Address + "b", Hash128.Of(zip)).Send()).Bytes);
        Assert.Equal(["/a", "/b"], asked);
    }

    [Fact]
    public void What_was_downloaded_ends_with_the_run_and_what_is_installed_stays()
    {
        var (installed, brought) = (Zip(("installed.txt", [])), Zip(("brought.txt", [])));
        var bundle = Assets.Open("installed", installed)!;
        using var server = Serve(brought);
        Assert.NotNull(Finish(new Download("brought", server.Address, Hash128.Of(brought)).Send()).Bundle);
        Assert.NotNull(Assets.Load<TextAsset>("brought"));
        // A second start without a stop ends the run: the downloaded bundle is gone, the one
        // opened by hand is still there.
        Runtime.Start(headless: true, folder);
        Assert.Null(Assets.Load<TextAsset>("brought"));
        Assert.NotNull(Assets.Load<TextAsset>("installed"));
        // This bundle outlives a restart, so it has to be closed here or later tests would find
        // it.
        Assets.Close(bundle);
    }

    [Fact]
    public void A_name_that_is_registered_again_means_the_new_tree()
    {
        foreach (var content in new[] { "old", "new" })
        {
            // The first round loads "old", so a template remembered from then would fail the
            // second round.
            Assets.Register("thing", () => new SceneObject(content));
            Assert.Equal(content, Assets.Load<Template>("thing")?.Name);
        }
    }

    [Fact]
    public void Old_versions_go_with_their_name_or_all_together()
    {
        // A single byte is no zip, yet it is kept: without an announced content hash the bytes are
        // not compared with anything.
        using var server = Serve([1]);
        Hash128 one = new(1), two = new(2);
        foreach (var (name, version) in new[] { ("x", one), ("x", two), ("y", one) }) Finish(new Download(name, server.Address, version).Send());
        Assert.True(DownloadCache.Drop("x"));
        Assert.Equal((false, false, true), (DownloadCache.Has("x", one), DownloadCache.Has("x", two), DownloadCache.Has("y", one)));
        Assert.True(DownloadCache.Clear());
        Assert.False(DownloadCache.Has("y", one));
        // Clearing an empty cache counts as success too.
        Assert.True(DownloadCache.Clear());
    }

    [Fact]
    public void Content_other_than_announced_is_refused_and_not_kept()
    {
        using var server = Serve([1, 2, 3]);
        // Three bytes cannot be expected to hash to 5, so the download ends with an error, has no
        // bundle and leaves nothing in the cache.
        var download = Finish(new Download("x", server.Address, new Hash128(5), new Hash128(5)).Send());
        Assert.NotEqual("", download.Error);
        Assert.Null(download.Bundle);
        Assert.False(DownloadCache.Has("x", new Hash128(5)));

        using var missing = new LoopbackServer(_ => "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\nConnection: close\r\n\r\n");
        var notFound = Finish(new Download("y", missing.Address, new Hash128(6)).Send());
        // A 404 is an answer, so NoAnswer stays false while Error is filled.
        Assert.Equal((false, false), (notFound.NoAnswer, notFound.Error.Length == 0));
    }

    [Fact]
    public void One_switch_delays_every_download()
    {
        using var server = Serve([1]);
        Download.Delay = 1;
        var download = new Download("x", server.Address, new Hash128(1)).Send();
        // 90 frames of 0.01 s make 0.9 s of game time, just short of the delay of 1. The sleep
        // gives the server real time to answer, so an undelayed download would be done by now.
        for (var i = 0; i < 90; i++, Thread.Sleep(1)) Runtime.Frame(0.01f);
        Assert.False(download.Done);
        Finish(download);
    }
}
