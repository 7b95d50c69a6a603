using System.Net;
using Microsoft.Data.Sqlite;
using Vantor.Game;
using Vantor.Samples;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public sealed class KilledServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vantor-killed-").FullName;

    public void Dispose()
    {
        SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Whenever the server dies, what was paid was bought, and what was confirmed is kept.</summary>
    [Fact]
    public async Task A_purchase_happens_whole_or_not_at_all()
    {
        const int players = 6, killAfter = 25;
        var price = ServerOptions.Tables.Items[0].Price;
        var settings = Settings.Load(folder);
        var confirmed = new int[players];
        var before = new (int Money, int Items)[players];
        using (var server = new ServerProcess(folder))
        {
            var shoppers = Enumerable.Range(0, players).Select(number => new TestPlayer(() => server.Addresses, settings, $"mob-{number}")).ToArray();
            for (var number = 0; number < players; number++) before[number] = Held(await shoppers[number].SignIn());
            var total = 0;
            var enough = new TaskCompletionSource();
            var shopping = Task.WhenAll(shoppers.Select((shopper, number) => Task.Run(async () =>
            {
                while (true)                                     // also when he has no money left: the server dies later on a busy machine
                {
                    if (!(await shopper.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "1"))).Done) continue;
                    confirmed[number]++;
                    if (Interlocked.Increment(ref total) == killAfter) enough.SetResult();
                }
            })));
            await enough.Task.WaitAsync(Patience.Limit);
            server.Kill();
            await Assert.ThrowsAnyAsync<HttpRequestException>(() => shopping);
        }

        using var next = new ServerProcess(folder);
        for (var number = 0; number < players; number++)
        {
            var (money, items) = Held(await new TestPlayer(() => next.Addresses, settings, $"mob-{number}").SignIn());
            var bought = items - before[number].Items;
            Assert.Equal(before[number].Money, money + bought * price);
            Assert.InRange(bought, confirmed[number], confirmed[number] + 1);
        }
    }

    /// <summary>The game sends a request again whose answer it has not seen.</summary>
    [Fact]
    public async Task A_reward_that_is_asked_for_while_the_server_dies_is_paid_once()
    {
        const int players = 12;
        var settings = Settings.Load(folder);
        var server = new ServerProcess(folder);
        try
        {
            var claimers = Enumerable.Range(0, players).Select(number => new TestPlayer(() => server.Addresses, settings, $"mob-{number}")).ToArray();
            var before = new int[players];
            for (var number = 0; number < players; number++) before[number] = Held(await claimers[number].SignIn()).Money;
            var first = new TaskCompletionSource();
            var claims = claimers.Select((claimer, number) => Task.Run(async () =>
            {
                try { await Claim(claimer, number); }
                catch (HttpRequestException) { }
                first.TrySetResult();
            })).ToArray();
            await first.Task.WaitAsync(Patience.Limit);
            server.Kill();
            await Task.WhenAll(claims);

            server.Dispose();
            server = new ServerProcess(folder);
            for (var number = 0; number < players; number++)
            {
                Assert.Equal("""{"bonus":"$0;50"}""", await Claim(claimers[number], number));
                Assert.Equal(before[number] + 50, Held(await claimers[number].SignIn()).Money);
            }
        }
        finally { server.Dispose(); }

        static Task<string> Claim(TestPlayer claimer, int number) =>
            claimer.Send(claimer.Form(Score, ("task", "11"), ("score", "597"), ("progress", "1;0;0;0")), $"claim {number}");
    }

    [Fact]
    public async Task A_damaged_file_is_named_and_left_as_it_is()
    {
        var file = Path.Combine(folder, "players.db");
        File.WriteAllText(file, new string('?', 5000));
        var fault = await Assert.ThrowsAsync<IOException>(() => Servers.Start(new ServerOptions(TestServer.Settings, folder)));
        Assert.Contains(file, fault.Message);
        Assert.Equal(5000, new FileInfo(file).Length);
    }

    /// <summary>Nobody notices a damaged page until it is read, and then every login fails.</summary>
    [Fact]
    public async Task After_damage_the_progress_is_as_in_the_last_whole_copy()
    {
        var clock = new TurnedClock(Exchange.Time);
        var log = new List<string>();
        var file = Path.Combine(folder, "players.db");
        var options = new ServerOptions(TestServer.Settings, folder) { Catalogue = TestServer.Goods, Clock = clock, Log = log.Add };
        for (var day = 0; day < 5; day++)
        {
            await using (var server = await Servers.Start(options))
            {
                var player = new TestPlayer(() => server.Addresses, TestServer.Settings, "mob-1");
                await player.SignIn();
                Assert.True((await player.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "1"))).Done);
            }
            SqliteConnection.ClearAllPools();
            clock.Turn(TimeSpan.FromDays(1));
        }
        Assert.Equal(3, Directory.GetFiles(folder, "players.db.*.good").Length);

        var pages = File.ReadAllBytes(file);
        pages.AsSpan(4096, 3 * 4096).Fill(0x55);
        File.WriteAllBytes(file, pages);
        await using (var server = await Servers.Start(options))
        {
            var login = await new TestPlayer(() => server.Addresses, TestServer.Settings, "mob-1").SignIn();
            Assert.Equal(1000 - 4 * 10, (int)login["r"]![5]!);           // the copy was made before the last day's purchase
            Assert.NotNull(server.Addresses.RestoredFrom);
        }
        var aside = Assert.Single(Directory.GetFiles(folder, "players.db.damaged-*"));
        Assert.Contains(log, line => line.Contains("damaged") && line.Contains(aside));
        Assert.Equal(pages, File.ReadAllBytes(aside));
    }

    /// <summary>Empty files of players' progress, and what a start finds then: his money, or nothing. What was lost can be put back later.</summary>
    [Fact]
    public async Task An_emptied_file_is_damaged_a_missing_one_begins_anew()
    {
        var clock = new TurnedClock(Exchange.Time);
        var file = Path.Combine(folder, "players.db");
        var log = new List<string>();
        var options = new ServerOptions(TestServer.Settings, folder) { Catalogue = TestServer.Goods, Clock = clock, Log = log.Add };
        File.WriteAllText(file, "");
        await Start(null, buys: true);                                   // nobody has played here: nothing was lost
        await Start(null, buys: true);
        File.WriteAllText(file, "");
        await Start("2026-03-01", money: 1000 - 10);
        File.Delete(file);
        for (var start = 0; start < 3; start++) await Start(null, buys: true);           // the last one replaces the copy of this day
        var kept = Assert.Single(Directory.GetFiles(folder, "players.db.kept-*"));
        Assert.Contains(log, line => line.Contains("missing") && line.Contains(kept));
        File.Move(kept, file, overwrite: true);
        await Start(null, money: 1000 - 10);
        File.Delete(file);
        for (var day = 0; day < 4; day++)
        {
            clock.Turn(TimeSpan.FromDays(1));
            await Start(null);
        }
        Assert.Single(Directory.GetFiles(folder, "players.db.*.good"));          // empty copies push no good one out

        async Task Start(string? restoredFrom, bool buys = false, int? money = null)
        {
            await using (var server = await Servers.Start(options))
            {
                Assert.Equal(restoredFrom, server.Addresses.RestoredFrom);
                var player = new TestPlayer(() => server.Addresses, TestServer.Settings, "mob-1");
                if (money is { } sum) Assert.Equal(sum, Held(await player.SignIn()).Money);
                if (buys)
                {
                    await player.SignIn();
                    Assert.True((await player.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "1"))).Done);
                }
            }
            SqliteConnection.ClearAllPools();
        }
    }

    /// <summary>The clock was a year ahead for a while.</summary>
    [Fact]
    public async Task A_copy_from_a_day_yet_to_come_is_not_the_newest()
    {
        var clock = new TurnedClock(Exchange.Time);
        var options = new ServerOptions(TestServer.Settings, folder) { Catalogue = TestServer.Goods, Clock = clock };
        clock.Turn(TimeSpan.FromDays(365));
        await Buy();
        await Buy();                                                     // each start copies what the last one left
        clock.Turn(TimeSpan.FromDays(-365));
        await Buy();
        File.WriteAllText(Path.Combine(folder, "players.db"), "");
        await using var server = await Servers.Start(options);
        Assert.Equal("2026-03-01", server.Addresses.RestoredFrom);

        async Task Buy()
        {
            await using (var open = await Servers.Start(options))
            {
                var player = new TestPlayer(() => open.Addresses, TestServer.Settings, "mob-1");
                await player.SignIn();
                Assert.True((await player.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "1"))).Done);
            }
            SqliteConnection.ClearAllPools();
        }
    }

    [Fact]
    public async Task On_a_full_disk_the_server_says_what_is_wrong()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only there a shell can limit the size of files.");
        var settings = Settings.Load(folder);
        using var server = new ServerProcess(folder, fileLimit: 200);
        var fault = await Assert.ThrowsAsync<HttpRequestException>(async () =>
        {
            for (var number = 0; number < 100; number++) await new TestPlayer(() => server.Addresses, settings, $"mob-{number}").SignIn();
        });
        Assert.Equal(HttpStatusCode.InsufficientStorage, fault.StatusCode);
    }

    static (int Money, int Items) Held(System.Text.Json.Nodes.JsonNode login) => ((int)login["r"]![5]!, int.Parse(((string)login["r"]![4]!).Split(';')[0]));
}
