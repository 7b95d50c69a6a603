using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What a client of a battle does with monsters, and sees of them.</summary>
static class MonsterClient
{
    static IEnumerable<MonsterScript> Living => Scenes.All<MonsterScript>().Where(static monster => !monster.dead);

    /// <summary>Makes a monster of this kind some steps beside the own avatar.</summary>
    public static void Make(string kind)
    {
        var here = Zolt.BCS!.ps!.Transform.Position;
        Net.Instantiate(kind, Navigation.Within(here, here + new Vector3(6, 0, 3)), Quaternion.Identity);
    }

    /// <summary>Makes things that each take so long to make that a client hears no more of its room in that frame.</summary>
    public static void MakeSlowThings(int count)
    {
        KnowSlowThings();
        for (var i = 0; i < count; i++) Net.Instantiate("slow", Vector3.Zero, Quaternion.Identity);
    }

    public static void KnowSlowThings() => Net.Announce(new Template(new SceneObject("slow") { Parts = { new NetView(), new Slow() } }));

    sealed class Slow : Component
    {
        protected override void OnCreate()
        {
            Net.Client.QueueRunning = false;
            Runtime.Post(static () => Net.Client.QueueRunning = true);
        }
    }

    /// <summary>Lets this client make walkers at the points of the map, when it is told to.</summary>
    public static void KnowKinds() => Zolt.OH!.monsterPrefabName = [.. Enumerable.Repeat(new ObjectsHolderScript.MonsterDesc { Name = "", go = new GORef("Walker") }, 8)];

    /// <summary>The living monsters, each with its health.</summary>
    public static string Alive() => string.Join(", ", Living.OrderBy(static monster => monster.onlineId).Select(static monster => $"{monster.onlineId} {monster.Object.Name} {monster.health}"));

    /// <summary>The health of the first monster.</summary>
    public static int OfFirst() => Living.FirstOrDefault()?.health ?? 0;

    /// <summary>Where the first one is, to the whole block.</summary>
    public static float[] Place() => Living.FirstOrDefault()?.Transform.Position is { } place ? [place.X, place.Y, place.Z] : [];

    /// <summary>The own avatar hits the first one.</summary>
    public static void Wound(int damage)
    {
        if (Living.FirstOrDefault() is not { } monster || Zolt.BCS?.ps is not { } own) return;
        monster.ApplyDamage(new DamageMessage(own, (short)damage, WeaponType.Melee) { attacker = own, damagePos = monster.Transform.Position + Vector3.UnitY });
    }

    /// <summary>How many monsters each player has killed.</summary>
    public static string Kills()
    {
        Zolt.BCS!.RefreshPlayersTable();
        return string.Join(", ", Zolt.BCS.playersInfo.OrderBy(static entry => entry.onlineId).Select(static entry => $"{entry.Name} {entry.Kills}"));
    }

    public static bool IsHurt() => Zolt.BCS?.ps is { } own && own.health < own.maxHealth;

    // ---- waves ----

    static Survival? Waves => Zolt.BCS?.gameTypeController as Survival;

    public static string Wave() => $"{Waves?.state} {Waves?.survivalWaveNum}";
    public static int Killed() => Waves?.survivalKilledMonsters ?? -1;
    public static int Count() => MonsterScript.CountLiving();

    /// <summary>Friends who lie on the ground here.</summary>
    public static int Fallen() => Scenes.All<SurvivalRespawnScript>().Count;

    /// <summary>Puts the own avatar where a friend lies.</summary>
    public static void Help()
    {
        if (Scenes.First<SurvivalRespawnScript>() is { } marker) Zolt.BCS!.ps!.Transform.Position = marker.Transform.Position;
    }

    /// <summary>The magazine of the weapon in the own hand; -1 for empty hands.</summary>
    public static float Magazine() => Zolt.BCS?.ps?.weaponGOScript?.clips ?? -1;

    public static int Saves() => Zolt.BCS?.bonusCounters.saves ?? 0;

    /// <summary>Takes the grenades, or the mines, from the car.</summary>
    public static void TakeGrenades() => Take(ItemProxy.RespItemType.grenade);
    public static void TakeMines() => Take(ItemProxy.RespItemType.mine);

    static void Take(ItemProxy.RespItemType type)
    {
        var car = Scenes.First<AmmoCar>()!;
        car.ActivateSlot(car.respItems.First(supply => supply.type == type), Zolt.BCS!.ps!);
    }

    /// <summary>Leaves rewards at a place, as monsters of this client do that die there.</summary>
    public static void LeaveRewards((Vector3 Place, int Count) heap)
    {
        for (var i = 0; i < heap.Count; i++) Net.Instantiate("HealingReward", heap.Place, Quaternion.Identity);
    }

    public static int Rewards() => Scenes.All<RelayDropBoost>().Count;

    public static int Supplies() => Scenes.All<ItemProxy>().Count;
    public static int Car() => Scenes.First<AmmoCar>()!.onlineId;
    public static int HealthOfCar() => Scenes.First<AmmoCar>()!.health;
}
