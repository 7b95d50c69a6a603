using System.Collections.Concurrent;
using System.Text;
using System.Text.Json.Nodes;

namespace Vantor;

/// <summary>
/// A web server on this machine that plays the page around the game, the network whose page it is, and, where a test needs no more than
/// its requests, the game's server. "HOST/" in its answers becomes its own address.
/// </summary>
sealed class HostingPage : IDisposable
{
    readonly LoopbackServer server;

    public HostingPage() => server = new LoopbackServer(Answer);

    /// <summary>A PNG at "/picture".</summary>
    public byte[] Picture { get; set; } = [];

    /// <summary>What the page says when a function of its is called: a method of the game, and its text.</summary>
    public ConcurrentDictionary<string, (string Method, string Text)> Says { get; } = [];

    /// <summary>The network's answers, by a part of the address; the longest that fits counts.</summary>
    public ConcurrentDictionary<string, string> Network { get; } = [];

    /// <summary>The functions that were called, each with its arguments behind it.</summary>
    public ConcurrentQueue<string> Called { get; } = [];

    /// <summary>The addresses that the network and the game's server were asked for, with what was posted there.</summary>
    public ConcurrentQueue<string> Asked { get; } = [];

    public string Address => server.Address;
    public string PageAddress => $"{Address}page";

    byte[] Answer(string request)
    {
        var path = request.Split(' ')[1];
        var body = request[(request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4)..];
        if (path == "/page") return Ok(Call(JsonNode.Parse(body)!));
        if (path == "/picture") return [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {Picture.Length}\r\nConnection: close\r\n\r\n"), .. Picture];
        Asked.Enqueue(body.Length > 0 ? $"{path} {body}" : path);
        return Ok(Network.Where(pair => path.Contains(pair.Key)).OrderByDescending(pair => pair.Key.Length).FirstOrDefault().Value ?? "");
    }

    byte[] Ok(string text) => Encoding.UTF8.GetBytes(LoopbackServer.Ok(text.Replace("HOST/", Address)));

    string Call(JsonNode call)
    {
        var function = (string)call["call"]!;
        Called.Enqueue(string.Join('|', call["with"]!.AsArray().Select(text => (string)text!).Prepend(function)));
        return Says.TryGetValue(function, out var said) ? new JsonArray(new JsonObject { ["method"] = said.Method, ["text"] = said.Text }).ToJsonString() : "";
    }

    public void Dispose() => server.Dispose();
}
