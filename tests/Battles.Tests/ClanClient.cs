using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What a client does and sees in a clan war.</summary>
static class ClanClient
{
    public const int Wolves = 7, Bears = 8;
    const int Digits = 4;

    /// <summary>Makes the player a member of this clan, and lets wars begin after two seconds.</summary>
    public static void Belong(int clan)
    {
        if (Zolt.GPS is not { } profile) return;
        profile.clan = new ClanInfo { id = clan };
        profile.clanWarConfig = new ClanWarConfig(teamMinCount: 3, warmupTime: 2, LoopMinutes: 60, BattleMinutes: 10);
    }

    /// <summary>The room belongs to the two clans, as if they had made it from their menus.</summary>
    public static void NameClans()
    {
        if (Vantor.Engine.Net.Client is { IsMaster: true, Room: { } room } && !room.Properties.ContainsKey(RoomKeys.Clans))
            room.Write(RoomKeys.Clans, ServerScript.GetServerCode([Wolves, Bears], Digits));
    }

    static BattleControllerScript Battle => Zolt.BCS ?? throw new InvalidOperationException("There is no battle.");

    /// <summary>Ends the time in which a side may still be empty: from now on that side loses.</summary>
    public static void PassOpenTime() => Battle.gameStartTime -= 60;

    public static bool HasWon() => Zolt.OH?.tempMap?.endGameStats is { win: 1 };

    public static int Side() => Battle.ps?.team ?? -1;
    public static bool HasAvatar() => Zolt.BCS?.ps is not null;

    /// <summary>The war's clock runs, whether the player was there from the beginning or comes late.</summary>
    public static bool HasBegun() => Zolt.BCS is { } battle && battle.gameEndTime - (int)Vantor.Engine.Time.Real < battle._gameMaxTime - 2;
}
