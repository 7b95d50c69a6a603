using System.Text;

namespace Vantor.Engine;

/// <summary>A request under way; a routine can wait for it.</summary>
public sealed class WebRequest : IWait
{
    /// <summary>How the error begins where the server answered; its status follows.</summary>
    public const string StatusFault = "HTTP status ";

    Action<WebRequest>? finished;
    Dictionary<string, string> headers = [];

    internal WebRequest(string address) => Address = address;

    public string Address { get; }
    public bool Done { get; private set; }

    /// <summary>Empty after a success; an error status is an error too.</summary>
    public string Error { get; private set; } = "";

    /// <summary>No whole answer came: the server was not reached, was too slow or hung up.</summary>
    public bool NoAnswer { get; private set; }

    public int Status { get; private set; }

    /// <summary>The share that has arrived, 0 to 1; 0 while the length is unknown.</summary>
    public float Progress
    {
        get
        {
            if (Expected > 0) return Math.Min(1, (float)Received / Expected);
            return Done && !NoAnswer ? 1 : 0;
        }
    }

    /// <summary>The length that the server announced, or 0.</summary>
    public long Expected { get; private set; }

    public long Received { get; private set; }
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);
    public string? Header(string name) => headers.GetValueOrDefault(name);

    /// <summary>Runs when the request is done, at once if it is.</summary>
    public event Action<WebRequest>? Finished
    {
        add
        {
            if (Done) Guard.Tell(value, this);
            else finished += value;
        }
        remove => finished -= value;
    }

    bool IWait.KeepWaiting => !Done;

    // ---- on a thread of its own ----

    internal void Answer(HttpResponseMessage response)
    {
        var all = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, value) in response.Headers.Concat<KeyValuePair<string, IEnumerable<string>>>(response.Content.Headers))
            all[name] = string.Join(", ", value);
        headers = all;
        Expected = response.Content.Headers.ContentLength ?? 0;
        Status = (int)response.StatusCode;
    }

    internal void Arrived(int count) => Received += count;

    // ---- on the game's thread ----

    internal void Finish(byte[] bytes, string failure)
    {
        Bytes = bytes;
        NoAnswer = failure.Length > 0;
        var refusal = Status is >= 200 and < 300 ? "" : $"{StatusFault}{Status}";
        Error = NoAnswer ? failure : refusal;
        Done = true;
        Guard.Tell(finished, this);
        finished = null;
    }
}
