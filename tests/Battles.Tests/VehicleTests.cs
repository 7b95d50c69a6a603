using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Three whole clients and one car, over a line that is slow and loses much.</summary>
public sealed class VehicleTests : Gathering
{
    private protected override string State(SeparateGame client) =>
        $"{client.Ask(BattleClient.OwnId)}: car {string.Join(' ', client.Ask(VehicleClient.Place))}, health {client.Ask(VehicleClient.Health)}, rider {client.Ask(BattleClient.Own)}, seats {client.Ask(VehicleClient.Seats)}, riders {client.Ask(VehicleClient.Riders)}";

    public VehicleTests()
    {
        Map = "Town";
        for (var i = 0; i < 3; i++) Enter();
        UntilAll(VehicleClient.Count, 1);
    }

    /// <summary>Without bots: they would shoot at it.</summary>
    SeparateGame Enter() => Enter(GameType.none, 90, new Line(time) { Latency = 50, Jitter = 20, Loss = 0.05 });

    [Fact]
    public void Who_asks_at_once_gets_a_seat_of_his_own_and_speaks_for_himself_alone()
    {
        foreach (var client in clients) client.Do(VehicleClient.Board);
        foreach (var client in clients) client.Do(VehicleClient.Board);          // a second press gives no second seat
        UntilAll(VehicleClient.Seat, static answer => answer >= 0);
        Frames(0.5f);
        AllAgree(VehicleClient.Seats);
        AllAgree(VehicleClient.Riders);
        Assert.Equal([0, 1, 2], clients.Select(static client => client.Ask(VehicleClient.Seat)).Order());

        foreach (var client in clients) client.Do(VehicleClient.Hold, (int)Key.D4);              // one seat is left, and all want it
        Until(() => clients.Count(static client => client.Ask(VehicleClient.Seat) == 3) == 1);
        Frames(0.5f);
        AllAgree(VehicleClient.Seats);
        AllAgree(VehicleClient.Riders);
        Assert.Equal(3, clients.Select(static client => client.Ask(VehicleClient.Seat)).Distinct().Count());

        clients[1].Do(VehicleClient.Throw, clients[2].Ask(BattleClient.OwnId));
        Frames(0.5f);
        Assert.All(clients, static client => Assert.Equal(2, client.Ask(VehicleClient.Riders).Count(static letter => letter == ' ')));
        clients[2].Do(VehicleClient.Leave);
        UntilAll(VehicleClient.Riders, static answer => answer.Count(static letter => letter == ' ') == 1);
    }

    /// <summary>The client that steers the car tells of it, and not each one's own.</summary>
    [Fact]
    public void What_bursts_beside_it_hurts_all_who_sit_in_it()
    {
        foreach (var client in clients) client.Do(VehicleClient.Board);
        UntilAll(VehicleClient.Seat, static answer => answer >= 0);
        foreach (var client in clients) client.Do(DeviceClient.Bear, 100);
        UntilAll(BattleClient.Safe, 0);        // also for the client that judges the blast
        foreach (var client in clients) client.Do(VehicleClient.Burst);
        UntilAll(BattleClient.Left, static answer => answer.Health < 100);
    }

    [Fact]
    public void It_rolls_on_for_all_when_its_driver_gets_out()
    {
        var driver = clients.First(static client => !client.Ask(BattleClient.IsMaster));
        driver.Do(VehicleClient.Board);
        Until(() => driver.Ask(VehicleClient.Seat) == 0);
        driver.Do(VehicleClient.Hold, (int)Key.W);
        Until(() => driver.Ask(VehicleClient.Place)[3] > 6);
        LineOf(driver).Latency = 350;                            // the others hear of it late
        driver.Do(VehicleClient.Leave);
        var farthest = clients.Select(static client => client.Ask(VehicleClient.Place)[0]).ToArray();
        var (left, back) = (driver.Ask(VehicleClient.Place)[0], 0f);
        for (var end = Now + 3; Now < end; Frame())
        {
            foreach (var (number, client) in clients.Index())
            {
                var x = client.Ask(VehicleClient.Place)[0];
                back = MathF.Max(back, farthest[number] - x);
                farthest[number] = MathF.Max(farthest[number], x);
            }
        }
        Assert.True(farthest.Min() > left + 0.5f, $"It stopped at {farthest.Min():0.0}, where he got out at {left:0.0}.");
        Assert.InRange(back, 0, 0.1f);
        Until(() => clients.Select(static client => client.Ask(VehicleClient.Place)).All(place => Enumerable.Range(0, 3).All(axis => MathF.Abs(place[axis] - driver.Ask(VehicleClient.Place)[axis]) < 0.3f)));
    }

    [Fact]
    public void It_stays_damaged_when_the_master_leaves_and_comes_back_once_when_it_is_lost()
    {
        clients[2].Do(VehicleClient.Hit, 200);
        UntilAll(VehicleClient.Health, 100);
        Enter();                                                 // comes later, and knows it all the same
        Until(() => clients[3].Ask(VehicleClient.Health) == 100);
        Kill(clients.Single(static client => client.Ask(BattleClient.IsMaster)));
        Until(() => clients.Exists(static client => client.Ask(BattleClient.IsMaster)));
        UntilAll(VehicleClient.Health, 100);

        foreach (var client in clients) client.Do(VehicleClient.Hasten);
        clients[0].Do(VehicleClient.Hit, 60);
        clients[1].Do(VehicleClient.Hit, 60);
        UntilAll(VehicleClient.Count, 0);
        var lost = Now;
        Assert.Equal(1, clients.Sum(static client => client.Ask(VehicleClient.Destroyed)));
        UntilAll(VehicleClient.Count, 1);
        Assert.InRange(Now - lost, 9, 14);
        Frames(3);
        Assert.All(clients, static client => Assert.Equal((1, 300), (client.Ask(VehicleClient.Count), client.Ask(VehicleClient.Health))));
    }
}
