using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Vantor.Samples;
using static Vantor.Game.ServerRequestCode;

namespace Vantor.Server.Tests;

public sealed class ChatTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vantor-chat-").FullName;

    public void Dispose()
    {
        Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
    }

    static readonly HttpClient http = new();

    internal static Task<JsonNode> Ask(TestServer server, string token, int method, params (string Key, string Value)[] content) =>
        Send(server, "", token, method, content);

    /// <param name="key">The same again for a line that is sent again.</param>
    static async Task<JsonNode> Send(TestServer server, string key, string token, int method, params (string Key, string Value)[] content)
    {
        var fields = new JsonObject(content.Select(one => KeyValuePair.Create<string, JsonNode?>(one.Key, one.Value)));
        using var request = new HttpRequestMessage(HttpMethod.Post, server.Addresses.Chat) { Content = JsonContent.Create(new { token, method, content = fields }) };
        request.Headers.Add(Vantor.Game.ServerScript.RequestKey, key);
        using var answer = await http.SendAsync(request);
        return await answer.Content.ReadFromJsonAsync<JsonNode>() ?? throw new InvalidOperationException("No answer.");
    }

    static Task<string> SignIn(TestServer server, string uid, string name) => SignIn(server, server.Player(uid), uid, name);

    internal static async Task<string> SignIn(TestServer server, TestPlayer player, string uid, string name)
    {
        await player.SignInAs(name);
        return (string)(await Ask(server, "", 5, ("uid", uid), ("id", $"{player.Id}"), ("username", "somebody else"), ("l", "0"), ("token", player.Token)))["content"]!;
    }

    static Task<JsonNode> Wait(TestServer server, string token, int room, int last) =>
        Ask(server, token, 6002, ("ChatID", $"{room}"), ("Count", "15"), ("RowsCount", "0"), ("LastID", $"{last}"), ("ttl", "30"));

    /// <summary>Asks for lines, and goes on when the server waits for some.</summary>
    static async Task<Task<JsonNode>> BeginToWait(TestServer server, string token, int room)
    {
        var begun = new TaskCompletionSource();
        server.Clock.WaitBegan += Begin;
        var waiting = Wait(server, token, room, 0);
        await begun.Task.WaitAsync(Patience.Limit);
        server.Clock.WaitBegan -= Begin;
        return waiting;

        void Begin() => begun.TrySetResult();
    }

    static string[] Texts(JsonNode answer) => [.. ((JsonArray)answer["content"]!["Message"]!).Select(line => $"{line!["username"]}: {line["text"]}")];

    /// <summary>Each line wakes everybody who waits, and asks the players' file for each.</summary>
    [Fact]
    public async Task Who_asks_for_lines_again_and_again_waits_once()
    {
        await using var server = await TestServer.Start();
        var token = await SignIn(server, "cat", "Cat");
        Task<JsonNode>[] both = [Wait(server, token, 0, 0), Wait(server, token, 0, 0)];
        var givenUp = await Task.WhenAny(both);                  // whichever came first
        var waiting = both.Single(one => one != givenUp);
        Assert.Empty(Texts(await givenUp));
        var last = Wait(server, token, 0, 0);
        Assert.Empty(Texts(await waiting));
        await Ask(server, token, 6000, ("ChatID", "0"), ("Message", "hi"));
        Assert.Equal(["Cat: hi"], Texts(await last));
    }

    [Fact]
    public async Task A_line_wakes_who_waits_in_its_room()
    {
        var store = new PlayerStore(Path.Combine(folder, "players.db"), new TurnedClock(Exchange.Time), _ => { });
        var rooms = new ChatRooms(store, new TurnedClock(Exchange.Time));
        using var end = new CancellationTokenSource();
        var (same, other) = (Since(0), Since(1));
        using (var ledger = store.Begin())
        {
            Assert.True(rooms.Say(ledger, ledger.Add("cat", "", 0), 0, "hi", ""));
            ledger.Commit();
        }
        Assert.Equal(["hi"], (await same.WaitAsync(Patience.Limit)).Lines.Select(line => line.Text));
        Assert.False(other.IsCompleted);
        end.Cancel();
        Assert.Empty((await other.WaitAsync(Patience.Limit)).Lines);

        Task<(ChatLine[] Lines, int Last)> Since(int room) => rooms.Since(0, _ => [room], 9, Timeout.InfiniteTimeSpan, new SemaphoreSlim(1), end.Token);
    }

    [Fact]
    public async Task A_line_reaches_who_waits_in_its_room()
    {
        await using var server = await TestServer.Start();
        var (cat, dog) = (await SignIn(server, "mob-1", "Cat"), await SignIn(server, "mob-2", "Dog"));
        var (same, other) = (await BeginToWait(server, dog, 0), await BeginToWait(server, await SignIn(server, "mob-3", "Cow"), 1));
        Assert.Equal(["Cat: привет"], Texts(await Ask(server, cat, 6000, ("ChatID", "0"), ("Message", " привет "), ("flagmes", "1"))));
        var heard = await same;
        Assert.Equal(["Cat: привет"], Texts(heard));
        Assert.Equal((0, false, "mob-1"), ((int)heard["content"]!["Message"]![0]!["flagmes"]!, (bool)heard["content"]!["Message"]![0]!["system"]!, (string)heard["content"]!["Message"]![0]!["guid"]!));
        Assert.False(other.IsCompleted);

        await Ask(server, cat, 6000, ("ChatID", "0"), ("Message", "still there?"));
        await Ask(server, dog, 6002, ("ChatID", "0"), ("Count", "15"), ("LastID", "1"), ("ttl", "0"));
        Assert.Equal(["Cat: still there?", "Dog: yes"], Texts(await Ask(server, dog, 6000, ("ChatID", "0"), ("Message", "yes"))));
    }

    [Fact]
    public async Task A_new_name_is_heard_at_once()
    {
        await using var server = await TestServer.Start();
        var player = server.Player("mob-1");
        var cat = await SignIn(server, player, "mob-1", "Cat");
        await player.Ask(UpdateName, ("newname", "Tiger"));
        Assert.Equal(["Tiger: me"], Texts(await Ask(server, cat, 6000, ("ChatID", "0"), ("Message", "me"))));
    }

    [Fact]
    public async Task A_long_line_is_cut_between_two_signs_and_heard()
    {
        await using var server = await TestServer.Start();
        var cat = await SignIn(server, "mob-1", "Cat");
        await Ask(server, cat, 6000, ("ChatID", "0"), ("Message", new string('a', 299) + "\U0001F600 and more"));
        Assert.Equal([$"Cat: {new string('a', 299)}"], Texts(await Wait(server, cat, 0, 0)));
    }

    [Fact]
    public async Task Strangers_are_sent_back_to_the_sign_in()
    {
        await using var server = await TestServer.Start();
        Assert.Equal("401", (string)(await Ask(server, "", 5, ("uid", "mob-1"), ("id", "1"), ("token", "")))["status"]!);
        Assert.Equal("401", (string)(await Ask(server, "guess", 6000, ("ChatID", "0"), ("Message", "hi")))["status"]!);
    }

    [Fact]
    public async Task Of_several_sign_ins_the_last_one_counts()
    {
        await using var server = await TestServer.Start();
        var (old, now) = (await SignIn(server, "mob-1", "Cat"), await SignIn(server, "mob-1", "Cat"));
        Assert.Equal("401", (string)(await Ask(server, old, 6000, ("ChatID", "0"), ("Message", "hi")))["status"]!);
        Assert.Equal("200", (string)(await Ask(server, now, 6000, ("ChatID", "0"), ("Message", "hi")))["status"]!);
    }

    /// <summary>Only so many lines are kept.</summary>
    [Fact]
    public async Task Who_talks_without_end_drowns_nobodys_words()
    {
        await using var server = await TestServer.Start();
        var (cat, parrot) = (await SignIn(server, "mob-1", "Cat"), await SignIn(server, "mob-2", "Parrot"));
        await Ask(server, cat, 6000, ("ChatID", "0"), ("Message", "hi"));
        for (var i = 0; i < 1100; i++) await Ask(server, parrot, 6000, ("ChatID", $"{i % 2}"), ("Message", "hi"));
        var heard = Texts(await Ask(server, cat, 6002, ("ChatID", "0"), ("Count", "100"), ("LastID", "0"), ("ttl", "0")));
        Assert.Equal("Cat: hi", heard[0]);
        Assert.Equal("Parrot: hi", heard[1]);
    }

    [Fact]
    public async Task Who_remembers_lines_from_before_a_restart_hears_the_new_ones()
    {
        const int lastBefore = 500;
        await using var server = await TestServer.Start();
        var cat = await SignIn(server, "mob-1", "Cat");
        await Ask(server, cat, 6000, ("ChatID", "0"), ("Message", "hi"));
        Assert.Equal(["Cat: hi"], Texts(await Wait(server, cat, 0, lastBefore)));
    }

    [Fact]
    public async Task A_clan_talks_in_the_lobby_and_on_its_page_and_nobody_else_hears_it()
    {
        await using var server = await TestServer.Start();
        var (owner, stranger) = (server.Player("mob-1"), server.Player("mob-2"));
        var (cat, dog) = (await SignIn(server, owner, "mob-1", "Cat"), await SignIn(server, stranger, "mob-2", "Dog"));
        await owner.Ask(ClanCreate, ("name", "Wolves"), ("sname", "WLF"), ("type", "1"));
        await Ask(server, cat, 6000, ("ChatID", "-2"), ("Message", "here"));
        await owner.Ask(ClanChat, ("text", "there"));
        await Ask(server, dog, 6000, ("ChatID", "-2"), ("Message", "mine"));
        await Ask(server, dog, 6000, ("ChatID", "0"), ("Message", "all"));
        var heard = await Wait(server, cat, 0, 0);
        Assert.Equal(["Cat: here", "Cat: there", "Dog: all"], Texts(heard));
        Assert.Equal([true, true, false], ((JsonArray)heard["content"]!["Message"]!).Select(static line => (int)line!["ChatId"]! >= 5));
        Assert.Equal(["Dog: all"], Texts(await Wait(server, dog, 0, 0)));
        Assert.Equal(["here", "there"], ((JsonArray)JsonNode.Parse(await owner.Ask(ClanChatLoad, ("mid", "0")))!["data"]!).Select(static line => (string)line!["text"]!));
    }

    /// <summary>The answer to a line, and then the server itself, are lost.</summary>
    [Fact]
    public async Task A_line_that_is_sent_again_is_said_once_and_numbers_go_on_after_a_restart()
    {
        await using var server = await TestServer.Start();
        var cat = await SignIn(server, "mob-1", "Cat");
        var first = await Send(server, "a key", cat, 6000, ("ChatID", "0"), ("Message", "hi"));
        await server.Restart();
        Assert.Equal("401", (string)(await Send(server, "a key", cat, 6000, ("ChatID", "0"), ("Message", "hi")))["status"]!);
        cat = await SignIn(server, "mob-1", "Cat");
        Assert.Equal(["Cat: hi"], Texts(await Send(server, "a key", cat, 6000, ("ChatID", "0"), ("Message", "hi"))));
        var next = await Send(server, "another key", cat, 6000, ("ChatID", "0"), ("Message", "hi"));
        Assert.Equal(["Cat: hi", "Cat: hi"], Texts(next));
        Assert.True((int)next["content"]!["LastID"]! > (int)first["content"]!["LastID"]!);
    }

    [Fact]
    public async Task Who_waits_does_not_hold_up_the_end()
    {
        var server = await TestServer.Start();
        var waiting = await BeginToWait(server, await SignIn(server, "mob-1", "Cat"), 0);
        await server.DisposeAsync();
        Assert.Empty(Texts(await waiting));
    }
}
