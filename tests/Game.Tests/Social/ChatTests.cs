using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;
using static Vantor.Game.Tests.ContentServer;

namespace Vantor.Game.Tests;

/// <summary>The lobby's chat against a server that goes away and forgets who has signed in.</summary>
public sealed class ChatTests : IDisposable
{
    const int SignIn = 5, Send = 6000;

    /// <summary>What was asked: the method, the token, and the key of a line.</summary>
    readonly List<(int Method, string Token, string Key)> asked = [];
    readonly List<JsonObject> lines = [];
    readonly HashSet<string> keys = [];
    readonly LoopbackServer server;
    readonly ChatNew chat;
    string token = "first";
    bool isAway;

    public ChatTests()
    {
        server = new LoopbackServer(Answer);
        ServerAddresses.Current = new("", "", $"{server.Address}chat", "");
        Runtime.Start(headless: true);
        var list = Kit.Texts("lines", 0, 0, 300, 300);
        var filters = Kit.At("filters", 0, 0).Holding(Kit.Tab("all", "", "rooms", 0, 0, on: true), Kit.Tab("clan", "", "rooms", 0, 0));
        var (opened, closed, input) = (Kit.At("opened", 0, 0).Holding(list, filters), Kit.At("closed", 0, 0), Kit.Input("say", "", 0, 0, 200));
        opened.ActiveSelf = false;
        chat = new ChatNew
        {
            opened = opened, closed = closed, latest = Kit.Text("latest", "", 0, 0).Part<Label>(), filters = [.. filters.Children.Select(static tab => tab.Part<Toggle>())],
            scroll = list.Part<RowList>(), itemChatPrefab = new Template(Kit.Text("line", "", 0, 0)), inputField = input.Part<TextInput>(),
        };
        Scenes.Add(new SceneObject("managers") { Parts = { new ServerScript(), new GameParamsScript(), new Server2() } });
        Scenes.Add(new SceneObject("chat") { Parts = { chat, opened, closed, input } });
        Frames(1);
        Zolt.GPS!.playerId = 7;
        chat.OpenAndCloseChat();
    }

    public void Dispose()
    {
        Runtime.Stop();
        server.Dispose();
        ServerAddresses.Current = new("", "", "", "");
    }

    string Answer(string request)
    {
        lock (asked)
        {
            var key = request.Split("\r\n").FirstOrDefault(static line => line.StartsWith(ServerScript.RequestKey))?[(ServerScript.RequestKey.Length + 2)..] ?? "";
            var body = JsonNode.Parse(request[request.IndexOf("\r\n\r\n", StringComparison.Ordinal)..])!;
            var method = (int)body["method"]!;
            asked.Add((method, $"{body["token"]}", key));
            if (isAway) return "HTTP/1.1 503 Service Unavailable\r\nContent-Length: 0\r\nConnection: close\r\n\r\n";
            if (method == SignIn) return Ok(new() { ["status"] = "200", ["content"] = token });
            if ($"{body["token"]}" != token) return Ok(new() { ["status"] = 401 });
            if (method == Send && keys.Add(key)) Say("me", $"{body["content"]!["Message"]}");
            // All of them each time, as after a lost answer.
            return Ok(new() { ["status"] = "200", ["content"] = new JsonObject { ["Message"] = new JsonArray([.. lines.Select(static line => line.DeepClone())]), ["LastID"] = lines.Count } });
        }

        static string Ok(JsonObject answer) => LoopbackServer.Ok(answer.ToJsonString());
    }

    void Say(string name, string text, int room = 1) => lines.Add(new()
    {
        ["timeMessage"] = new DateTime(2030, 1, 1).AddSeconds(lines.Count), ["guid"] = name, ["text"] = text, ["username"] = name, ["ChatId"] = room,
    });

    string[] Shown => [.. chat.scroll.Rows.AllBelow<Label>().Select(static label => Markup.Strip(label.Text))];

    int Asked(int method)
    {
        lock (asked) return asked.Count(one => one.Method == method);
    }

    void Type(string text)
    {
        chat.inputField.Value = text;
        chat.inputField.Submitted.Run();
    }

    [Fact]
    public void A_line_typed_while_the_server_is_away_is_said_once_and_the_server_is_left_in_peace()
    {
        Type("first");
        Until(() => Shown is ["me  first"]);
        lock (asked) isAway = true;
        var before = asked.Count;
        Until(() => asked.Count > before);
        Type("second");
        for (var time = 0f; time < 20; time += 0.02f) Runtime.Frame(0.02f);
        Assert.InRange(asked.Count - before, 1, 8);

        lock (asked) (isAway, token) = (false, "second");            // it has forgotten everybody
        Until(() => Shown is ["me  first", "me  second"]);
        lock (asked) Assert.Equal(2, lines.Count);
    }

    [Fact]
    public void Nobody_speaks_in_colours_or_in_the_clans_room()
    {
        Zolt.GPS!.clan = new ClanInfo { id = 4 };
        lock (asked)
        {
            Say("[00FF00]Facade", "[b]hi[ABC]");
            Say("Otto", "secret", room: 9);
        }
        Until(() => Shown.Length > 0);
        Assert.Equal("Facade  hi[ABC]", Assert.Single(Shown));
        chat.filters[1].Value = true;
        Assert.Equal("Otto  secret", Assert.Single(Shown));
        Zolt.GPS.clan = null;                            // he leaves it
        Frames(1);
        Assert.Equal("Facade  hi[ABC]", Assert.Single(Shown));
    }
}
