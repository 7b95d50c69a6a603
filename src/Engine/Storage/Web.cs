using System.Net.Http.Headers;
using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.Engine;

/// <summary>Requests over HTTP. They run beside the game and finish on its thread, at the beginning of a frame.</summary>
public static class Web
{
    const float Patience = 30;           // seconds without a single byte

    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        ConnectTimeout = TimeSpan.FromSeconds(20),
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
        Proxy = new OutsideProxy(),
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <param name="most">A longer answer is an error.</param>
    public static WebRequest Get(string address, float timeOut = Patience, int most = int.MaxValue) =>
        Send(HttpMethod.Get, address, null, timeOut, most: most);

    /// <summary>Asks whether something is there without fetching it.</summary>
    public static WebRequest Head(string address, float timeOut) => Send(HttpMethod.Head, address, null, timeOut);

    /// <summary>Posts the fields in their given order.</summary>
    public static WebRequest PostForm(string address, IEnumerable<(string Key, string Value)> fields, float timeOut = Patience,
        params IEnumerable<(string Name, string Value)> headers)
    {
        var form = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Key, field.Value)));
        return Send(HttpMethod.Post, address, form, timeOut, headers);
    }

    public static WebRequest PostJson(string address, JsonNode body, float timeOut = Patience,
        params IEnumerable<(string Name, string Value)> headers) =>
        Send(HttpMethod.Post, address, new StringContent(body.ToJsonString(), Encoding.UTF8, "application/json"), timeOut, headers);

    public static WebRequest PostParts(string address, IEnumerable<FormPart> parts, float timeOut = Patience)
    {
        var form = new MultipartFormDataContent();
        foreach (var part in parts)
        {
            var content = new ByteArrayContent(part.Bytes);
            if (part.Type.Length > 0) content.Headers.ContentType = new MediaTypeHeaderValue(part.Type);
            if (part.FileName.Length > 0) form.Add(content, part.Name, part.FileName);
            else form.Add(content, part.Name);
        }
        return Send(HttpMethod.Post, address, form, timeOut);
    }

    static WebRequest Send(HttpMethod method, string address, HttpContent? content, float timeOut,
        IEnumerable<(string Name, string Value)>? headers = null, int most = int.MaxValue)
    {
        var request = new WebRequest(address);
        Runtime.Beside(ownRun => Carry(request, method, content, headers ?? [], TimeSpan.FromSeconds(timeOut), most, ownRun),
            answer => request.Finish(answer.Bytes, answer.Failure));
        return request;
    }

    /// <summary>The body, and why there is no whole answer if that is so.</summary>
    static async Task<(byte[] Bytes, string Failure)> Carry(WebRequest request, HttpMethod method, HttpContent? content,
        IEnumerable<(string Name, string Value)> headers, TimeSpan timeOut, int most, CancellationToken ownRun)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(ownRun);
        try
        {
            using var message = new HttpRequestMessage(method, request.Address) { Content = content };
            foreach (var (name, value) in headers) message.Headers.TryAddWithoutValidation(name, value);
            patience.CancelAfter(timeOut);
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, patience.Token);
            request.Answer(response);
            return (await ReadBody(request, response, patience, timeOut, most), "");
        }
        catch (OperationCanceledException)
        {
            return ([], "the server took too long");
        }
        catch (Exception e)
        {
            return ([], Reason(e));
        }
    }

    /// <summary>In words for players: the framework would count bytes, or quote all that came.</summary>
    static string Reason(Exception e) => ((e as HttpRequestException)?.HttpRequestError ?? (e as HttpIOException)?.HttpRequestError) switch
    {
        HttpRequestError.InvalidResponse => "what answered is no web server",
        HttpRequestError.ResponseEnded => "the answer broke off",
        _ => e.Message,
    };

    static async Task<byte[]> ReadBody(WebRequest request, HttpResponseMessage response, CancellationTokenSource patience, TimeSpan timeOut,
        int most)
    {
        await using var body = await response.Content.ReadAsStreamAsync(patience.Token);
        var whole = new MemoryStream();
        var piece = new byte[64 * 1024];
        while (true)
        {
            patience.CancelAfter(timeOut);
            var count = await body.ReadAsync(piece, patience.Token);
            if (count == 0) return whole.ToArray();
            if (whole.Length + count > most) throw new InvalidDataException("the answer is too long");
            whole.Write(piece, 0, count);
            request.Arrived(count);
        }
    }
}
