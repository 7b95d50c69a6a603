using System.Numerics;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What others have to draw, as fast as they must.</summary>
public sealed class HostileToPicturesTests : HostileBattle
{
    /// <summary>All at one place, where each of them touches all others.</summary>
    [Theory]
    [InlineData(24, "Walker"), InlineData(16, "Car"), InlineData(128, "WeaponDrop"), InlineData(24, "Walker", "Mine", "Turret")]
    public void Who_makes_one_thing_after_the_other_fills_nobodys_battle(int most, params string[] things)
    {
        var foe = Meet("2", "foe");
        for (var i = 0; i < 150; i++)
        {
            foe.Client.Instantiate(things[i % things.Length], new Vector3(20, 30, 20), Quaternion.Identity);
            Frame();
        }
        UntilHeard(foe);
        Assert.InRange(things.Sum(thing => Honest.Ask(BattleClient.Things, thing)), 1, most);
    }

    /// <summary>None of them is there when the frame ends. Until then they would push each other apart, and that takes seconds.</summary>
    [Fact]
    public void Who_makes_and_destroys_things_at_once_stops_nobodys_picture()
    {
        var foe = Meet("2", "foe");
        Honest.Do(Witness.Begin);
        for (var i = 0; i < 40; i++) foe.Client.Destroy(foe.Client.Instantiate("Car", new Vector3(20, 30, 20), Quaternion.Identity)!.ViewId);
        UntilHeard(foe);
        Assert.InRange(Honest.Ask(Witness.MostCars), 0, 2);          // of one or another the end is heard a frame later
    }

    /// <summary>Each of them is something to draw, to move and to hear.</summary>
    static readonly Dictionary<string, Action<Intruder, int>> crowds = new()
    {
        ["shots of a turret"] = static (foe, _) => foe.Say(foe.Charge, "_FireGun", new Vector3(40, 13, 20)),
        ["wounds"] = static (foe, victim) => foe.Say(victim, "_ApplyDamage3", (short)0, (short)1, foe.Near + Vector3.UnitX, foe.Near),
    };

    public static TheoryData<string> Crowds => [.. crowds.Keys];

    [Theory]
    [MemberData(nameof(Crowds))]
    public void Thousands_of_shots_and_wounds_fill_nobodys_picture(string crowd)
    {
        var foe = Meet("2", "foe");
        Honest.Do(BattleClient.Protect);
        foe.Client.Instantiate(Avatar, new Vector3(20, 90, 20), Quaternion.Identity);
        foe.Charge = foe.Client.Instantiate("Turret", new Vector3(20, 13, 20), Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Things, "Turret") == 1);
        foe.Near = Honest.Ask(BattleClient.Place) + Vector3.UnitY;
        var (victim, before, most) = (Honest.Ask(BattleClient.OwnId), Honest.Ask(BattleClient.Everything), 0);
        for (var i = 0; i < 3000; i++) crowds[crowd](foe, victim);
        foe.Client.Room?.Write("said", true);
        Until(() => Honest.Ask(BattleClient.Told) == 1, () => most = Math.Max(most, Honest.Ask(BattleClient.Everything)));
        Assert.InRange(most - before, 1, 200);
    }

    /// <summary>He finds one weapon after the other, and fires without a pause.</summary>
    [Fact]
    public void Who_says_thousands_of_things_at_once_stops_nobodys_picture()
    {
        var foe = Meet("2", "foe");
        var avatar = foe.Client.Instantiate(Avatar, new Vector3(20, 13, 20), Quaternion.Identity)!.ViewId;
        Until(() => Honest.Ask(BattleClient.Avatars) > 4);
        Honest.Do(Witness.Begin);
        for (var i = 0; i < 3000; i++)
        {
            foe.Client.LocalPlayer.Write(RoomKeys.QuickSlots, new byte[] { (int)InventarType.weapons, (byte)(20 + i % 20) });
            foe.Say(avatar, "_CreateShotMin", Quaternion.Identity, true);
        }
        UntilHeard(foe);
        Assert.InRange(Honest.Ask(Witness.Weapons), 1, 200);
    }

    /// <summary>Whatever he says, everybody's names are read anew.</summary>
    [Fact]
    public void An_endless_name_keeps_nobody_busy()
    {
        var foe = Meet("2", "foe");
        foe.Client.LocalPlayer.Write(RoomKeys.Nickname, "[" + new string(']', 15_000));
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 2000; i++) foe.Client.LocalPlayer.Write("word", i);
        UntilHeard(foe);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 25);         // four times as much, if it were read whole
    }
}
