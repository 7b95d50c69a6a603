using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public sealed class KilledServerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vantor-killed-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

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
                while ((await shopper.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "1"))).Done)
                {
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

    [Fact]
    public async Task A_damaged_file_is_named_and_left_as_it_is()
    {
        var file = Path.Combine(folder, "players.db");
        File.WriteAllText(file, new string('?', 5000));
        var fault = await Assert.ThrowsAsync<IOException>(() => Servers.Start(new ServerOptions(TestServer.Settings, folder)));
        Assert.Contains(file, fault.Message);
        Assert.Equal(5000, new FileInfo(file).Length);
    }

    static (int Money, int Items) Held(System.Text.Json.Nodes.JsonNode login) => ((int)login["r"]![5]!, int.Parse(((string)login["r"]![4]!).Split(';')[0]));
}
