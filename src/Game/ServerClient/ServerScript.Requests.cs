using System.Collections;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Vantor.Engine;

namespace Vantor.Game;

// Signed requests: queued ones run one after the other, asynchronous ones at once.
partial class ServerScript
{
    const int ControlLength = 16;        // a shorter answer that begins with "error" is handled here, and not by the caller
    const float IdlePoll = 0.1f;

    /// <summary>
    /// The header that stays the same when a request is sent again: the server may have carried it out, and only its answer was
    /// lost.
    /// </summary>
    public const string RequestKey = "Idempotency-Key";

    static readonly string[] secrets = ["token", "secret", "session_key", "sig"];

    readonly Queue<IEnumerator> queued = [];

    /// <summary>How often a request is sent again when the server is not reached.</summary>
    public int maxRetransmitCount = 3;

    float? askedAt;

    /// <summary>Seconds for which the server has answered nothing although it was asked.</summary>
    public float Silence => askedAt is { } since ? Time.Real - since : 0;

    /// <summary>A queued request is under way.</summary>
    public bool waitingForAnswer { get; private set; }

    public int serverId => Zolt.GPS?.playerId ?? 0;

    public void Request(int q, Dictionary<string, string>? parameters, ServerCallback? answered, bool isAsync = false) =>
        RequestAuto(q, parameters, answered, isAsync);

    public void Request(int q, Dictionary<string, string>? parameters, JSONServerCallback answered, bool isAsync = false) =>
        RequestAuto(q, parameters, answered, isAsync);

    /// <summary>Sends one field, "object", with the text of that.</summary>
    public void RequestObject(int q, object param, ServerCallback? answered, bool isAsync = false) =>
        RequestAuto(q, new() { ["object"] = $"{param}" }, answered, isAsync);

    void RequestAuto(int q, Dictionary<string, string>? parameters, Delegate? answered, bool isAsync)
    {
        var request = _Request(q, parameters, answered);
        if (isAsync) Run(request);
        else queued.Enqueue(request);
    }

    /// <summary>An asynchronous request that a routine can wait for.</summary>
    public CoRequestPrecess CoRequest(int q, Dictionary<string, string>? parameters) => new(this, q, parameters);

    /// <summary>A request whose failure disturbs nobody: it is sent once, and whoever wants the answer asks again.</summary>
    /// <param name="key">The same for a change that is sent again, so that it counts once.</param>
    public CoRequestPrecess QuietRequest(int q, Dictionary<string, string>? parameters, string? key = null) => new(this, q, parameters, key ?? NewKey());

    public static string NewKey() => $"{Guid.NewGuid():N}";

    IEnumerator ExecuteQueued()
    {
        while (true)
        {
            if (!queued.TryDequeue(out var request))
            {
                yield return new WaitSeconds(IdlePoll);
                continue;
            }
            waitingForAnswer = true;
            waitingSince = Time.Real;
            yield return Run(request);
            waitingForAnswer = false;
        }
    }

    /// <summary>One request from its signature to its answer. It is only made here, not started.</summary>
    /// <param name="answered">A <see cref="ServerCallback"/>, <see cref="JSONServerCallback"/> or <see cref="ServerCallbackBytes"/>.</param>
    /// <param name="failed">Makes it a quiet one: it is called in place of the error page.</param>
    internal IEnumerator _Request(int q, Dictionary<string, string>? parameters, Delegate? answered, string? key = null, Action? failed = null)
    {
        parameters ??= [];
        parameters["requestCode"] = $"{q}";
        if (secret_token.Length > 0) parameters["token"] = secret_token;
        if (serverId != 0) parameters.TryAdd("id", $"{serverId}");
        var form = Sign(parameters);
        var address = phpServer + mainPhpScript;
        key ??= NewKey();

        for (var sent = 0; ; sent++)
        {
            var exchange = Web.PostForm(address, form, headers: (RequestKey, key));
            askedAt ??= Time.Real;
            yield return exchange;
            if (!exchange.NoAnswer) askedAt = null;
            if (failed is not null && (exchange.Error.Length > 0 || IsControl(exchange)))
            {
                askedAt = null;
                failed();
                yield break;
            }
            if (exchange.Error.Length == 0)
            {
                Deliver(exchange, answered, address);
                yield break;
            }
            if (!exchange.NoAnswer || sent >= maxRetransmitCount)
            {
                askedAt = null;
                Zolt.OH?.LinkError(exchange.Error, $"{address}?{FormDebugUrl(parameters)}");
                yield break;
            }
            Log.Error("Retransmit - isNetworkError ");
        }
    }

    /// <summary>The fields in the order of their keys, the signature last.</summary>
    List<(string Key, string Value)> Sign(Dictionary<string, string> parameters)
    {
        var form = parameters.OrderBy(pair => pair.Key, StringComparer.Ordinal).Select(pair => (pair.Key, pair.Value)).ToList();
        form.Add(("sig", AuxFunc.Signature(form, phpSecret)));
        return form;
    }

    static bool IsControl(WebRequest exchange) =>
        exchange.Bytes.Length < ControlLength && exchange.Text.StartsWith("error", StringComparison.Ordinal);

    static void Deliver(WebRequest exchange, Delegate? answered, string address)
    {
        if (IsControl(exchange))
        {
            if (exchange.Text.Split(':') is [_, "v", ..]) Zolt.OH?.UpdateApp();
            else Zolt.OH?.ServerError(Localize.T("server_error"), $"{address}:{exchange.Text}");
            return;
        }
        try
        {
            switch (answered)
            {
                case ServerCallback text:
                    text(exchange.Text);
                    break;
                case JSONServerCallback json:
                    json(JsonNode.Parse(exchange.Text));
                    break;
                case ServerCallbackBytes bytes:
                    bytes(exchange.Bytes);
                    break;
            }
        }
        catch (JsonException e)
        {
            Log.Error($"The server's answer is no JSON: {e.Message}");
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    /// <summary>The request as an address, for the log: without anything secret.</summary>
    public static string FormDebugUrl(Dictionary<string, string> parameters)
    {
        var address = new StringBuilder();
        foreach (var (key, value) in parameters)
            if (!secrets.Contains(key)) address.Append($"{key}={Uri.EscapeDataString(value)}&");
        return address.ToString();
    }
}
