using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>Cars and mounted guns in which others sit.</summary>
public sealed class HostileToCarsTests : HostileBattle
{
    /// <summary>He has no avatar that could stand beside it.</summary>
    [Fact]
    public void Nobody_empties_or_destroys_the_friends_car_from_afar()
    {
        Enter(GameType.survival, BattleSeconds);
        var (all, health) = (Honest.Ask(MonsterClient.Supplies), Honest.Ask(MonsterClient.HealthOfCar));
        var foe = Join("2", "foe");
        var car = Honest.Ask(MonsterClient.Car);
        for (var supply = 0; supply < all; supply++) foe.Say(car, "_ActivateSlot", supply);
        foe.Say(car, "_ApplyDamage", 1_000_000);
        UntilHeard(foe);
        Assert.Equal(all, Honest.Ask(MonsterClient.Supplies));
        Assert.InRange(Honest.Ask(MonsterClient.HealthOfCar), health / 2, health - 1);
    }

    /// <summary>He sits in it, and leads the room too.</summary>
    [Fact]
    public void Nobody_moves_empties_or_destroys_anothers_car_by_a_word()
    {
        Map = "Town";
        Enter(GameType.none, BattleSeconds);
        Until(() => Honest.Ask(VehicleClient.Count) == 1);
        Honest.Do(VehicleClient.Board);
        Until(() => Honest.Ask(VehicleClient.Seat) == 0);
        var foe = Join("2", "foe");
        var (car, own) = (Honest.Ask(VehicleClient.ViewId), Honest.Ask(BattleClient.OwnId));
        foe.Say(car, "_NS", new Vector3(1, 90, 1), Quaternion.Identity, Vector3.Zero, Vector3.Zero, 0f, 0f, 0f);
        foe.Say(car, "_ExitDrive", own);
        foreach (var seat in (int[])[2, -1, 99])
        {
            foe.Say(car, "_GetInTransport", own, seat);
            foe.Say(car, "_ChangePlace", 0, seat, own);
            foe.Say(car, "_TryChangePlace", 0, seat);
            foe.Say(car, "_TryChangePlace", seat, 1);
        }
        foe.Say(car, "_HereAreMyParams", 0, 0, 0f, new int[] { 0 });
        foe.Say(car, "_HereAreMyParams", 0, 0, 0f, new int[4]);
        foe.Say(car, "_ApplyDamage", (short)-1000, own, 0, (short)0);
        foe.Say(car, "_Die", own, 10000);
        foreach (var call in (string[])["_RequestToRespawnTransport", "_TransportAlifeYet", "_TransportDead"])
            foreach (var point in (int[])[0, -1, 5000]) foe.Call(call, point);
        foe.Say(car, "_ApplyDamage", short.MaxValue, 0, 0, (short)0);    // he isn't even there
        foe.Client.Instantiate(Avatar, new Vector3(20, 30, 20), Quaternion.Identity);
        foe.Say(car, "_ApplyDamage", (short)1, 0, 0, (short)0);          // hits do count
        Until(() => Honest.Ask(VehicleClient.Health) != 300);
        Assert.Equal((299, 0, $"{own} 0 0 0", 1),
            (Honest.Ask(VehicleClient.Health), Honest.Ask(VehicleClient.Seat), Honest.Ask(VehicleClient.Seats), Honest.Ask(VehicleClient.Count)));
        Assert.InRange(Honest.Ask(VehicleClient.Place)[1], 20, 21);
    }

    /// <summary>Seats are his to give away, to whoever wants one.</summary>
    [Fact]
    public void The_master_puts_nobody_into_a_seat_against_his_will()
    {
        Map = "Town";
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        var (gun, own) = (Honest.Ask(VehicleClient.GunId), Honest.Ask(BattleClient.OwnId));
        for (var i = 0; i < 100; i++) master.Say(gun, "_GetInTransport", own, 0);
        Until(() => master.Heard.Contains("_ExitDrive"));                // or the others would see him there
        Assert.Equal(-1, Honest.Ask(VehicleClient.Seat));
        Assert.Single(master.Heard, "_ExitDrive");
    }

    /// <summary>The square of such a speed is no number any more, nor is then where the car stands. What flew by it ended the program.</summary>
    [Fact]
    public void A_car_that_turns_beyond_all_bounds_ends_nobodys_game()
    {
        Map = "Town";
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        var place = new Vector3(20, 13, 20);
        var car = master.Client.InstantiateForRoom("Car", place, Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Things, "Car") > 0);
        Frames(0.3f);
        master.Say(car, "_NS", place, Quaternion.Identity, Vector3.One, new Vector3(float.MaxValue), 0f, 0f, 0f);
        Frames(0.3f);
        master.Client.Instantiate("Missile", place - 4 * Vector3.UnitZ, Quaternion.Identity);
        Until(() => Honest.Ask(BattleClient.Things, "Missile") == 1);
        Frames(1);
        Assert.True(Honest.Ask(BattleClient.IsInBattle));
    }
}
