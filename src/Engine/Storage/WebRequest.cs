using System.Text;

namespace Vantor.Engine;

/// <summary>A request under way; a routine can wait for it.</summary>
public sealed class WebRequest : IWait
{
    internal readonly Dictionary<string, string> headers = new(StringComparer.OrdinalIgnoreCase);

    public bool Done { get; internal set; }

    /// <summary>Empty after a success; an error status is an error too.</summary>
    public string Error { get; internal set; } = "";

    /// <summary>The server was not reached, or hung up before it answered.</summary>
    public bool NoAnswer { get; internal set; }

    public int Status { get; internal set; }

    /// <summary>The share that has arrived, 0 to 1; 0 while the length is unknown.</summary>
    public float Progress { get; internal set; }

    public long Received { get; internal set; }
    public byte[] Bytes { get; internal set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes);
    public string? Header(string name) => headers.GetValueOrDefault(name);

    /// <summary>Runs when the request is done, at once if it is.</summary>
    public event Action<WebRequest>? Finished;

    public void Cancel() => throw new NotImplementedException();

    internal void Finish() => Finished?.Invoke(this);

    bool IWait.KeepWaiting => !Done;
}
