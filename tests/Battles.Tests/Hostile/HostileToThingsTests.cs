using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What lies or stands about.</summary>
public sealed class HostileToThingsTests : HostileBattle
{
    /// <summary>Whoever has no avatar there can't have touched it.</summary>
    [Fact]
    public void Nobody_sets_off_anothers_mine_from_afar()
    {
        Enter(GameType.teams, BattleSeconds);
        var foe = Join("2", "foe");
        Honest.Do(DeviceClient.StandFree);
        Honest.Do(DeviceClient.ThrowMine);
        Until(() => Honest.Ask(DeviceClient.IsThere));
        foe.Say(Honest.Ask(DeviceClient.MineId), "_StartExplosion");
        UntilHeard(foe);
        Frames(1);
        Assert.True(Honest.Ask(DeviceClient.IsThere));
    }

    /// <summary>He isn't even there.</summary>
    [Fact]
    public void Nobody_empties_the_land_by_a_word()
    {
        IsPeaceful = true;                                           // or the bots take it
        var foe = Meet("2", "foe");
        Until(() => Honest.Ask(RoyaleClient.Lying).Length > 0);
        Honest.Do(BattleClient.Fall);                                // his weapon falls
        Until(() => Honest.Ask(RoyaleClient.Lost) is [var weapon, ..] && foe.Client.ObjectOf(weapon) is not null);
        var (found, lost) = (Honest.Ask(RoyaleClient.Lying), Honest.Ask(RoyaleClient.Lost));
        foreach (var weapon in lost) foe.Say(weapon, "_Pickup");
        foreach (var place in found) foe.Say(place, "_Pickup", -1);
        UntilHeard(foe);
        Assert.Subset(Honest.Ask(RoyaleClient.Lying).ToHashSet(), found.ToHashSet());
        Assert.Subset(Honest.Ask(RoyaleClient.Lost).ToHashSet(), lost.ToHashSet());
    }

    /// <summary>He has as many avatars there as he likes.</summary>
    [Fact]
    public void Nobody_takes_all_that_lies_on_the_island()
    {
        Send(GameType.battleRoyale, BattleSeconds, company: 2);
        var foe = Join("2", "foe");
        Until(() => Honest.Ask(RoyaleClient.Fights) && Honest.Ask(RoyaleClient.Laid) > 60);
        for (var i = 0; i < 20; i++) foe.Client.Instantiate(Avatar, new Vector3(20, 90, 20), Quaternion.Identity);
        var found = Honest.Ask(RoyaleClient.Lying);
        foreach (var place in found) foe.Say(place, "_Pickup", -1);
        UntilHeard(foe);
        Assert.InRange(found.Intersect(Honest.Ask(RoyaleClient.Lying)).Count(), found.Length / 2, found.Length);
    }

    /// <summary>As the master leaves, it would be the next one's, who then steers two; and nobody but him could ever take the rest away.</summary>
    [Fact]
    public void No_master_leaves_bodies_monsters_and_devices_behind_that_are_the_rooms()
    {
        var master = Join("2", "master", BattleClient.RoomFor((int)GameType.none));
        Enter(GameType.none, BattleSeconds);
        string[] others = ["Walker", "Turret", "Mine"];
        foreach (var thing in others.Append(Avatar)) master.Client.InstantiateForRoom(thing, new Vector3(20, 30, 20), Quaternion.Identity);
        UntilHeard(master);
        Assert.Equal(1, Honest.Ask(BattleClient.Avatars));
        Assert.All(others, thing => Assert.Equal(0, Honest.Ask(BattleClient.Things, thing)));
    }
}
