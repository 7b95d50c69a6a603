using Vantor.Samples;

namespace Vantor.Server.Tests;

sealed class TurnedClock : TimeProvider
{
    DateTimeOffset now = DateTimeOffset.FromUnixTimeSeconds(Exchange.Time);

    public long Seconds => now.ToUnixTimeSeconds();
    public void Turn(TimeSpan time) => now += time;
    public override DateTimeOffset GetUtcNow() => now;
}
