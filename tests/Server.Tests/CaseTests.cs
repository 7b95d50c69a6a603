using System.Text.Json.Nodes;
using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public sealed class CaseTests
{
    const int Key = 11, Box = 14, LegendaryBox = 15, RareCase = 16, LegendaryCase = 17, RentalBox = 18, Ranger = 11;

    static FastInventarCnt Items(int item, int count) => new(InventarType.items, item, count);

    static Task<TestServer> Start(params FastInventarCnt[] belongings) => TestServer.Start(server => server.Offer = ServerOptions.Tables with { FirstBelongings = belongings });

    static async Task<string> Open(TestPlayer player, int box) => (string)JsonNode.Parse(await player.Ask(OpenCase, ("box_id", $"{box}")))!["arr"]!;

    static async Task<string[]> ItemsOf(TestPlayer player) => ((string)(await player.SignIn())["r"]![4]!).Split(';');

    /// <summary>The printed chance of a thing is that of its line, shared with the others of that line.</summary>
    [Theory]
    [InlineData(Box)]
    [InlineData(LegendaryBox)]
    [InlineData(RareCase)]
    [InlineData(LegendaryCase)]
    [InlineData(RentalBox)]
    public void Ten_thousand_openings_give_the_printed_chances(int box)
    {
        const int times = 10_000;
        var contents = CaseBox.Contents(ServerOptions.Tables.Cases[box].Contents, _ => false);
        var random = new Random(7);
        var drawn = Enumerable.Range(0, times).Select(_ => CaseBox.Draw(contents, random.Next).Line).CountBy(line => line).ToDictionary();
        var sum = contents.Sum(line => line.probMul);
        foreach (var line in contents) Assert.InRange(drawn[line] / (double)times, line.probMul / (double)sum - 0.02, line.probMul / (double)sum + 0.02);
    }

    [Fact]
    public async Task A_held_box_goes_before_keys_and_without_either_nothing_is_opened()
    {
        await using var server = await Start(Items(Box, 1), Items(Key, 4));
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.NotEqual("", await Open(player, Box));
        Assert.Equal("0", (await ItemsOf(player))[Box]);
        Assert.NotEqual("", await Open(player, Box));
        Assert.Equal("", await Open(player, Box));
        foreach (var odd in (int[])[RentalBox, 0, -1, 999]) Assert.Equal("", await Open(player, odd));       // a rental box needs no keys, but it must be there
    }

    [Fact]
    public async Task A_case_empties_and_then_costs_nothing_any_more()
    {
        var weapons = ServerOptions.Tables.Cases[LegendaryCase].Contents.Length;
        await using var server = await Start(Items(LegendaryCase, weapons + 1));
        var player = server.Player("mob-1");
        await player.SignIn();
        var won = new HashSet<string>();
        for (var i = 0; i < weapons; i++) Assert.True(won.Add(await Open(player, LegendaryCase)));
        Assert.Equal(("", "1"), (await Open(player, LegendaryCase), (await ItemsOf(player))[LegendaryCase]));
    }

    [Fact]
    public async Task A_rental_lengthens_what_is_rented_and_leaves_what_is_owned()
    {
        var lent = new CaseGoods(CaseType.weaponRentBox, [new(BoxInventarType.weapons, RareType.rare) { days = 3, prizes = [new(InventarType.weapons, Ranger, 1)] }]);
        await using var server = await TestServer.Start(server => server.Offer = ServerOptions.Tables with
        {
            FirstBelongings = [Items(RentalBox, 3), Items(Box, 1)],
            Cases = new Dictionary<int, CaseGoods> { [RentalBox] = lent, [Box] = lent with { Contents = [lent.Contents[0] with { days = 0 }] } },
        });
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal(("w11;+3", "w11;+3"), (await Open(player, RentalBox), await Open(player, RentalBox)));
        async Task<string> End() => ((string)(await player.SignIn())["r"]![7]!).Split(';')[Ranger];
        Assert.Equal($"{server.Clock.Seconds + 6 * 86400}", await End());
        Assert.Equal(("w11;1", ""), (await Open(player, Box), await Open(player, RentalBox)));
        Assert.Equal("1", await End());
    }

    /// <summary>The answer was lost on its way, and the game asks again.</summary>
    [Fact]
    public async Task A_repeated_request_gives_the_same_prize_once()
    {
        await using var server = await Start(Items(LegendaryCase, 2));
        var player = server.Player("mob-1");
        await player.SignIn();
        var form = player.Form(OpenCase, ("box_id", $"{LegendaryCase}"));
        var answers = await Task.WhenAll(player.Send(form, "a"), player.Send(form, "a"));
        Assert.Equal(answers[0], answers[1]);
        Assert.Equal("1", (await ItemsOf(player))[LegendaryCase]);
    }

    /// <summary>Whenever it dies: before the request, in its midst, or when the answer is on its way.</summary>
    [Fact]
    public async Task A_server_that_dies_loses_neither_case_nor_prize()
    {
        int[] moments = [0, 1, 2, 4, 8, 30];                             // milliseconds after the request
        var folder = Directory.CreateTempSubdirectory("vantor-cases-").FullName;
        var settings = Settings.Load(folder);
        var server = new ServerProcess(folder);
        try
        {
            foreach (var moment in moments)
            {
                var player = new TestPlayer(() => server.Addresses, settings, $"mob-{moment}");
                await player.SignIn();
                var before = await ItemsOf(player);
                var opened = Open(player, Box);
                await Task.Delay(moment);
                server.Dispose();
                await Record.ExceptionAsync(() => opened);
                server = new ServerProcess(folder);
                var login = await player.SignIn();
                Assert.Equal(int.Parse(((string)login["r"]![4]!).Split(';')[Key]) < int.Parse(before[Key]), Gained(login, before));
            }
        }
        finally
        {
            server.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>True if the player has anything more than a newcomer.</summary>
    static bool Gained(JsonNode login, string[] before)
    {
        var money = ServerOptions.Tables.FirstBelongings.First(gift => gift.fi.Type == InventarType.money).cnt;
        var items = ((string)login["r"]![4]!).Split(';');
        var weapons = ((string)login["r"]![7]!).Split(';').Count(end => end != "0");
        var newcomers = ServerOptions.Tables.FirstBelongings.Count(gift => gift.fi.Type == InventarType.weapons);
        return (int)login["r"]![5]! > money || weapons > newcomers || items.Where((count, item) => item != Key && int.Parse(count) > int.Parse(before[item])).Any()
            || login["wpu"]!.AsObject().Any(part => part.Key.StartsWith('s'));
    }
}
