using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Vantor;

/// <summary>A web server of a few lines that can also behave badly: it reads each request whole and writes what the test gives.</summary>
sealed class LoopbackServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly Func<string, byte[]> answer;

    public LoopbackServer(Func<string, string> answer) : this(request => Encoding.UTF8.GetBytes(answer(request))) { }

    public LoopbackServer(Func<string, byte[]> answer)
    {
        this.answer = answer;
        listener.Start();
        _ = Accept();
    }

    public string Address => $"http://{listener.LocalEndpoint}/";

    public static string Ok(string body, string headers = "") =>
        $"HTTP/1.1 200 OK\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\nConnection: close\r\n{headers}\r\n{body}";

    public void Dispose() => listener.Dispose();

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            try { client = await listener.AcceptTcpClientAsync(); }
            catch (Exception e) when (e is SocketException or ObjectDisposedException) { return; }
            _ = Task.Run(() => Serve(client));           // an answer may wait for the next request
        }
    }

    async Task Serve(TcpClient client)
    {
        using (client)
        {
            var stream = client.GetStream();
            await stream.WriteAsync(answer(await Read(stream)));
        }
    }

    static async Task<string> Read(NetworkStream stream)
    {
        var text = "";
        var piece = new byte[4096];
        while (!IsWhole(text))
        {
            var count = await stream.ReadAsync(piece);
            if (count == 0) break;
            text += Encoding.UTF8.GetString(piece, 0, count);
        }
        return text;
    }

    static bool IsWhole(string request)
    {
        var end = request.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        if (end < 0) return false;
        var length = request.Split("\r\n").FirstOrDefault(line => line.StartsWith("Content-Length: ", StringComparison.OrdinalIgnoreCase));
        return length is null || Encoding.UTF8.GetByteCount(request[(end + 4)..]) >= int.Parse(length[16..]);
    }
}
