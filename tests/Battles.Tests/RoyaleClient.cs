using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What a client of a battle royale knows of it, and what its player does.</summary>
static class RoyaleClient
{
    static BattleRoyale? Royale => Zolt.BCS?.gameTypeController as BattleRoyale;

    static IEnumerable<RespLootItem> Points => Scenes.All<RespLootItem>();

    /// <summary>What lies at each place for loot.</summary>
    public static string Loot() => string.Join(' ', Points.Select(static point => $"{point.fi.Type}/{point.fi.Num}"));

    /// <summary>The numbers of all places at which something lies, in any battle.</summary>
    public static int[] Lying() =>
        [.. Scenes.All<RespLootPoint>().Where(static point => point.fi.Type != InventarType.none).Select(static point => point.Object.Get<NetView>()!.ViewId)];

    /// <summary>The numbers of all weapons that somebody has lost.</summary>
    public static int[] Lost() => [.. Scenes.All<WeaponWorld>().Select(static weapon => weapon.Object.Get<NetView>()!.ViewId)];

    public static int Laid() => Points.Count(static point => point.held.Type != InventarType.none);

    /// <summary>Nothing happens in the next battle before the test wants it: nobody takes what he stands on, and blows and the zone hurt nobody.</summary>
    public static void KeepPeace()
    {
        const int longest = 300;
        if (Zolt.GPS is not { } profile) return;
        profile.gameTypeConfig = [.. profile.gameTypeConfig.Select(static mode => mode with { damegeDelay = longest })];
        if (profile.getGameTypeConfig(GameType.battleRoyale).config is BattleRoyaleConfigObj royale) royale.safeTime = longest;
        Zolt.OH?.autoPickUp = false;
    }

    /// <summary>The own avatar can be hurt.</summary>
    public static void EndSafety() => Zolt.BCS?.ps?.SetInvulnerabilityTime(0);

    /// <summary>He chooses where he lands, and knows for how long he may.</summary>
    public static bool Chooses() => Royale is { SecondsToChoose: > 0 } && Zolt.BCS is { ps: not null };

    /// <summary>All have landed and may fight.</summary>
    public static bool Fights() => Zolt.BCS is { startFreeze: false, gameProcess: BattleControllerScript.GameProcess.game };

    public static int Living() => Royale?.numberDead ?? -1;
    public static bool HasCountedAll() => Living() == Scenes.All<PlayerScript>().Count(static avatar => !avatar.dead);

    /// <summary>The place that each player has reached; 1 for everybody who lives.</summary>
    public static string Places() => string.Join(' ', (Zolt.BCS?.playersInfo ?? []).OrderBy(static entry => entry.onlineId).Select(static entry => $"{entry.onlineId}:{entry.deadTime}"));

    public static int OwnPlace() => (Royale?.RatingPlace() ?? -1) + 1;

    /// <summary>Leaves the battle; its result tells what it has brought.</summary>
    public static void GoHome() => Zolt.BCS?.ExitToMainMenu();

    /// <summary>One of this client's bots falls.</summary>
    public static void DropBot() =>
        Scenes.All<PlayerScript>().FirstOrDefault(static avatar => avatar is { bot: true, viewType: Pawn.Local, dead: false })?.Die(DamageMessage.NoKiller, 0, false, (short)WeaponType.Melee, 0);

    public static void GoTo(Vector3 place)
    {
        if (Zolt.BCS?.ps is { } own) own.Transform.Position = Navigation.Nearest(place, 5) ?? place;
    }

    /// <summary>The distance from the own avatar to the other player's, as this client has it.</summary>
    public static float ToOther() => Zolt.BCS?.ps is not { } own ? float.NaN
        : Scenes.All<PlayerScript>().Where(other => other != own && !other.bot).Min(other => Vector3.Distance(other.Transform.Position, own.Transform.Position));

    /// <summary>He goes to the first thing that lies somewhere, and takes it.</summary>
    public static void TakeFirst()
    {
        if (Zolt.BCS?.ps is not { } own || Points.FirstOrDefault(static point => point.fi.Type == InventarType.items) is not { } point) return;
        point.Pickup(own);
    }

    public static bool HasItem() => Zolt.BCS?.ps?.fastInventar[PlayerScript.ItemSlot].Type == InventarType.items;
}
