using Vantor.Engine;

namespace Vantor;

/// <summary>Listens to the game's log as long as a test wants to.</summary>
sealed class LogLines : IDisposable
{
    readonly LogKind least;

    /// <param name="least">Lines of less weight are left out.</param>
    public LogLines(LogKind least = LogKind.Info)
    {
        this.least = least;
        Log.Written += Keep;
    }

    public List<string> All { get; } = [];

    public void Dispose() => Log.Written -= Keep;

    void Keep(string line, LogKind kind)
    {
        if (kind >= least) All.Add(line);
    }
}
