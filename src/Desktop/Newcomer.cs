using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;
using Vantor.Game;

namespace Vantor.Desktop;

/// <summary>
/// Plays battles with keys and mouse as a person does: he takes a while to notice somebody, points beside him, sidesteps while he shoots,
/// draws back and heals when he is hurt, and otherwise runs towards the nearest foe, or to what the game is about. He knows only what the
/// screen shows.
/// </summary>
/// <param name="aim">So many degrees he points beside his foe, on the average.</param>
/// <param name="delay">Seconds until he notices one.</param>
public sealed partial class Newcomer(float aim, float delay) : Component
{
    /// <summary>The aim and the delay of somebody who never played the game.</summary>
    public const float ClumsyAim = 6, ClumsyDelay = 1.2f;

    const float StillFor = 0.5f;                                 // seconds that he points at the same place, if he isn't quicker
    const float ShortestStep = 0.4f, LongestStep = 1.2f;
    const float BetweenKits = 2.5f;
    const Key Kit = Key.D6;                                      // where everybody's first one lies
    const float StuckAfter = 0.6f, LeastWay = 0.5f, AsideFor = 1.2f;
    const float Chest = 0.9f, Margin = 20;

    readonly HeldKeys keys = new();
    Pawn? foe;
    float noticedAt, pointsAnewAt, checksWayAt, asideUntil, turn, stepsUntil, healsAt;
    int side = 1;
    Vector3 wasHere;

    /// <summary>Lets him play for so many seconds.</summary>
    public static void Begin(float seconds, float aim = ClumsyAim, float delay = ClumsyDelay)
    {
        var player = new SceneObject("newcomer") { KeepAcrossLoads = true, Parts = { new Newcomer(aim, delay) } };
        Scenes.Add(player);
        player.Destroy(seconds);
    }

    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { gameProcess: BattleControllerScript.GameProcess.game, ps: { IsAlive: true, dead: false } avatar } battle || Camera.Main is not { } eye)
        {
            keys.LetGo();
            return;
        }
        if (avatar.vitals.IsDying) Heal();
        var nearest = Nearest(avatar, eye, seen: true);
        if (nearest != foe) (foe, noticedAt) = (nearest, Time.Now + delay);
        TakeSupply(eye, avatar);
        if (battle.gameTypeController is BattleRoyale) TakeGun(avatar);
        if (battle.gameTypeController is BombController rounds && WorksAtBomb(rounds, avatar)) return;
        if (foe is not null && Time.Now >= noticedAt && !avatar.carryingTheFlag) Shoot(eye, avatar, foe);
        else Search(eye, avatar, WayToGoal(battle, avatar) ?? (foe ?? Nearest(avatar, eye, seen: false))?.Transform.Position);
    }

    protected override void OnDestroy() => keys.LetGo();

    /// <summary>The nearest foe; he stays with the one whom he has in sight.</summary>
    Pawn? Nearest(PlayerScript avatar, Camera eye, bool seen)
    {
        if (seen && foe is { IsAlive: true, dead: false } && IsSeen(eye, foe)) return foe;
        return Scenes.All<Pawn>().Where(other => Targets.IsFoe(avatar, other) && (!seen || IsSeen(eye, other)))
            .MinBy(other => Vector3.Distance(other.Transform.Position, avatar.Transform.Position));
    }

    static bool IsSeen(Camera eye, Pawn other)
    {
        var chest = other.Transform.Position + new Vector3(0, Chest, 0);
        var place = ScreenMarks.Place(eye, chest);
        return MathF.Abs(place.X) < UiSpace.Width / 2f - Margin && MathF.Abs(place.Y) < UiSpace.Height / 2f - Margin
            && !Physics.Blocked(eye.Transform.Position, chest, 1 << Layers.World);
    }

    void Shoot(Camera eye, PlayerScript avatar, Pawn at)
    {
        var own = avatar.Transform.Position;
        Evade(ScreenMarks.Angle(eye, own, at.Transform.Position), avatar.vitals.IsDying);
        keys.Hold(Key.Pointer0, true);
        if (Time.Now < pointsAnewAt) return;
        pointsAnewAt = Time.Now + MathF.Min(StillFor, delay);
        var beside = Chance.Between(-2, 2) * aim;
        var way = Vector3.Transform(at.Transform.Position - own, Angles.Rotation(0, beside));
        Input.Feed.Point(UiSpace.ToPixel(ScreenMarks.Place(eye, own + way + new Vector3(0, Chest, 0))));
    }

    void Evade(float towardsFoe, bool flees)
    {
        if (Time.Now >= stepsUntil)
        {
            stepsUntil = Time.Now + Chance.Between(ShortestStep, LongestStep);
            side = -side;
        }
        keys.Walk(towardsFoe + (flees ? 180 : 90 * side));
    }

    void Heal()
    {
        if (Time.Now < healsAt) return;
        healsAt = Time.Now + BetweenKits;
        Input.Feed.Tap(Kit);
    }

    void Search(Camera eye, PlayerScript avatar, Vector3? towards)
    {
        keys.Hold(Key.Pointer0, false);
        if (towards is not { } goal) return;
        var here = avatar.Transform.Position;
        if (Time.Now >= checksWayAt)
        {
            if (keys.Any && Vector3.Distance(here, wasHere) < LeastWay)
                (asideUntil, turn) = (Time.Now + AsideFor, Chance.Of(0.5f) ? 90 : -90);
            (checksWayAt, wasHere) = (Time.Now + StuckAfter, here);
        }
        keys.Walk(ScreenMarks.Angle(eye, here, goal) + (Time.Now < asideUntil ? turn : 0));
    }
}
