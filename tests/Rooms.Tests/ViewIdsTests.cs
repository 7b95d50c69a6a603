namespace Vantor.Rooms.Tests;

public class ViewIdsTests
{
    [Fact]
    public void Numbers_go_round_the_whole_range_and_pass_by_those_in_use()
    {
        var ids = new ViewIds();
        var seats = Enumerable.Range(1, 3).Select(actor => new Seat(actor, "", "")).ToArray();
        var lastUse = new Dictionary<int, int>();
        var living = new HashSet<int>();
        for (var use = 0; use < 100_000; use++)
        {
            var seat = seats[use % seats.Length];
            ids.Refill(seat);
            var id = seat.ViewIds.Next;
            Assert.InRange(id, ViewIds.First, ViewIds.Last);
            Assert.False(ViewIds.Spend(seat, id + 1));
            Assert.True(ViewIds.Spend(seat, id));
            Assert.DoesNotContain(id, living);
            Assert.True(!lastUse.TryGetValue(id, out var before) || use - before > 25_000, $"{id} again after {use - before}");
            lastUse[id] = use;
            if (use % 10 == 0 && living.Count < 5000) living.Add(id);
            else ids.Free(id);
            if (use % 9999 == 0) ids.FreeUnspent(seat);          // left, and another took the place
        }
    }
}
