using System.Text.Json.Nodes;
using Vantor.Game;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public class ClanTests
{
    const int Price = 10, War = (int)GameType.clanwar;
    static readonly string Room = RoomOfWar(1);

    static string RoomOfWar(int seed) => new RoomName(GameType.clanwar, 0, 0, seed, "CL0 - CL1").ToString();

    static Task<TestServer> Start() => TestServer.Start(server => server.Offer = TestServer.Goods with { ClanPrice = Price });

    static async Task<JsonNode> Json(Task<string> answer) => JsonNode.Parse(await answer) ?? throw new InvalidOperationException("No answer.");

    static async Task<TestPlayer[]> Enter(TestServer server, params string[] names)
    {
        var players = names.Select(name => server.Player(name)).ToArray();
        foreach (var (number, player) in players.Index()) await player.SignInAs(names[number]);
        return players;
    }

    static Task<JsonNode> Found(TestPlayer owner, string name, string tag, int type = ClanInfo.OpenToAll) =>
        Json(owner.Ask(ClanCreate, ("name", name), ("sname", tag), ("home", ""), ("type", $"{type}")));

    static async Task<string> Names(TestPlayer who, string list, int? clan = null)
    {
        var page = await Json(who.Ask(ClanLoaded, clan is null ? [] : [("cid", $"{clan}")]));
        return string.Join(' ', ((JsonArray)page[list]!).Select(row => row!["name"]));
    }

    static async Task<string> Heard(TestPlayer who) =>
        string.Join(' ', ((JsonArray)(await Json(who.Ask(ClanChatLoad, ("cid", "1"), ("mid", "0"))))["data"]!).Select(line => $"{line!["nick"]}:{line["text"]}"));

    /// <summary>What becomes of a clan when its owner, a member, an applicant or a stranger asks for something; nothing where it is empty.</summary>
    [Fact]
    public async Task Rights_come_from_the_clan_and_not_from_the_request()
    {
        (string What, ServerRequestCode Code, string Fields, string[] Then)[] rights =
        [
            ("accept", ClanChangeMember, "other=applicant t=1", ["Wolves: owner member applicant", "", "", ""]),
            ("turn away", ClanChangeMember, "other=applicant t=2", ["Wolves: owner member", "", "", ""]),
            ("send out", ClanChangeMember, "other=member t=2", ["Wolves: owner, applicant", "Wolves: owner, applicant", "", ""]),
            ("edit", ClanUpdate, "name=Bears sname=BEA home= type=0 clan=clan", ["Bears: owner member, applicant", "", "", ""]),
            ("end", ClanWar, "clan=clan", ["none", "", "", ""]),
            ("leave", ClanLeave, "cid=clan", ["Wolves: member", "Wolves: owner, applicant", "", ""]),          // strangers see no applicants
            ("talk", ClanChat, "cid=clan text=hi", ["Wolves: owner member, applicant owner:hi", "Wolves: owner member, applicant member:hi", "", ""]),
        ];
        await using var server = await Start();
        string[] names = ["owner", "member", "applicant", "stranger"];
        var people = (await Enter(server, names)).Index().ToDictionary(one => names[one.Index], one => one.Item);
        foreach (var right in rights)
        {
            foreach (var (number, name) in names.Index())
            {
                var clan = (int)(await Found(people["owner"], "Wolves", "WLF", type: 0))["cid"]!;
                foreach (var other in names[1..3]) await people[other].Ask(ClanJoin, ("cid", $"{clan}"));
                await people["owner"].Ask(ClanChangeMember, ("other", $"{people["member"].Id}"), ("t", "1"));

                var fields = right.Fields.Split(' ').Select(field => field.Split('='))
                    .Select(pair => (pair[0], people.TryGetValue(pair[1], out var one) ? $"{one.Id}" : pair[1] == "clan" ? $"{clan}" : pair[1]));
                await people[name].Ask(right.Code, [.. fields]);
                var then = right.Then[number] == "" ? "Wolves: owner member, applicant" : right.Then[number];
                Assert.Equal((right.What, name, then), (right.What, name, await Look(people["owner"], clan)));

                Assert.Equal("", await Heard(people["stranger"]));
                foreach (var one in people.Values) await one.Ask(ClanLeave);                 // the last one ends it
                server.Clock.Turn(TimeSpan.FromMinutes(1));
            }
        }

        static async Task<string> Look(TestPlayer who, int clan)
        {
            if ((await Json(who.Ask(ClanLoaded, ("cid", $"{clan}"))))["info"] is not { } info) return "none";
            var (applicants, heard) = (await Names(who, "items", clan), await Heard(who));
            return $"{info["name"]}: {await Names(who, "members", clan)}{(applicants == "" ? "" : $", {applicants}")}{(heard == "" ? "" : $" {heard}")}";
        }
    }

    [Fact]
    public async Task A_tag_belongs_to_one_clan_and_a_clan_to_ten()
    {
        await using var server = await Start();
        var players = await Enter(server, [.. Enumerable.Range(1, 12).Select(static number => $"player-{number}")]);
        var founded = await Task.WhenAll(Found(players[0], "Wolves", "wlf"), Found(players[1], "The wolves", "WLF"));
        Assert.Equal([0, 1], founded.Select(static answer => (int)answer["r"]!).Order());
        Assert.Equal(2, (int)founded.First(static answer => (int)answer["r"]! == 0)["err"]!);
        var clan = founded.Max(static answer => (int)answer["cid"]!);
        var joined = await Task.WhenAll(players.Select(player => player.Ask(ClanJoin, ("cid", $"{clan}"))));
        Assert.Equal(9, joined.Count(static answer => answer == """{"type":1}"""));
        Assert.Equal(10, (int)(await Json(players[0].Ask(ClanLoaded, ("cid", $"{clan}"))))["info"]!["players"]!);
        foreach (var (filter, count) in ((string, int)[])[("", 1), ("find=OLV", 1), ("find=lf", 1), ("find=%", 0), ("type=0", 0), ("type=1", 1), ("type=1 accept=1", 0)])
        {
            var fields = filter.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static field => (field.Split('=')[0], field.Split('=')[1]));
            Assert.Equal((filter, count), (filter, ((JsonArray)(await Json(players[0].Ask(ClanLoadItems, [.. fields])))["items"]!).Count));
        }
    }

    /// <summary>A name or a tag that is unfit, and money that is missing.</summary>
    [Fact]
    public async Task An_unfit_clan_is_not_founded_and_costs_nothing()
    {
        await using var server = await TestServer.Start(server => server.Offer = TestServer.Goods with { ClanPrice = 600 });
        var cat = (await Enter(server, "cat"))[0];
        foreach (var (name, tag, fault) in ((string, string, int)[])[("ab", "ABC", 3), ("[b]Wolves", "ABC", 3), ("\u202EWolves", "ABC", 3), ("Wolves", "AB", 3), ("Wolves", "[ABC", 3), ("Wolves", "ABCDEF", 3)])
            Assert.Equal(fault, (int)(await Found(cat, name, tag))["err"]!);
        Assert.Equal(1, (int)(await Found(cat, "Wolves", "WLF"))["r"]!);
        await cat.Ask(ClanLeave);
        Assert.Equal(1, (int)(await Found(cat, "Wolves", "WLF"))["err"]!);
    }

    /// <summary>Each answer was lost once.</summary>
    [Fact]
    public async Task What_is_sent_again_counts_once()
    {
        await using var server = await Start();
        var (cat, dog) = (await Enter(server, "cat", "dog")) is [var first, var second] ? (first, second) : default;
        await Twice(cat, ClanCreate, ("name", "Wolves"), ("sname", "WLF"), ("home", ""), ("type", "0"));
        Assert.Equal(1000 - Price, (int)(await cat.SignIn())["r"]![5]!);
        await dog.Ask(ClanJoin, ("cid", "1"));
        Assert.Equal("1", await Twice(cat, ClanChangeMember, ("other", $"{dog.Id}"), ("t", "1")));
        Assert.Equal("1", await Twice(dog, ClanChat, ("cid", "1"), ("text", "hi")));
        Assert.Equal("dog:hi", await Heard(cat));
        Assert.Equal("1", await Twice(dog, ClanLeave));
        Assert.Equal("cat", await Names(cat, "members"));

        static async Task<string> Twice(TestPlayer player, ServerRequestCode code, params (string, string)[] fields)
        {
            var (form, key) = (player.Form(code, fields), $"{Guid.NewGuid()}");
            var answer = await player.Send(form, key);
            Assert.Equal(answer, await player.Send(form, key));
            return answer;
        }
    }

    [Fact]
    public async Task Login_and_cards_name_the_clan()
    {
        await using var server = await Start();
        var cat = (await Enter(server, "cat"))[0];
        await Found(cat, "Wolves", "WLF");
        Assert.Equal("WLF", (string)(await cat.SignIn())["clan"]!["sname"]!);
        Assert.Equal("Wolves", (string)(await Json(cat.Ask(Statistics, ("uid", "cat"))))["data"]!["clanName"]!);
    }

    /// <summary>
    /// Who begins a battle where, who reports which score, in which of the two ways (h as the room's master does, w with the war's number),
    /// and the ratings, victories and defeats after it.
    /// </summary>
    [Theory]
    [InlineData("cat room, dog room", "cat h 5:3, dog w 5:3, cat w 5:3, dog h 3:5", "1015 1 0, 985 0 1")]
    [InlineData("cat room, dog room", "dog w 2:2", "1000 0 0, 1000 0 0")]
    [InlineData("cat room, dog room", "dog w 3:5, dog h 3:5, cat w 5:3, cat h 5:3", "1000 0 0, 1000 0 0")]         // both say that they have won
    [InlineData("cat room", "cat h 5:3", "1000 0 0, 1000 0 0")]                           // nobody of the other clan came
    [InlineData("cat room, dog elsewhere", "cat w 5:3", "1000 0 0, 1000 0 0")]
    [InlineData("cat room, dog room, cow room", "cow w 5:3", "1000 0 0, 1000 0 0")]       // of a third clan
    [InlineData("cat room, dog room, dog elsewhere", "dog w 0:9, cat w 9:0", "1015 1 0, 985 0 1")]        // a player who runs away has come all the same
    public async Task A_war_counts_once_between_clans_that_came(string battles, string reports, string ratings)
    {
        await using var server = await Start();
        string[] names = ["cat", "dog", "cow"];
        var players = await Enter(server, names);
        foreach (var (number, player) in players.Index()) await Found(player, $"Clan {number}", $"CL{number}");
        foreach (var battle in battles.Split(", ").Select(static one => one.Split(' ')).Where(static one => one[1] == "room")) await Begin(battle);
        var war = await Json(players[0].Ask(ClanWarBegin, ("c0", "1"), ("c1", "2")));
        Assert.Equal((1000, 1000), ((int)war["r1"]!, (int)war["r2"]!));
        Assert.Equal(war.ToJsonString(), await players[0].Ask(ClanWarBegin, ("c0", "1"), ("c1", "2")));          // its next master
        foreach (var battle in battles.Split(", ").Select(static one => one.Split(' ')).Where(static one => one[1] != "room")) await Begin(battle);
        foreach (var report in reports.Split(", ").Select(static one => one.Split(' ', ':')))
        {
            (string, string)[] fields = [("c0", "1"), ("c1", "2"), ("s0", report[2]), ("s1", report[3])];
            if (report[1] == "w") fields = [.. fields, ("clanid", $"{war["warid"]}"), ("room", Room)];
            await Of(report[0]).Ask(ClanWar, fields);
        }
        Assert.Equal(ratings, await Standings(players[0]));

        Task Begin(string[] battle) => Of(battle[0]).Ask(StartBattle, ("room", battle[1] == "room" ? Room : battle[1]), ("gt", $"{War}"));
        TestPlayer Of(string name) => players[Array.IndexOf(names, name)];
    }

    static async Task<string> Standings(TestPlayer who)
    {
        var clans = (JsonArray)(await Json(who.Ask(ClanLoadItems)))["items"]!;
        var two = clans.Where(static clan => (int)clan!["id"]! < 3).OrderBy(static clan => (int)clan!["id"]!);
        return string.Join(", ", two.Select(static clan => $"{clan!["rating"]} {clan["wins"]} {clan["loses"]}"));
    }

    [Fact]
    public async Task Nobody_gains_by_wars_that_he_makes_up()
    {
        await using var server = await Start();
        var players = await Enter(server, "cat", "dog", "cow");
        foreach (var (number, player) in players.Index()) await Found(player, $"Clan {number}", $"CL{number}");
        var (cat, dog, cow) = (players[0], players[1], players[2]);
        foreach (var player in players) await player.Ask(StartBattle, ("room", Room), ("gt", $"{War}"));
        Assert.Equal("{}", await cow.Ask(ClanWarBegin, ("c0", "1"), ("c1", "3")));         // in the room of the others
        for (var seed = 1; seed < 5; seed++) await Win(seed);
        Assert.Equal("1015 1 0, 985 0 1", await Standings(cat));
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        await Win(5);
        Assert.Equal("1029 2 0, 971 0 2", await Standings(cat));

        async Task Win(int seed)
        {
            foreach (var player in (TestPlayer[])[cat, dog]) await player.Ask(StartBattle, ("room", RoomOfWar(seed)), ("gt", $"{War}"));
            await cat.Ask(ClanWarBegin, ("c0", "1"), ("c1", "2"));
            await cat.Ask(ClanWar, ("c0", "1"), ("c1", "2"), ("s0", "1"), ("s1", "0"));
        }
    }
}
