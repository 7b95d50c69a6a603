using System.Collections;
using System.Globalization;
using System.Text.Json.Nodes;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>The client of the chat server, which lives as long as the program: waits for new lines, and sends what the player says.</summary>
public sealed class Server2 : Component
{
    /// <summary>What a request asks of the chat server, and the states in which it answers.</summary>
    public const int SignInMethod = 5, SendMethod = 6000, PollMethod = 6002;
    public const string Welcome = "200", SignInAgain = "401";

    const float activeDelay = 1, sleepDelay = 15;
    const float LongestPause = 30, BetweenLooks = 0.25f;
    const int longPoolTTL = 20, peekTTL = 1;

    /// <summary>A line is sent with the present sign-in and with the next one. If both are refused, another machine has taken the place.</summary>
    const int MostRefusals = 2;

    /// <summary>What the player has said and no answer has confirmed; its key lets the server tell a line that comes twice.</summary>
    sealed class Line(JsonObject content)
    {
        public readonly JsonObject Content = content;
        public readonly string Key = $"{Guid.NewGuid():N}";
        public int Refusals;
    }

    readonly Queue<Line> toSay = [];

    string? _authToken;
    float pause = activeDelay, _lastSync = float.NegativeInfinity;
    bool _log;

    /// <summary>The server is away, or doesn't let the player in. It is asked less and less often.</summary>
    bool isDown;

    public static Server2? instance { get; private set; }

    /// <summary>The panel that shows the lines; without one nobody listens.</summary>
    public static ChatNew? chat { get; set; }

    static ChatNew? Panel => chat.IsAlive ? chat : null;

    /// <summary>The room of the machine's language.</summary>
    public static int DetectLocale() => CultureInfo.CurrentUICulture.TwoLetterISOLanguageName switch
    {
        "be" or "ru" or "uk" => 0,
        "en" => 1,
        "pt" => 2,
        "es" => 3,
        _ => 4,
    };

    protected override void OnCreate()
    {
        instance = this;
        Object.KeepAcrossLoads = true;
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    protected override void OnStart()
    {
        Run(Listen());
        Run(Speak());
    }

    /// <param name="room">A language's, or <see cref="ChatNew.OwnClan"/>.</param>
    public void Say(int room, string text) => toSay.Enqueue(new Line(new() { ["ChatID"] = $"{room}", ["Message"] = text, ["flagmes"] = "0" }));

    // ---- listening ----

    IEnumerator Listen()
    {
        while (true)
        {
            if (Zolt.SS is { serverId: > 0 } server && _authToken is null && (Panel is not null || toSay.Count > 0)) yield return SignIn(server);
            else if (_authToken is not null && Panel is { } panel && (panel.open || Time.Now >= _lastSync + sleepDelay)) yield return Poll(panel);
            else
            {
                yield return new WaitSeconds(BetweenLooks);
                continue;
            }
            yield return new WaitSeconds(pause);
        }
    }

    IEnumerator SignIn(ServerScript server)
    {
        var who = new JsonObject
        {
            ["uid"] = Zolt.SN?.playerUID, ["id"] = $"{server.serverId}", ["username"] = Zolt.GPS?.playerName, ["l"] = $"{DetectLocale()}", ["token"] = server.secret_token,
        };
        if (Zolt.GPS?.clan is { } clan) who["c"] = $"{clan.id}";
        var request = Post("", SignInMethod, who);
        yield return request;
        if (Read(request) is not { } answer) yield break;
        if (Json.Text(answer["status"]) == Welcome) _authToken = Json.Text(answer["content"]);
        if (_authToken is null) Down("the sign-in was refused");
        else Up();
    }

    IEnumerator Poll(ChatNew panel)
    {
        _lastSync = Time.Now;
        var after = panel.lastId;
        var request = Post(_authToken, PollMethod, new()
        {
            ["ChatID"] = $"{panel.ChatID}", ["Count"] = $"{panel.CountRows}", ["RowsCount"] = $"{panel.RowsinChat}", ["LastID"] = $"{after}", ["ttl"] = $"{(isDown ? peekTTL : longPoolTTL)}",
        });
        yield return request;
        if (Read(request) is { } answer) Hear(answer, after);
    }

    // ---- speaking ----

    /// <summary>One line after the other, each until the server has answered.</summary>
    IEnumerator Speak()
    {
        while (true)
        {
            if (_authToken is null || isDown || !toSay.TryPeek(out var line))
            {
                yield return null;
                continue;
            }
            var after = Panel?.lastId ?? 0;
            var request = Post(_authToken, SendMethod, line.Content.DeepClone().AsObject(), line.Key);
            yield return request;
            if (Read(request) is { } answer && (Hear(answer, after) || ++line.Refusals == MostRefusals)) toSay.Dequeue();
        }
    }

    // ---- requests ----

    WebRequest Post(string? token, int method, JsonObject content, string key = "")
    {
        if (_log) Log.Info($"REQUEST {method} {(method == SignInMethod ? "" : content.ToJsonString())}");
        var body = new JsonObject { ["token"] = token, ["method"] = method, ["content"] = content };
        return Web.PostJson(ServerAddresses.Current.Chat, body, headers: key == "" ? [] : [(ServerScript.RequestKey, key)]);
    }

    /// <summary>Reads an answer; none if the server is away or makes no sense.</summary>
    JsonObject? Read(WebRequest request)
    {
        if ($"{request.Status}" == SignInAgain) return new() { ["status"] = SignInAgain };
        if (request.Error.Length == 0 && Json.Parse(request.Text) is JsonObject answer)
        {
            if (_log && answer["content"] is JsonObject content) Log.Info($"RESPONSE {content.ToJsonString()}");
            return answer;
        }
        Down(request.Error.Length > 0 ? request.Error : "what answered is no chat server");
        return null;
    }

    void Down(string why)
    {
        if (isDown) pause = Math.Min(pause * 2, LongestPause);
        else Log.Warning($"Chat down: {why}");
        isDown = true;
    }

    void Up() => (pause, isDown) = (activeDelay, false);

    /// <summary>Hands the answer's lines to the panel; false if the player has to sign in again.</summary>
    /// <param name="after">The last line that was known when it was asked for.</param>
    bool Hear(JsonObject answer, int after)
    {
        Up();
        if (Json.Text(answer["status"]) == SignInAgain)
        {
            _authToken = null;
            return false;
        }
        if (answer["content"] is not JsonObject content) return true;
        if (Json.Elements(content["Private"]).FirstOrDefault() is JsonObject word) TeskUI.MessageBox(Markup.Strip(Json.Text(word["text"])));
        Panel?.ChatLogic(content, after);
        return true;
    }

    void CMD_server2(string[] words)
    {
        if (GUIConsole.IsComplete(words, "server2 log")) _log = !_log;
    }
}
