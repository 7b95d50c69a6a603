using System.Numerics;
using Vantor.Content;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Battles.Tests;

/// <summary>What a client does and knows about flags and ground.</summary>
static class GoalClient
{
    static BattleControllerScript Battle => Zolt.BCS!;
    static PlayerScript Own => Battle.ps!;
    static FlagScript[] Flags => (Battle.gameTypeController as CaptureTheFlagController)?.flags ?? [];

    static FlagScript FlagOf(bool own) => Array.Find(Flags, flag => flag.team == Own.team == own)!;

    static void StandOn(Vector3 place) => Own.Transform.Position = place + new Vector3(0, 0.1f, 0);

    public static int Side() => Own.team;
    public static void ToTheirFlag() => StandOn(FlagOf(own: false).flag.Transform.Position);
    public static void StepAside() => StandOn(Scenes.WithTag("Respawn")[0].Transform.Position);
    public static void ToOwnFlag() => StandOn(FlagOf(own: true).flag.Transform.Position);
    public static void ToOwnBase() => StandOn(FlagOf(own: true).flagBase.Transform.Position);
    public static void Leap() => StandOn(Own.Transform.Position + 2 * Vector3.UnitX);
    public static Vector3 BluesFlag() => Array.Find(Flags, static flag => flag.team == TeamControllerBase.Blue)!.flag.Transform.Position;
    public static bool Carries() => Own.carryingTheFlag;

    /// <summary>The flag of each side, with the player who changed it last.</summary>
    public static string HowFlagsStand() => string.Join(' ', Flags.OrderBy(static flag => flag.team).Select(static flag => $"{flag.flagState.state}:{flag.flagState.playerCaptured}"));

    /// <summary>Shows the player what a window would.</summary>
    public static void ShowHud()
    {
        Scenes.Add(HudScene.Build());
        Battle.hud = Scenes.All<TeskUI>().Single().hud;
    }

    /// <summary>What stands in the log of the battle.</summary>
    public static string News() => Battle.hud?.chat.textLabel.Text ?? "no log";

    public static string TakesFlag() => Localize.takes_flag;
    public static string DropsFlag() => Localize.dropped_flag;

    // ---- ground ----

    static DominatingPointScript[] Points => (Battle.gameTypeController as DominatingController)?.dpss ?? [];

    public static void ToPoint(int number) => StandOn(Points[number].Transform.Position);

    public static int[] PointIds() => [.. Points.Select(static point => point.id)];

    /// <summary>Goes on to the last third of the battle.</summary>
    public static void Hasten() => Battle.gameEndTime = (int)Time.Real + Battle._gameMaxTime / 3;

    public static string Owners() => string.Join(' ', Points.Select(static point => point.teamCaptured));

    // ---- the gun race ----

    static GunGameController Race => (GunGameController)Battle.gameTypeController!;

    public static string Ladder() => string.Join(' ', Race.Ladder.Select(static entry => entry.Num));

    /// <summary>Moves the battle's clock on by a minute.</summary>
    public static void Wait() => Battle.gameEndTime -= 60;

    /// <summary>Gives the player all victims of the ladder but the last one.</summary>
    public static void ClimbToTheEnd() => BattleClient.Earn(2 * Race.Ladder.Count - 1);

    /// <summary>Lets a bot of this client fall by the player's hand.</summary>
    public static bool Strike()
    {
        if (Battle.playersInfo.Select(static entry => entry.ps).FirstOrDefault(static avatar => avatar is { bot: true, viewType: Pawn.Local, dead: false }) is not { } victim) return false;
        victim.Die(Own.onlineId, 0, false, (short)Own.currentWeapon, 100);
        return true;
    }

    public static int HasWon() => Zolt.OH!.tempMap?.endGameStats.win ?? -1;
    public static bool IsRoomOpen() => Net.Client.Room is { Open: true };
}
