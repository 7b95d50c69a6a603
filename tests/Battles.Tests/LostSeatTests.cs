using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>A player whose link breaks while he sits in a vehicle is back in his seat, and not inside the hull.</summary>
public sealed class LostSeatTests : Gathering
{
    readonly UdpForwarder way;

    /// <summary>He sits in a car and stays there: his camera may not show him on foot, not for a frame.</summary>
    SeparateGame? rider;

    private protected override string Map => "Town";

    private protected override string State(SeparateGame client) =>
        $"{client.Ask(BattleClient.OwnId)}: car {string.Join(' ', client.Ask(VehicleClient.Place))}, rider {client.Ask(BattleClient.Own)}, seats {client.Ask(VehicleClient.Seats)}, riders {client.Ask(VehicleClient.Riders)}";

    public LostSeatTests() => way = new UdpForwarder(Port);

    public override void Dispose()
    {
        base.Dispose();
        way.Dispose();
    }

    private protected override void Frame()
    {
        base.Frame();
        if (rider is not null) Assert.False(rider.Ask(VehicleClient.SeesHimselfOnFoot));
    }

    public enum Friend { None, Stays, BreaksToo }

    /// <summary>A friend who has stayed in the car knows where it stands. Without one the first who comes back has to know that himself.</summary>
    [Theory]
    [InlineData(Friend.None), InlineData(Friend.Stays), InlineData(Friend.BreaksToo)]
    public void A_driver_goes_on_from_where_the_car_stands(Friend other)
    {
        var friend = other == Friend.None ? null : Enter(GameType.none, 90, other == Friend.Stays ? Port : way.Port);
        var driver = Enter(GameType.none, 90, way.Port);
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Count) == 1));
        driver.Do(VehicleClient.Board);
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Riders).EndsWith(":0")));
        friend?.Do(VehicleClient.Board);
        var start = driver.Ask(VehicleClient.Place)[0];
        Drive(Key.W, () => clients.TrueForAll(client => client.Ask(VehicleClient.Place)[0] > start + 8));
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Place)[3] < 0.1f));
        var (riders, place) = (driver.Ask(VehicleClient.Riders), driver.Ask(VehicleClient.Place)[0]);

        rider = driver;
        WhileCutOff(driver, way, () => Until(() => other != Friend.BreaksToo || friend?.Ask(BattleClient.IsLinked) == false));
        Until(() => clients.TrueForAll(client => client.Ask(VehicleClient.Riders) == riders));
        Frames(0.5f);
        Assert.All(clients, client => Assert.InRange(client.Ask(VehicleClient.Place)[0], place - 0.5f, place + 0.5f));
        Drive(Key.S, () => clients.TrueForAll(client => client.Ask(VehicleClient.Place)[0] < place - 2));
        Assert.All(clients, static client => Assert.Equal(1, client.Ask(VehicleClient.Count)));

        void Drive(Key key, Func<bool> so)
        {
            driver.Do(VehicleClient.Hold, (int)key);
            Until(so);
            driver.Do(VehicleClient.Release, (int)key);
        }
    }

    /// <summary>The gun stands in the map itself, and outlives the link.</summary>
    [Fact]
    public void A_gunner_stands_behind_his_gun_again()
    {
        Enter(GameType.none, 90);
        var gunner = Enter(GameType.none, 90, way.Port);
        gunner.Do(VehicleClient.BoardGun);
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Riders).EndsWith(":0")));
        WhileCutOff(gunner, way, static () => { });
        Until(() => clients.TrueForAll(static client => client.Ask(VehicleClient.Riders).EndsWith(":0")));
        Frames(0.5f);
        Assert.All(clients, static client => Assert.EndsWith(":0", client.Ask(VehicleClient.Riders)));
    }
}
