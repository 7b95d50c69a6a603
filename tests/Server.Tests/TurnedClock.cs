namespace Vantor.Server.Tests;

sealed class TurnedClock : TimeProvider
{
    DateTimeOffset now = new(2026, 3, 1, 12, 0, 0, TimeSpan.Zero);

    public long Seconds => now.ToUnixTimeSeconds();
    public void Turn(TimeSpan time) => now += time;
    public override DateTimeOffset GetUtcNow() => now;
}
