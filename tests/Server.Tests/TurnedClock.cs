using Vantor.Samples;

namespace Vantor.Server.Tests;

sealed class TurnedClock : TimeProvider
{
    DateTimeOffset now = DateTimeOffset.FromUnixTimeSeconds(Exchange.Time);
    TimeSpan passed;

    public long Seconds => now.ToUnixTimeSeconds();

    public void Turn(TimeSpan time)
    {
        now += time;
        if (time > TimeSpan.Zero) passed += time;
    }

    public override DateTimeOffset GetUtcNow() => now;
    public override long GetTimestamp() => passed.Ticks;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Whoever waits for a time to pass waits for good: only something that happens wakes him.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) => new Still();

    sealed class Still : ITimer
    {
        public bool Change(TimeSpan dueTime, TimeSpan period) => true;
        public void Dispose() { }
        public ValueTask DisposeAsync() => default;
    }
}
