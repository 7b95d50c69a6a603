namespace Vantor.Rooms.Tests;

public class ComplaintsTests
{
    [Fact]
    public void A_flood_leaves_a_few_lines_and_the_next_second_is_heard_again()
    {
        var (now, log) = (0.0, new List<string>());
        var complaints = new Complaints(log.Add, () => now);
        for (var i = 0; i < 1000; i++) complaints.Add($"refused {i}");
        Assert.InRange(log.Count, 2, 50);
        now = 1;
        complaints.Add("heard");
        Assert.Equal("heard", log[^1]);
    }
}
