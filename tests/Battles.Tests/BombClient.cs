using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What a client of a battle about a bomb does and knows.</summary>
static class BombClient
{
    static BattleControllerScript Battle => Zolt.BCS!;
    static PlayerScript Own => Battle.ps!;
    static BombScript? Bomb => Scenes.All<BombScript>().FirstOrDefault(static bomb => bomb.IsAlive && bomb.Object.Active);

    /// <summary>How many avatars of this client have the bomb.</summary>
    public static int Carriers() => Scenes.All<PlayerScript>().Count(static avatar => avatar is { viewType: Pawn.Local, dead: false } && Has(avatar));

    static bool Has(PlayerScript avatar) => avatar.fastInventar[PlayerScript.SpecialSlot] == KnownEntries.Bomb;

    public static bool Carries() => Has(Own);

    public static void Plant()
    {
        Own.RemoveWeapon(BombController.BOMB_ID);
        Net.Instantiate("BombDrop", Zone(), Quaternion.Identity, 0, BombScript.PlantedNow);
    }

    /// <summary>Lets the own avatar take up the bomb that lies there.</summary>
    public static void TakeUp()
    {
        if (Bomb is not { activated: false } lost) return;
        Own.Transform.Position = lost.Transform.Position;
        lost.Pickup(Own);
    }

    /// <summary>The seconds that the clock and the table of scores show.</summary>
    public static int Clock() => Battle.gameTypeController is BombController mode ? mode.TimeShown : -1;

    public static bool IsPlanted() => Bomb is { activated: true };

    /// <summary>A place at which the bomb can be planted.</summary>
    public static Vector3 Zone() => Scenes.WithTag("BombPlant")[0].Transform.Position + new Vector3(0, 0.5f, 0);

    /// <summary>Runs a frame in which the player holds the key beside the bomb; he disarms it quickly.</summary>
    public static void Disarm()
    {
        if (Bomb is not { } bomb) return;
        bomb.reloadTime = 1;
        Own.Transform.Position = bomb.Transform.Position + new Vector3(1, 0.1f, 0);
        bomb.ActivateByPlayer(Own);
    }

    public static void Pause() => ((BombController)Battle.gameTypeController!).EndRoundAndRestart();
    public static bool IsPause() => Battle.gameTypeController is BombController { IsPause: true };

    /// <summary>How many of each side live, as this client sees it.</summary>
    public static string Living()
    {
        var living = Scenes.All<PlayerScript>().Where(static avatar => avatar is { dead: false, delayRespawned: false }).ToArray();
        return $"{living.Count(static avatar => avatar.team == 0)}:{living.Count(static avatar => avatar.team == 1)}";
    }

    /// <summary>Kills all avatars of one side that this client steers.</summary>
    public static void Fall(int team)
    {
        foreach (var avatar in Scenes.All<PlayerScript>().Where(avatar => avatar is { viewType: Pawn.Local, dead: false } && avatar.team == team).ToArray())
            avatar.Die(DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, 0);
    }
}
