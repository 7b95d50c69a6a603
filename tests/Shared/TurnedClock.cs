namespace Vantor;

/// <summary>A clock that goes on only when the test turns it.</summary>
/// <param name="begin">The Unix seconds that it shows at first.</param>
sealed class TurnedClock(long begin) : TimeProvider
{
    DateTimeOffset now = DateTimeOffset.FromUnixTimeSeconds(begin);
    TimeSpan passed;

    public long Seconds => now.ToUnixTimeSeconds();

    /// <summary>Somebody begins to wait for a time to pass.</summary>
    public event Action? WaitBegan;

    public void Turn(TimeSpan time)
    {
        now += time;
        if (time > TimeSpan.Zero) passed += time;
    }

    public override DateTimeOffset GetUtcNow() => now;
    public override long GetTimestamp() => passed.Ticks;
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Whoever waits for a time to pass waits for good: only something that happens wakes him.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        WaitBegan?.Invoke();
        return new Still();
    }

    sealed class Still : ITimer
    {
        public bool Change(TimeSpan dueTime, TimeSpan period) => true;
        public void Dispose() { }
        public ValueTask DisposeAsync() => default;
    }
}
