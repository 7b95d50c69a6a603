using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public class MissionTests
{
    const string Won = "2", Lost = "3";

    static readonly Catalogue goods = TestServer.Goods with
    {
        Missions =
        [
            new(2, MissionType.killNMonsters, "5;1;-1;1", "Hill", 200, [new(InventarType.items, 1, 3)]),
            new(4, MissionType.reachTheExit, "0", "Hill", 300, [new(InventarType.weapons, 1, 1)]),
            new(6, MissionType.reachTheExit, "0", "Hill", 500, []),
        ],
        Tasks =
        [
            new(11, 1, TaskType.endBattle, "1;0", [new(InventarType.money, 0, 50)]),
            new(12, 1, TaskType.buyWeapon, "1", [new(InventarType.money, 0, 70), new(InventarType.items, 1, 2)]),
            new(13, 1, TaskType.buyItem, "0;3;9", [new(InventarType.weapons, 2, 1)]),
            .. Enumerable.Range(31, 3).Select(id => new TaskGoods(id, TaskBox.Daily, TaskType.daily3, "a15;b3:8;c2",
                [.. new[] { 40, 60, 80 }.Select(money => new FastInventarCnt(InventarType.money, 0, money)), new(InventarType.items, 3, 1)])),
        ],
        BattleGifts = [new(InventarType.items, 0, 1)],
    };

    static async Task<(TestServer Server, TestPlayer Player)> Start()
    {
        var server = await TestServer.Start(server => server.Offer = goods);
        var player = server.Player("mob-1");
        await player.SignIn();
        return (server, player);
    }

    /// <summary>Fights a battle; the answer is the gift that follows it.</summary>
    static async Task<string> Fight(TestServer server, TestPlayer player, int mission, string end, GameType type = GameType.mission, int seconds = 180)
    {
        await player.Ask(StartBattle, ("room", "r"), ("gt", $"{(int)type}"));
        server.Clock.Turn(TimeSpan.FromSeconds(seconds));
        return (await player.Ask(SendEndLevel, ("egt", end), ("mission", $"{mission}"), ("crc", BattleCheck.Of(0, TestServer.Settings.CheckAddend)),
            ("deltafrags", "0"), ("deltakills", "0"))).Split('^')[^1];
    }

    static Task<string> End(TestPlayer player, int mission) => player.Ask(MissionEnd, ("mission", $"{mission}"), ("score", "100"));

    static string Answer(int money, int mission, int score, bool first) =>
        $$"""{"avail":[0,{{money}}],"mission":{{mission}},"score":{{score}},"firsttime":{{(first ? 1 : 0)}}}""";

    [Fact]
    public async Task A_mission_pays_once_for_a_win_that_was_reported()
    {
        var (server, player) = await Start();
        await using var _ = server;
        Assert.Equal(Answer(1000, 2, 0, false), await End(player, 2));                               // never won
        Assert.Equal("", await Fight(server, player, 2, Lost));                                      // nor is there a gift for the battle
        Assert.Equal(Answer(1000, 2, 0, false), await End(player, 2));
        await Fight(server, player, 2, Won, GameType.shooter);
        Assert.Equal(Answer(1000, 2, 0, false), await End(player, 2));
        await Fight(server, player, 4, Won);
        Assert.Equal(Answer(1000, 4, 0, false), await End(player, 4));                               // locked
        await Fight(server, player, 99, Won);
        Assert.Equal(Answer(1000, 99, 0, false), await End(player, 99));

        await Fight(server, player, 2, Won);
        Assert.Equal(Answer(1000, 4, 0, false), await End(player, 4));                               // another one than was won
        Assert.Equal(Answer(1200, 2, 100, true), await End(player, 2));
        Assert.Equal(Answer(1200, 2, 100, false), await End(player, 2));
        await Fight(server, player, 2, Won);
        Assert.Equal(Answer(1220, 2, 100, false), await End(player, 2));
        await Fight(server, player, 4, Won);
        Assert.Equal(Answer(1520, 4, 100, true), await End(player, 4));

        var login = await player.SignIn();
        Assert.Equal("5;3;0;0 1;1;0", $"{login["r"]![4]} {login["r"]![7]}");
        Assert.Equal([100, 100, 0], login["mss"]!.AsArray().Select(mission => (int)mission!["score"]!));
    }

    [Fact]
    public async Task Who_reports_win_after_win_is_paid_for_none_that_took_no_time()
    {
        var (server, player) = await Start();
        await using var _ = server;
        await Fight(server, player, 2, Won);
        await End(player, 2);
        for (var time = 0; time < 20; time++)
        {
            await Fight(server, player, 2, Won, seconds: 1);
            await End(player, 2);
        }
        Assert.Equal(Answer(1200, 2, 100, false), await End(player, 2));
    }

    [Theory]
    [InlineData("m6", 1500)]
    [InlineData("m2", 2500)]             // open from the start
    [InlineData("m7", 2500)]             // there is none
    [InlineData("m-1", 2500)]
    public async Task Only_a_locked_mission_is_opened_for_money(string code, int left)
    {
        await using var server = await TestServer.Start(server => server.Offer = goods with { FirstBelongings = [new(InventarType.money, 0, 2500)] });
        var player = server.Player("mob-1");
        await player.SignIn();
        for (var time = 0; time < 2; time++) await player.Ask(Unlock, ("itemCode", code));
        Assert.Equal(left, (await player.Buy(BuyVIP)).Money);
    }

    [Fact]
    public async Task A_story_is_paid_task_by_task()
    {
        var (server, player) = await Start();
        await using var _ = server;
        Assert.Equal("{}", await Claim(11, "0"));
        Assert.Equal("{}", await Claim(99, "5"));
        await player.Buy(BuyWeapon, ("weaponnum", "1"), ("tarif", "2"));
        Assert.Equal("""{"avail":[0,750],"task":12,"score":0}""", await Bought(12));                 // not yet its turn
        Assert.Equal("{}", await player.Ask(TaskDialogDaily3, ("task", "11"), ("score", "597"), ("progress", "1;0;0;0")));
        Assert.Equal("""{"bonus":"$0;50"}""", await Claim(11, "1;0;0;0"));
        Assert.Equal("{}", await Claim(11, "1;0;0;0"));
        Assert.Equal("""{"avail":[0,870],"task":12,"score":100}""", await Bought(12));
        Assert.Equal("""{"avail":[0,870],"task":12,"score":100}""", await Bought(12));
        Assert.Equal("""{"avail":[0,870],"task":13,"score":0}""", await Bought(13));                 // he has too few
        await player.Buy(BuyItem, ("itemnum", "0"), ("itemscount", "5"));
        Assert.Equal("""{"avail":[0,820],"task":13,"score":100}""", await Bought(13));
        var login = await player.SignIn();
        Assert.Equal([597, 100, 100, 0, 0, 0], login["tss"]!.AsArray().Select(task => (int)task!["score"]!));
        Assert.Equal("1;1;1", (string)login["r"]![7]!);

        Task<string> Claim(int task, string progress) => player.Ask(Score, ("task", $"{task}"), ("score", "597"), ("progress", progress));
        Task<string> Bought(int task) => player.Ask(Score, ("task", $"{task}"), ("score", "100"));
    }

    [Fact]
    public async Task A_daily_task_pays_each_part_once_and_begins_anew_after_a_rest()
    {
        var (server, player) = await Start();
        await using var _ = server;
        Assert.Equal("{}", await Report(31, 1, "14;0;0"));
        Assert.Equal("""{"money":40}""", await Report(31, 1, "15;0;0"));
        Assert.Equal("{}", await Report(31, 1, "30;0;0"));
        Assert.Equal("{}", await Report(31, 0, "30;0;0"));                                           // it cannot fall before it has rested
        Assert.Equal("""{"money":140,"gift":"i3;1"}""", await Report(31, 7, "30;8;2"));
        server.Clock.Turn(TimeSpan.FromHours(7));
        Assert.Equal("{}", await Report(31, 0, "0;0;0"));
        Assert.Equal("{}", await Report(31, 1, "15;0;0"));
        server.Clock.Turn(TimeSpan.FromHours(2));
        Assert.Equal("{}", await Report(31, 0, "0;0;0"));
        Assert.Equal("""{"money":40}""", await Report(31, 1, "15;0;0"));
        var begun = 0;
        foreach (var task in (int[])[32, 33]) begun += await Report(task, 1, "15;0;0") == "{}" ? 0 : 1;
        Assert.InRange(begun, 0, 1);                                                                 // two a day at most
        var login = await player.SignIn();
        var known = login["tss"]!.AsArray().First(task => (int)task!["id"]! == 31)!;
        Assert.Equal((1, "15;0;0", 1), ((int)known["score"]!, (string)known["progress"]!, (int)known["daily"]!));
        Assert.Equal(server.Clock.GetUtcNow(), DateTimeOffset.Parse((string)known["dt"]!));

        Task<string> Report(int task, int score, string progress) => player.Ask(TaskDialogDaily3, ("task", $"{task}"), ("score", $"{score}"), ("progress", progress));
    }
}
