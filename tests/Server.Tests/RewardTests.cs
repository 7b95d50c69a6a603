using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public class RewardTests
{
    static async Task<int> Money(TestPlayer player) => (await player.Buy(BuyVIP)).Money;

    static (string, string)[] Report(int experience, int money, int rating) =>
    [
        ("egt", "2"), ("deltaexp", $"{experience}"), ("deltafrags", "5"), ("deltakills", "6"), ("deltamoney", $"{money}"),
        ("dead", "2"), ("rating", $"{rating}"), ("crc", BattleCheck.Of(11, TestServer.Settings.CheckAddend)),
    ];

    [Fact]
    public async Task A_battle_is_paid_once_and_within_reason()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("0^^0^0^1000^0^0^", await player.Ask(SendEndLevel, Report(800, 100, 20)));      // none was begun

        await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
        server.Clock.Turn(TimeSpan.FromMinutes(4));
        Assert.Equal("0^^800^5^1105^1^20^", await player.Ask(SendEndLevel, Report(800, 100, 20)));   // with 5 for the new level
        Assert.Equal("0^^800^5^1105^1^20^", await player.Ask(SendEndLevel, Report(800, 100, 20)));

        await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
        var greedy = (await player.Ask(SendEndLevel, Report(int.MaxValue, int.MaxValue, 9999))).Split('^');
        Assert.InRange(int.Parse(greedy[4]), 1105, 10_000);
        Assert.InRange(int.Parse(greedy[6]), 20, 200);
    }

    [Fact]
    public async Task Who_plays_to_the_end_gets_something_small_once()
    {
        var goods = TestServer.Goods with { BattleGifts = [new(InventarType.items, 0, 1), new(InventarType.items, 1, 2)] };
        await using var server = await TestServer.Start(server => server.Offer = goods);
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("i1;2", await Fight(TimeSpan.FromMinutes(3), "3"));
        Assert.Equal("i0;1", await Fight(TimeSpan.FromMinutes(3), "2"));
        Assert.Equal("", await Fight(TimeSpan.FromMinutes(3), "0"));            // left it
        Assert.Equal("", await Fight(TimeSpan.FromSeconds(5), "2"));
        Assert.Equal("", await End("2"));                                       // none was begun

        async Task<string> Fight(TimeSpan time, string end)
        {
            await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
            server.Clock.Turn(time);
            return await End(end);
        }

        async Task<string> End(string end) => (await player.Ask(SendEndLevel, [("egt", end), .. Report(1, 1, 0)[1..]])).Split('^')[^1];
    }

    [Fact]
    public async Task Many_short_battles_earn_no_more_than_their_time()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        for (var battle = 0; battle < 20; battle++) await Fight(TimeSpan.Zero);
        var before = await Money(player);
        Assert.InRange(before, 1000, 2000);
        await Fight(TimeSpan.FromSeconds(30));
        Assert.Equal(before + 1000, await Money(player));

        server.Clock.Turn(TimeSpan.FromDays(-400));                   // it had been set wrong
        await Fight(TimeSpan.FromSeconds(30));
        Assert.Equal(before + 2000, await Money(player));

        async Task Fight(TimeSpan time)
        {
            await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
            server.Clock.Turn(time);
            await player.Ask(SendEndLevel, Report(0, 1000, 0));
        }
    }

    [Fact]
    public async Task Only_the_last_battles_money_is_doubled_and_only_once()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
        await player.Ask(SendEndLevel, Report(10, 100, 0));
        await player.Ask(BuyItem, ("gold", "101"), ("cs", "0"));
        Assert.Equal(1100, await Money(player));
        await player.Ask(BuyItem, ("gold", "100"), ("cs", "0"));
        await player.Ask(BuyItem, ("gold", "100"), ("cs", "0"));
        Assert.Equal(1200, await Money(player));
    }

    [Fact]
    public async Task The_calendar_pays_each_day_once_and_vip_players_more()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        Assert.Equal(1, (int)(await player.SignIn())["d"]!);
        Assert.Equal("0^1^i0;2", await player.Ask(CollectDaily));
        Assert.Equal(1, (int)(await player.SignIn())["d"]!);          // still the same day
        Assert.Equal("0^0^", await player.Ask(CollectDaily));
        await player.Buy(BuyVIP, ("vipnum", "1"));
        Assert.Equal("0^1^$0;30", await player.Ask(CollectDaily));
        Assert.Equal("0^0^", await player.Ask(CollectDaily));

        server.Clock.Turn(TimeSpan.FromDays(3));
        var login = await player.SignIn();
        Assert.Equal((2, 0), ((int)login["d"]!, (int)login["df"]!));
        Assert.Equal("0^1^$0;10;i1;1", await player.Ask(CollectDaily));
    }

    [Fact]
    public async Task Videos_and_free_gifts_pay_what_the_tables_name_and_nothing_twice()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("0i0", await player.Ask(FreeGift, ("fi", "i0"), ("cs", "0")));
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        Assert.Equal("", await player.Ask(FreeGift, ("fi", "i0"), ("cs", "0")));
        Assert.Equal("", await player.Ask(FreeGift, ("fi", "w2"), ("cs", "1")));
        server.Clock.Turn(TimeSpan.FromDays(-1));
        Assert.Equal("0", await player.Ask(BuyItem, ("give", "i1;99"), ("cs", "3")));
        foreach (var answer in (string[])["1", "1", "1", "0"])        // two screens offer the same ladder, and the day of one isn't the server's
        {
            Assert.Equal(answer, await player.Ask(BuyItem, ("give", "i1;1"), ("cs", "3")));
            server.Clock.Turn(TimeSpan.FromMinutes(1));
        }
        Assert.Contains("\"i\":[5,5,0,0]", await player.Ask(giveItem1002, ("item", "1"), ("cnt", "2")));
        Assert.Contains("\"i\":[5,5,0,0]", await player.Ask(giveItem1002, ("item", "1"), ("cnt", "2")));     // no video is that short
        server.Clock.Turn(TimeSpan.FromDays(2));
        await player.Ask(giveItem1002, ("item", "1"), ("cnt", "2"));
        Assert.Equal("0i0", await player.Ask(FreeGift, ("fi", "i0"), ("cs", "0")));          // the day's first needs no video; a new machine counts anew
    }

    /// <summary>The game would count a refused step, and all after it, as taken.</summary>
    [Fact]
    public async Task A_step_of_the_ladder_is_given_although_the_request_before_it_was_late()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("1", await player.Ask(BuyItem, ("gold", "20"), ("cs", "2")));
        server.Clock.Turn(TimeSpan.FromSeconds(8));
        Assert.Equal("1", await player.Ask(BuyItem, ("give", "i1;1"), ("cs", "3")));
    }

    /// <summary>The game goes on counting, and the server would refuse every later one as out of turn.</summary>
    [Fact]
    public async Task A_free_gift_is_given_although_the_request_before_it_was_late()
    {
        await using var server = await TestServer.Start(server => server.Offer = TestServer.Goods with { FreeGifts = [new(InventarType.items, 0, 1)] });
        var player = server.Player("mob-1");
        await player.SignIn();
        foreach (var (step, pause, answer) in ((int, int, string)[])[(0, 60, "0i0"), (1, 4, "1i0"), (2, 0, "2i0"), (3, 0, "3i0"), (4, 0, "4i0"), (5, 0, "")])
        {
            Assert.Equal(answer, await player.Ask(FreeGift, ("fi", "i0"), ("cs", $"{step}")));
            server.Clock.Turn(TimeSpan.FromSeconds(pause));
        }
    }

    /// <summary>Each machine counts its own gifts: there are two in a round here.</summary>
    [Fact]
    public async Task On_a_second_machine_the_days_gift_is_gone_and_those_for_videos_go_on()
    {
        await using var server = await TestServer.Start(server => server.Offer = TestServer.Goods with { FreeGifts = [new(InventarType.items, 0, 1), new(InventarType.items, 1, 1)] });
        var player = server.Player("mob-1");
        await player.SignIn();
        foreach (var (step, item, answer) in ((int, int, string)[])[(4, 0, "4i0"), (0, 0, ""), (5, 0, ""), (1, 1, "1i1"), (6, 0, "6i0"), (6, 0, "")])
        {
            Assert.Equal(answer, await player.Ask(FreeGift, ("fi", $"i{item}"), ("cs", $"{step}")));
            server.Clock.Turn(TimeSpan.FromMinutes(1));
        }
    }

    [Fact]
    public async Task The_bonus_for_all_social_missions_is_given_once()
    {
        await using var server = await TestServer.Start(server => server.Offer = TestServer.Goods with { SocialBonus = [new(InventarType.items, 1, 3)] });
        var player = server.Player("mob-1");
        await player.SignIn();
        var money = await Money(player);
        foreach (var mission in (int[])[0, 1, 2, 2, -1, 4, 31]) await player.Ask(SocialMission, ("mission", $"{mission}"));
        Assert.Equal("0", await player.Ask(TakeBonus));
        await player.Ask(SocialMission, ("mission", "3"));
        Assert.Equal("""{"m":15,"c":0,"money":"2502","bonus":"1;3"}""", (await player.SignIn())["sq"]!.ToJsonString());
        Assert.Equal(("ok", "0"), (await player.Ask(TakeBonus), await player.Ask(TakeBonus)));
        Assert.Equal(money + 2502, await Money(player));
        Assert.Equal(1, (int)(await player.SignIn())["sq"]!["c"]!);

        Assert.Equal("""{"value":0}""", await player.Ask(Profiles, ("vid", "0")));
        await player.Ask(Profiles, ("vid", "0"), ("value", "5"));
        Assert.Equal("""{"value":7}""", await player.Ask(Profiles, ("vid", "0"), ("value", "2")));
    }

    [Fact]
    public async Task Boards_list_a_league_or_the_most_experienced()
    {
        await using var server = await TestServer.Start();
        foreach (var (name, experience, rating) in ((string, int, int)[])[("Ann", 500, 90), ("Bob", 90, 30), ("Cid", 600, 0)])
        {
            var player = server.Player(name);
            await player.SignInAs(name);
            await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
            await player.Ask(SendEndLevel, Report(experience, 0, rating));
        }
        var asks = server.Player("Bob");
        await asks.SignIn();
        Assert.Equal((3, "Cid 600, Ann 500, Bob 90"), await Board("xp"));
        Assert.Equal((2, "Ann 90, Bob 30, Cid 0"), await Board("l0"));
        Assert.Equal((0, ""), await Board("l2"));
        Assert.Equal((3, "Cid 600, Ann 500, Bob 90"), await Board("season"));
        server.Clock.Turn(TimeSpan.FromDays(31));
        Assert.Equal((0, ""), await Board("season"));                  // everybody begins anew
        await asks.Ask(StartBattle, ("room", "r"), ("gt", "2"));
        await asks.Ask(SendEndLevel, Report(10, 0, 0));
        Assert.Equal((1, "Bob 10"), await Board("season"));

        async Task<(int, string)> Board(string mode)
        {
            var board = JsonNode.Parse(await asks.Ask(Top10, ("mode", mode)))!;
            var left = DateTime.Parse((string)board["reset"]!, CultureInfo.InvariantCulture) - server.Clock.GetUtcNow().UtcDateTime;
            Assert.InRange(left.TotalDays, 0, 31);
            return ((int)board["p"]!, string.Join(", ", board["data"]!.AsArray().Select(row => $"{row!["name"]} {row["exp"] ?? row["rating"]}")));
        }
    }

    [Fact]
    public async Task A_rating_rises_once_a_minute_by_what_the_mode_allows_and_falls_always()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        for (var battle = 0; battle < 16; battle++) await Fight(100);
        Assert.Equal("25", await Fight(100));
        Assert.Equal("15", await Fight(-10));
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        Assert.Equal("35", await Fight(20));

        async Task<string> Fight(int rating)
        {
            await player.Ask(StartBattle, ("room", "r"), ("gt", $"{(int)GameType.gungame}"));
            return (await player.Ask(SendEndLevel, Report(1, 0, rating))).Split('^')[6];
        }
    }

    [Fact]
    public async Task A_rank_is_rewarded_when_its_rating_was_reached()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("{}", await player.Ask(GainRating, ("rating", "101")));
        for (var battle = 0; battle < 2; battle++)
        {
            server.Clock.Turn(TimeSpan.FromMinutes(1));
            await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
            await player.Ask(SendEndLevel, Report(1, 0, 60));
        }
        await player.Ask(StartBattle, ("room", "r"), ("gt", "2"));
        await player.Ask(SendEndLevel, Report(1, 0, -90));               // what was reached counts
        Assert.Equal("""{"give":"$0;50"}""", await player.Ask(GainRating, ("rating", "101")));
        Assert.Equal("{}", await player.Ask(GainRating, ("rating", "101")));
        Assert.Equal(1050, await Money(player));
    }
}
