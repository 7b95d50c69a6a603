using System.Collections;
using System.Collections.Concurrent;
using System.Net;
using System.Text;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>The door to the game server: signed, one after the other, sent again when a line breaks.</summary>
public sealed class RequestTests : IDisposable
{
    readonly ServerScript server = new();
    readonly List<string> told = [];
    readonly ConcurrentQueue<string> asked = [];
    LoopbackServer? web;

    static byte[] Broken => "HTTP/1.1 500 Broken\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray();

    /// <summary>Notes the pages that a player would see.</summary>
    sealed class Pages(List<string> told) : ObjectsHolderScript
    {
        public override void LinkError(string error, string url) => told.Add("link page");
        public override void ServerError(string error, string url) => told.Add("server page");
        public override void UpdateApp() => told.Add("update page");
    }

    void Start(Func<string, byte[]> answer, Action<string>? look = null)
    {
        Runtime.Start(headless: true);
        web = new LoopbackServer(request =>
        {
            var form = request[(request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4)..];
            look?.Invoke(request);
            asked.Enqueue(form);
            return answer(form);
        });
        server.phpServer = web.Address;
        foreach (var manager in new Component[] { new GameParamsScript(), new Pages(told), server })
            Scenes.Add(new SceneObject("manager") { Parts = { manager } });
        ContentServer.Frames(1);
    }

    public void Dispose()
    {
        web?.Dispose();
        Runtime.Stop();
    }

    void Ask(int code, bool isAsync = false, Dictionary<string, string>? fields = null) =>
        server.Request(code, fields, new ServerCallback(told.Add), isAsync);

    void UntilTold(int count) => ContentServer.Until(() => told.Count >= count, string.Join(", ", told));

    [Theory]
    [InlineData("fine", 1, "fine")]
    [InlineData("- - fine", 3, "fine")]                  // the line broke twice
    [InlineData("- - - -", 4, "link page")]
    [InlineData("500", 1, "link page")]
    [InlineData("error", 1, "server page")]
    [InlineData("error:login", 1, "server page")]
    [InlineData("error:v", 1, "update page")]
    [InlineData("error_is_a_long_name", 1, "error_is_a_long_name")]
    public void A_request_ends_in_an_answer_or_on_a_page(string answers, int sent, string end)
    {
        var next = new Queue<string>($"{answers} more".Split(' '));
        Start(_ => next.Dequeue() switch
        {
            "-" => [],
            "500" => Broken,
            var text => Encoding.UTF8.GetBytes(LoopbackServer.Ok(text)),
        });
        Ask(5);
        Ask(6);
        UntilTold(2);
        Assert.Equal([end, "more"], told);               // whatever came of the first, the second has its turn
        Assert.Equal(sent + 1, asked.Count);
    }

    [Fact]
    public void Queued_requests_wait_for_each_other_and_others_pass_them()
    {
        using var passed = new ManualResetEventSlim();
        Start(form =>
        {
            var code = form.Split('&').First(field => field.StartsWith("requestCode=")).Split('=')[1];
            if (code == "905") passed.Set();
            else passed.Wait(Patience.Limit);
            return Encoding.UTF8.GetBytes(LoopbackServer.Ok(code));
        });
        Ask(5);
        Ask(6);
        ContentServer.Until(() => asked.Count == 1);
        Ask(905, isAsync: true);
        UntilTold(3);
        Assert.Equal(["5", "6"], told.Where(code => code != "905"));
        Assert.Contains("requestCode=905", asked.ElementAt(1));
    }

    [Fact]
    public void Fields_are_sorted_and_signed_and_secrets_stay_out_of_the_log()
    {
        Start(_ => Encoding.UTF8.GetBytes(LoopbackServer.Ok("1")));
        server.secret_token = "hidden";
        if (Zolt.GPS is { } profile) profile.playerId = 7;
        var fields = new Dictionary<string, string> { ["uid"] = "Ж&=", ["id"] = "9", ["a"] = "" };
        Ask(5, fields: fields);
        UntilTold(1);
        var signature = AuxFunc.GetMD5("a=id=9requestCode=5token=hiddenuid=Ж&=" + server.phpSecret);
        Assert.Equal($"a=&id=9&requestCode=5&token=hidden&uid=Ж&=&sig={signature}", WebUtility.UrlDecode(Assert.Single(asked)));
        Assert.DoesNotContain("hidden", ServerScript.FormDebugUrl(fields));
        Assert.Contains("id=9", ServerScript.FormDebugUrl(fields));
        Ask(6);
        UntilTold(2);
        Assert.Contains("id=7&", asked.Last());
    }

    /// <summary>Otherwise a purchase whose answer was lost would be paid twice.</summary>
    [Fact]
    public void A_request_sent_again_is_known_as_the_same()
    {
        var keys = new ConcurrentQueue<string>();
        var answers = new Queue<string>(["", LoopbackServer.Ok("bought"), LoopbackServer.Ok("bought")]);
        Start(_ => Encoding.UTF8.GetBytes(answers.Dequeue()), request => keys.Enqueue(KeyOf(request)));
        Ask(6);
        Ask(6);
        UntilTold(2);
        Assert.Equal(keys.ElementAt(0), keys.ElementAt(1));
        Assert.NotEqual(keys.ElementAt(1), keys.ElementAt(2));

        static string KeyOf(string request) => request.Split("\r\n").First(line => line.StartsWith(ServerScript.RequestKey));
    }

    [Fact]
    public void A_callback_that_fails_does_not_hold_up_the_others()
    {
        var answers = new Queue<string>(["0", "{ no json", """{"a":[1,2]}"""]);
        Start(_ => Encoding.UTF8.GetBytes(LoopbackServer.Ok(answers.Dequeue())));
        server.Request(1, null, new ServerCallback(_ => throw new InvalidOperationException("a screen's fault")));
        server.Request(2, null, new JSONServerCallback(_ => told.Add("no json")));
        server.Request(3, null, new JSONServerCallback(answer => told.Add($"{answer?["a"]?[1]}")));
        UntilTold(1);
        Assert.Equal(["2"], told);
    }

    sealed class Screen : Component
    {
        public string? Answer;

        public void Ask(ServerScript server) => Run(Wait(server));

        public void AskQuietly(ServerScript server, int times) => Run(WaitQuietly(server, times));

        IEnumerator WaitQuietly(ServerScript server, int times)
        {
            var answers = new List<string>();
            for (var sent = 0; sent < times; sent++)
            {
                var request = server.QuietRequest(9, null, "a key");
                yield return request;
                answers.Add(request.ans ?? "none");
            }
            Answer = string.Join(' ', answers);
        }

        IEnumerator Wait(ServerScript server)
        {
            var request = server.CoRequest(9, null);
            yield return request;
            Answer = $"{request.ans} {request.jdata?["a"]}";
        }
    }

    [Fact]
    public void A_routine_waits_for_its_answer()
    {
        Start(_ => Encoding.UTF8.GetBytes(LoopbackServer.Ok("""{"a":5}""")));
        var screen = new Screen();
        Scenes.Add(new SceneObject("screen") { Parts = { screen } });
        screen.Ask(server);
        ContentServer.Until(() => screen.Answer is not null);
        Assert.Equal("""{"a":5} 5""", screen.Answer);
    }

    [Fact]
    public void A_quiet_request_ends_without_a_page_and_keeps_its_key()
    {
        var keys = new ConcurrentQueue<string>();
        var answers = new Queue<byte[]>([[], Broken, .. ((string[])["error:login", "fine"]).Select(text => Encoding.UTF8.GetBytes(LoopbackServer.Ok(text)))]);
        Start(_ => answers.Dequeue(), request => keys.Enqueue(request.Split("\r\n").First(line => line.StartsWith(ServerScript.RequestKey))));
        var screen = new Screen();
        Scenes.Add(new SceneObject("screen") { Parts = { screen } });
        screen.AskQuietly(server, 4);
        ContentServer.Until(() => screen.Answer is not null);
        Assert.Equal("none none none fine", screen.Answer);
        Assert.Empty(told);
        Assert.Single(keys.Distinct());
    }

    [Fact]
    public void The_server_hears_from_time_to_time_that_the_player_is_there()
    {
        var address = "";
        Start(_ => Encoding.UTF8.GetBytes(LoopbackServer.Ok("1")), request => address = request.Split(' ')[1]);
        server.Configure();
        for (var second = 0; second < 15; second++) Runtime.Frame(1);
        Assert.Empty(asked);                             // nobody is signed in
        if (Zolt.GPS is { } profile) profile.playerId = 7;
        for (var second = 0; second < 300; second++) Runtime.Frame(1);
        ContentServer.Until(() => !asked.IsEmpty);
        Assert.Single(asked);
        Assert.Equal($"/mainScript.php?id=7&requestCode=32&sig={AuxFunc.GetMD5("id=7requestCode=32" + server.phpSecret)}", address);
    }

    [Fact]
    public void A_server_that_is_silent_for_a_minute_ends_no_game()
    {
        const int signs = 7;
        Start(_ => Broken);
        if (Zolt.GPS is { } profile) profile.playerId = 7;
        server.Configure();
        for (var sign = 1; sign <= signs; sign++)
        {
            Assert.Empty(told);
            for (var second = 0; second < 16; second++) Runtime.Frame(1);
            ContentServer.Until(() => asked.Count == sign);
        }
        UntilTold(1);
        Assert.Equal(["link page"], told);
    }
}
