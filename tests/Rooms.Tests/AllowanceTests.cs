namespace Vantor.Rooms.Tests;

public class AllowanceTests
{
    [Fact]
    public void Who_asks_too_often_waits_and_nobody_else_does()
    {
        var allowances = new Allowances<string>();
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => Asks("greedy", at: 0)));
        Assert.True(Asks("other", at: 0));
        Assert.Equal([true, false], Enumerable.Range(0, 2).Select(_ => Asks("greedy", at: 1)));
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => Asks("greedy", at: 9)));          // what he did is forgotten

        bool Asks(string who, double at) => allowances.Allows(who, at, every: 1, early: 1);
    }
}
