using System.Collections.Concurrent;
using System.IO.Compression;
using System.Text;
using Vantor.Engine;

namespace Vantor.Game.Tests;

/// <summary>Hands out files by their address and remembers what was asked of it.</summary>
sealed class ContentServer : IDisposable
{
    readonly LoopbackServer server;

    public readonly ConcurrentDictionary<string, byte[]> Files = [];
    public readonly ConcurrentQueue<string> Asked = [];

    public ContentServer() => server = new LoopbackServer(Answer);

    public string Address => server.Address;

    byte[] Answer(string request)
    {
        var words = request.Split(' ');
        Asked.Enqueue($"{words[0]} {words[1]}");
        if (!Files.TryGetValue(words[1], out var file)) return "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"u8.ToArray();
        var head = $"HTTP/1.1 200 OK\r\nContent-Length: {file.Length}\r\nConnection: close\r\n\r\n";
        return [.. Encoding.ASCII.GetBytes(head), .. words[0] == "HEAD" ? [] : file];
    }

    public void Dispose() => server.Dispose();

    /// <summary>A bundle with a text of its own name, and the templates that it brings.</summary>
    public static byte[] Bundle(string text, params string[] brings)
    {
        var zip = new MemoryStream();
        using (var archive = new ZipArchive(zip, ZipArchiveMode.Create, leaveOpen: true))
        {
            Write($"{text}.txt", text);
            if (brings.Length > 0) Write(Engine.Bundle.ListName, $"[{string.Join(',', brings.Select(name => $"\"{name}\""))}]");

            void Write(string path, string content)
            {
                var entry = archive.CreateEntry(path);
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);        // the same content is the same version
                using var file = entry.Open();
                file.Write(Encoding.UTF8.GetBytes(content));
            }
        }
        return zip.ToArray();
    }

    /// <summary>Runs frames until something has come about.</summary>
    public static void Until(Func<bool> done, string what = "") => Patience.Until(done, static () => Runtime.Frame(0.02f), () => what);

    public static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(0.02f);
    }
}
