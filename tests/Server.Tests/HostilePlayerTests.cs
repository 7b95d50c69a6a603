using System.Net;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

/// <summary>What one player sends spoils it for no other.</summary>
public class HostilePlayerTests
{
    /// <summary>Others get it in lists, and all who open a board get it.</summary>
    [Theory]
    [InlineData("dog^9^1cat")]
    [InlineData("")]
    [InlineData("long")]
    public async Task An_account_is_known_by_a_few_plain_letters(string uid)
    {
        if (uid == "long") uid = new string('x', 100_000);
        await using var server = await TestServer.Start();
        var cat = server.Player("cat");
        await cat.SignInAs("Cat");
        await Assert.ThrowsAnyAsync<Exception>(() => server.Player(uid).SignIn());
        Assert.Equal("{}", await cat.Ask(Statistics, ("uid", uid)));
    }

    [Fact]
    public async Task Who_makes_accounts_without_end_has_to_wait()
    {
        await using var server = await TestServer.Start();
        for (var number = 0; number < 200; number++) await server.Player($"mob-{number}").SignIn();
        var fault = await Assert.ThrowsAsync<HttpRequestException>(() => server.Player("one-more").SignIn());
        Assert.Equal(HttpStatusCode.TooManyRequests, fault.StatusCode);
        await server.Player("mob-1").SignIn();
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        await server.Player("one-more").SignIn();
    }

    /// <summary>It would lie in his account, and all who look at the best players would wait until it was read.</summary>
    [Fact]
    public async Task An_endless_answer_is_not_kept()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Contains("err", await player.Send(player.Form(ClanCreate, ("name", new string('<', 50_000))), "key"));
        Assert.StartsWith("{\"data\"", await player.Send(player.Form(Statistics), "key"));
    }

    [Fact]
    public async Task Who_asks_for_a_thousand_rooms_keeps_no_friends_apart()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        for (var i = 0; i < 1100; i++) await Play($"greedy {i}");
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        Assert.Equal("fallback", await Play("one"));
        Assert.Equal("fallback", await Play(new string('x', 100_000)));          // nobody keeps that
        Assert.Equal("retry", await Play("his friend"));

        Task<string> Play(string key) => player.Ask(MatchMake, ("key", key), ("gt", "2"));
    }

    /// <summary>While another one gets an answer, he gets a few, and not hundreds.</summary>
    [Theory]
    [InlineData("friends"), InlineData("lines"), InlineData("words")]
    public async Task Who_asks_for_hundreds_of_things_at_once_waits_for_himself(string what)
    {
        await using var server = await TestServer.Start();
        for (var number = 0; number < 150; number++) await server.Player($"mob-{number}").SignIn();
        var (honest, greedy) = (server.Player("honest"), server.Player("greedy"));
        await honest.SignIn();
        var chat = await ChatTests.SignIn(server, greedy, "greedy", "Greedy");
        var all = string.Join('^', Enumerable.Range(0, 150).Select(static number => $"mob-{number}"));
        var (answers, isOver) = (0, false);
        var asking = Enumerable.Range(0, 300).Select(async _ =>
        {
            while (!Volatile.Read(ref isOver))
            {
                Task question = what switch
                {
                    "friends" => greedy.Ask(FriendList, ("ids", all)),
                    "lines" => ChatTests.Ask(server, chat, 6002, ("ChatID", "0"), ("ttl", "0")),
                    _ => ChatTests.Ask(server, chat, 6000, ("ChatID", "0"), ("Message", "hi")),
                };
                await question;
                Interlocked.Increment(ref answers);
            }
        }).ToArray();
        while (Volatile.Read(ref answers) < 300) await Task.Delay(1);
        var before = Volatile.Read(ref answers);
        const int asked = 100;
        for (var i = 0; i < asked; i++) await honest.Ask(Statistics, ("id", "1"));
        var meanwhile = Volatile.Read(ref answers) - before;
        Volatile.Write(ref isOver, true);
        await Task.WhenAll(asking);
        Assert.InRange(meanwhile, 0, 100 * asked);               // twice as many, if each of the honest one waited for all of his
    }

    [Fact]
    public async Task Free_gifts_come_in_their_order()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        await player.SignIn();
        Assert.Equal("0i0", await player.Ask(FreeGift, ("fi", "i0"), ("cs", "0")));
        foreach (var (gift, step, answer) in ((string, int, string)[])[("i0", 2, ""), ("$0", 1, "1$0"), ("$0", int.MaxValue, ""), ("$0", 3, ""), ("i0", 2, "2i0"), ("i0", -2, "")])
        {
            server.Clock.Turn(TimeSpan.FromMinutes(1));
            Assert.Equal(answer, await player.Ask(FreeGift, ("fi", gift), ("cs", $"{step}")));
        }
    }
}
