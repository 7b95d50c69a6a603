using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Desktop;

// What a newcomer has understood of each game type: he goes where its marks send him.
partial class Newcomer
{
    const float Arrived = 0.8f;

    readonly List<Vector3> corners = [];

    /// <summary>The place to which the game type's marks send him; none where only foes count.</summary>
    static Vector3? GoalOf(BattleControllerScript battle, PlayerScript own) => battle.gameTypeController switch
    {
        CaptureTheFlagController mode => Flag(mode, own),
        DominatingController mode => Point(mode, own),
        Survival => Scenes.All<SurvivalRespawnScript>().FirstOrDefault(static marker => marker.fallen is { isLocal: false })?.Transform.Position ?? Before(Supply(own)),
        BombController => Bomb(own),
        BattleRoyale mode => OnIsland(mode, own),
        _ => null,
    };

    // ---- the friends' car ----

    const float Hurt = 0.75f, ArmsReach = 1.9f, BetweenTries = 0.5f;

    float takesAt;

    /// <summary>What heals him, while he needs it.</summary>
    static ItemProxy? Supply(PlayerScript own) => own.health > own.maxHealth * Hurt ? null
        : Scenes.All<ItemProxy>().Where(static supply => supply.type == ItemProxy.RespItemType.health)
            .MinBy(supply => Vector3.Distance(supply.Transform.Position, own.Transform.Position));

    static Vector3? Before(ItemProxy? supply)
    {
        if (supply?.Object.GetAbove<AmmoCar>() is not { } car) return null;
        var away = supply.Transform.Position - car.Transform.Position;
        return supply.Transform.Position + car.Transform.Right * MathF.Sign(Vector3.Dot(away, car.Transform.Right));
    }

    /// <summary>Takes a supply: he looks at it and presses the key that the screen names.</summary>
    void TakeSupply(Camera eye, PlayerScript own)
    {
        if (Time.Now < takesAt || Supply(own) is not { } supply || Vector3.Distance(own.Transform.Position, supply.Transform.Position) > ArmsReach) return;
        takesAt = Time.Now + BetweenTries;
        Input.Feed.Point(UiSpace.ToPixel(ScreenMarks.Place(eye, supply.Transform.Position)));
        Input.Feed.Tap(Key.F);
    }

    /// <summary>To the other side's flag, and home with it.</summary>
    static Vector3? Flag(CaptureTheFlagController mode, PlayerScript own) =>
        Array.Find(mode.flags, flag => flag.team == own.team == own.carryingTheFlag) is not { } wanted ? null
        : own.carryingTheFlag ? wanted.flagBase.Transform.Position
        : wanted.flagState.state == FlagState.captured ? null
        : wanted.flag.Transform.Position;

    /// <summary>To the nearest point that isn't his side's.</summary>
    static Vector3? Point(DominatingController mode, PlayerScript own) => mode.dpss.Where(point => point.teamCaptured != own.team)
        .Select(static point => (Vector3?)point.Transform.Position).MinBy(place => Vector3.Distance(place!.Value, own.Transform.Position));

    /// <summary>The next corner of the way to his goal: he sees the way around what stands between.</summary>
    Vector3? WayToGoal(BattleControllerScript battle, PlayerScript own)
    {
        if (GoalOf(battle, own) is not { } goal) return null;
        var here = own.Transform.Position;
        if (!Navigation.Path(here, goal, corners, jumps: false)) return goal;
        foreach (var corner in corners)
            if (Vector3.Distance(corner with { Y = here.Y }, here) > Arrived) return corner;
        return goal;
    }
}
