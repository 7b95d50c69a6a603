namespace Vantor.Rooms.Tests;

public class RemoteClockTests
{
    [Fact]
    public void The_quickest_answer_tells_the_time()
    {
        var now = 0.0;
        var clock = new RemoteClock(() => now);
        Ask(there: 10, back: 10);
        Ask(there: 10, back: 300);
        Ask(there: 200, back: 10);
        Assert.Equal(now + 5000, clock.Time, tolerance: 1);

        void Ask(double there, double back)
        {
            var asked = now;
            now += there;
            var remote = now + 5000;
            now += back;
            clock.Answer(asked, remote);
        }
    }
}
