using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Three whole clients and one car, over a line that is slow and loses much.</summary>
public sealed class VehicleTests : Gathering
{
    /// <summary>s. No client lets a car go on for longer.</summary>
    const float OldestWord = 0.5f;

    /// <summary>s. All hear within this time that the driver has got out, unless that word was lost and had to be sent again.</summary>
    const float UsualWay = 0.25f;

    readonly UdpForwarder way;

    private protected override string Map => "Town";

    private protected override string State(SeparateGame client) =>
        $"{client.Ask(BattleClient.OwnId)}: car {string.Join(' ', client.Ask(VehicleClient.Place))}, health {client.Ask(VehicleClient.Health)}, rider {client.Ask(BattleClient.Own)}, seats {client.Ask(VehicleClient.Seats)}, riders {client.Ask(VehicleClient.Riders)}";

    public VehicleTests()
    {
        way = new UdpForwarder(Port) { Latency = 50, Jitter = 20, Loss = 0.05 };
        for (var i = 0; i < 3; i++) Enter();
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Count) == 1));
    }

    /// <summary>Without bots: they would shoot at it.</summary>
    SeparateGame Enter() => Enter(GameType.none, 90, way.Port);

    [Fact]
    public void Who_asks_at_once_gets_a_seat_of_his_own_and_speaks_for_himself_alone()
    {
        foreach (var client in clients) client.Do(VehicleClient.Board);
        foreach (var client in clients) client.Do(VehicleClient.Board);          // a second press gives no second seat
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Seat) >= 0));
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
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Riders).Count(static letter => letter == ' ') == 1));
    }

    /// <summary>The client that steers the car tells of it, and not each one's own.</summary>
    [Fact]
    public void What_bursts_beside_it_hurts_all_who_sit_in_it()
    {
        foreach (var client in clients) client.Do(VehicleClient.Board);
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Seat) >= 0));
        foreach (var client in clients) client.Do(DeviceClient.Bear, 100);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.Safe) == 0));        // also for the client that judges the blast
        foreach (var client in clients) client.Do(VehicleClient.Burst);
        Until(() => clients.TrueForAll(static client => client.Ask(BattleClient.Left).Health < 100));
    }

    [Fact]
    public void It_rolls_on_for_all_when_its_driver_gets_out()
    {
        var driver = clients.First(static client => !client.Ask(BattleClient.IsMaster));
        driver.Do(VehicleClient.Board);
        Until(() => driver.Ask(VehicleClient.Seat) == 0);
        driver.Do(VehicleClient.Hold, (int)Key.W);
        Until(() => driver.Ask(VehicleClient.Place)[3] > 6);
        driver.Do(VehicleClient.Leave);
        var farthest = clients.Select(static client => client.Ask(VehicleClient.Place)[0]).ToArray();
        var (left, speed) = (driver.Ask(VehicleClient.Place)[0], driver.Ask(VehicleClient.Place)[3]);
        var (back, behind) = (0f, pace.Behind);
        var (gotOut, heard) = (pace.Now, pace.Now);
        for (var end = pace.Now + 3; pace.Now < end; Frame())
        {
            if (!clients.TrueForAll(static client => client.Ask(VehicleClient.HasNoDriver))) heard = pace.Now;
            foreach (var (number, client) in clients.Index())
            {
                var x = client.Ask(VehicleClient.Place)[0];
                back = MathF.Max(back, farthest[number] - x);
                farthest[number] = MathF.Max(farthest[number], x);
            }
        }
        Assert.True(farthest.Min() > left + 0.5f, $"It stopped at {farthest.Min():0.0}, where he got out at {left:0.0}.");
        // The others let it go on for the time that a word was on the way: by the clock, which on a busy machine is ahead of the games.
        var late = pace.Behind - behind + MathF.Max(0, heard - gotOut - UsualWay);
        var tooFar = speed * MathF.Min(late, OldestWord);
        Assert.True(back < 1 + tooFar, $"It sprang back by {back:0.0} blocks, of which {tooFar:0.0} are the line's and the machine's.");
        Until(() => clients.Select(static client => client.Ask(VehicleClient.Place)).All(place => Enumerable.Range(0, 3).All(axis => MathF.Abs(place[axis] - driver.Ask(VehicleClient.Place)[axis]) < 0.3f)));
    }

    [Fact]
    public void It_stays_damaged_when_the_master_leaves_and_comes_back_once_when_it_is_lost()
    {
        clients[2].Do(VehicleClient.Hit, 200);
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Health) == 100));
        Enter();                                                 // comes later, and knows it all the same
        Until(() => clients[3].Ask(VehicleClient.Health) == 100);
        Kill(clients.Single(static client => client.Ask(BattleClient.IsMaster)));
        Until(() => clients.Exists(static client => client.Ask(BattleClient.IsMaster)));
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Health) == 100));

        foreach (var client in clients) client.Do(VehicleClient.Hasten);
        clients[0].Do(VehicleClient.Hit, 60);
        clients[1].Do(VehicleClient.Hit, 60);
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Count) == 0));
        var lost = pace.Now;
        Assert.Equal(1, clients.Sum(static client => client.Ask(VehicleClient.Destroyed)));
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Count) == 1));
        Assert.InRange(pace.Now - lost, 9, 14);
        Frames(3);
        Assert.All(clients, static client => Assert.Equal((1, 300), (client.Ask(VehicleClient.Count), client.Ask(VehicleClient.Health))));
    }
}
