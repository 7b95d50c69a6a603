using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>A player whose link breaks while he sits in a vehicle is back in his seat, and not inside the hull.</summary>
public sealed class LostSeatTests : Gathering
{
    /// <summary>He sits in a car and stays there: his camera may not show him on foot, not for a frame.</summary>
    SeparateGame? rider;

    public LostSeatTests() => Map = "Town";

    private protected override string State(SeparateGame client) =>
        $"{client.Ask(BattleClient.OwnId)}: car {string.Join(' ', client.Ask(VehicleClient.Place))}, rider {client.Ask(BattleClient.Own)}, seats {client.Ask(VehicleClient.Seats)}, riders {client.Ask(VehicleClient.Riders)}";

    private protected override void Frame()
    {
        base.Frame();
        if (rider is not null) Assert.False(rider.Ask(VehicleClient.SeesHimselfOnFoot));
    }

    public enum Friend { None, Stays, BreaksToo, BreaksOnFoot }

    /// <summary>A friend who has stayed in the car knows where it stands. Without one the first who comes back has to know that himself.</summary>
    [Theory]
    [InlineData(Friend.None), InlineData(Friend.Stays), InlineData(Friend.BreaksToo), InlineData(Friend.BreaksOnFoot)]
    public void A_driver_goes_on_from_where_the_car_stands(Friend other)
    {
        var line = new Line(time);
        var friend = other == Friend.None ? null : Enter(GameType.none, 90, other == Friend.Stays ? null : line);
        var driver = Enter(GameType.none, 90, line);
        UntilAll(VehicleClient.Count, 1);
        driver.Do(VehicleClient.Board);
        UntilAll(VehicleClient.Riders, static answer => answer.EndsWith(":0"));
        if (other != Friend.BreaksOnFoot) friend?.Do(VehicleClient.Board);
        var start = driver.Ask(VehicleClient.Place)[0];
        Drive(Key.W, () => clients.TrueForAll(client => client.Ask(VehicleClient.Place)[0] > start + 8));
        UntilAll(VehicleClient.Place, static answer => answer[3] < 0.1f);
        driver.Do(VehicleClient.Hit, 30);
        AllAgree(VehicleClient.Health);
        var (riders, place, health) = (driver.Ask(VehicleClient.Riders), driver.Ask(VehicleClient.Place)[0], driver.Ask(VehicleClient.Health));

        rider = driver;
        WhileCutOff(driver, () => Until(() => other is Friend.None or Friend.Stays || friend?.Ask(BattleClient.IsLinked) == false));
        UntilAll(VehicleClient.Riders, riders);
        Frames(0.5f);
        Assert.All(clients, client => Assert.InRange(client.Ask(VehicleClient.Place)[0], place - 0.5f, place + 0.5f));
        Assert.All(clients, client => Assert.Equal(health, client.Ask(VehicleClient.Health)));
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
        var gunner = Enter(GameType.none, 90);
        gunner.Do(VehicleClient.BoardGun);
        UntilAll(VehicleClient.Riders, static answer => answer.EndsWith(":0"));
        WhileCutOff(gunner);
        UntilAll(VehicleClient.Riders, static answer => answer.EndsWith(":0"));
        Frames(0.5f);
        Assert.All(clients, static client => Assert.EndsWith(":0", client.Ask(VehicleClient.Riders)));
    }

    /// <summary>A minute later the map brings the gun back, and its last gunner has long gone elsewhere.</summary>
    [Fact]
    public void No_gun_fetches_a_gunner_who_was_cut_off_when_it_was_destroyed()
    {
        var friend = Enter(GameType.none, 200);
        var gunner = Enter(GameType.none, 200);
        gunner.Do(VehicleClient.BoardGun);
        UntilAll(VehicleClient.Riders, static answer => answer.EndsWith(":0"));
        WhileCutOff(gunner, () => friend.Do(VehicleClient.HitGun, 1000));
        Until(() => gunner.Ask(VehicleClient.HealthOfGun) == 0);
        FrameTime = 0.1f;
        Frames(62);
        UntilAll(VehicleClient.HealthOfGun, static answer => answer > 0);
        Frames(0.5f);
        Assert.All(clients, static client => Assert.Equal("", client.Ask(VehicleClient.Riders)));
    }

    /// <summary>Both were cut off. A friend, who comes back first, has taken the gun; once he has left it, its last gunner is long elsewhere.</summary>
    [Fact]
    public void No_gun_fetches_a_gunner_who_has_found_it_taken()
    {
        var friend = Enter(GameType.none, 200);
        var gunner = Enter(GameType.none, 200);
        gunner.Do(VehicleClient.BoardGun);
        UntilAll(VehicleClient.Riders, static answer => answer.EndsWith(":0"));
        WhileCutOff(gunner, () =>
        {
            WhileCutOff(friend);
            friend.Do(VehicleClient.BoardGun);
            Until(() => friend.Ask(VehicleClient.Seat) == 0);
        });
        Frames(1);
        Assert.Equal((0, -1), (friend.Ask(VehicleClient.Seat), gunner.Ask(VehicleClient.Seat)));
        friend.Do(VehicleClient.LeaveGun);
        Until(() => friend.Ask(VehicleClient.Seat) < 0);
        WhileCutOff(gunner);
        Frames(1);
        Assert.All(clients, static client => Assert.Equal("", client.Ask(VehicleClient.Riders)));
    }

    /// <summary>
    /// He has heard nothing yet of where the others see him. The car has just come and still falls a bit: for them it must not go on into the ground.
    /// </summary>
    [Fact]
    public void A_link_that_breaks_again_at_once_costs_no_seat()
    {
        Enter(GameType.none, 90);
        var driver = Enter(GameType.none, 90);
        UntilAll(VehicleClient.Count, 1);
        driver.Do(VehicleClient.Board);
        UntilAll(VehicleClient.Riders, static answer => answer.EndsWith(":0"));
        WhileCutOff(driver);
        WhileCutOff(driver);
        Until(() => driver.Ask(VehicleClient.Seat) == 0);
        Frames(1);
        Assert.All(clients, static client => Assert.EndsWith(":0", client.Ask(VehicleClient.Riders)));
        Assert.All(clients, static client => Assert.InRange(client.Ask(VehicleClient.Place)[1], 20.4f, 20.9f));
    }
}
