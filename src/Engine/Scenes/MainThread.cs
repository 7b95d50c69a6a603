using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>Brings what finishes on other threads, such as web requests, back to the game's own.</summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback, object?)> waiting = new();

    public override void Post(SendOrPostCallback action, object? state) => waiting.Enqueue((action, state));

    /// <summary>Runs what had arrived when the frame began; what these calls post comes in the next frame.</summary>
    public void Pump()
    {
        for (var count = waiting.Count; count > 0 && waiting.TryDequeue(out var next); count--)
        {
            try { next.Item1(next.Item2); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    public void Clear() => waiting.Clear();
}
