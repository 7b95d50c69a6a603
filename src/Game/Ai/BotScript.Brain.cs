using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Where a bot goes and whom it is after, frame by frame.
partial class BotScript
{
    const float SearchRadius = 500, NeverFarther = 16;   // the second for the player of this machine: half of the bots hunt him
    const float FireDistance = 15;
    const float ArmsLength = 1.1f, PushesPerSecond = 4;
    const float StrikeDistance = 1.3f;   // nearer with a blade it would run through its foe

    /// <summary>The game time before which the bot decides nothing, and the time until which it only walks about near its foe.</summary>
    float nextMoveTime, timeGoRandom;

    float blindUntil;

    PlayerScript? _target;
    float _nextTarget;                   // it stays with that one until then

    protected override void OnUpdate()
    {
        if (Zolt.BCS is not { } battle || avatar.owner is not RelayBotPlayer record) return;
        battle.positionPool[record.Name] = Transform.Position;
        avatar.NoteNews();
        if (battle.startFreeze) return;
        NoticeDeath(battle);
        avatar.DieBelowWorld();
        if (battle.gameProcess != BattleControllerScript.GameProcess.game)
        {
            Stand();
            return;
        }
        if (avatar.dead || avatar.freezed) return;
        if (nextMoveTime <= Time.Now) Decide(battle);
        Show();
    }

    protected void Stand()
    {
        mover.Stop();
        avatar.Steer(Transform.Position, Transform.Rotation, Vector3.Zero);
    }

    /// <summary>Blinds the bot: for this time it sees nobody.</summary>
    public void Blind(float seconds) => blindUntil = Time.Now + seconds;

    protected virtual void Decide(BattleControllerScript battle)
    {
        var isItsTurn = battle.generalBotIndex < 2 || curentIndex % battle.generalBotIndex == myIndex % battle.generalBotIndex;
        if (isItsTurn || !_target.IsAlive) _target = FindTarget(battle);
        mover.Push = AwayFromOthers(battle);
        var refuge = Refuge(battle);
        if (_target is { } foe && blindUntil < Time.Now)
        {
            Hunt(foe, refuge);
            return;
        }
        if (refuge is { } place) mover.WalkingFollowTarget(place, true);
        else mover.RandomMovement(Transform.Position);
        Look(mover.moveDirection);
    }

    /// <summary>The place to which the bot has to flee before it may follow anybody, if there is one; it shoots on the way.</summary>
    protected virtual Vector3? Refuge(BattleControllerScript battle) => null;

    // ---- whom ----

    /// <summary>The nearest foe. It keeps to one for a while.</summary>
    PlayerScript? FindTarget(BattleControllerScript battle)
    {
        if (_nextTarget > Time.Now && _target is { IsAlive: true, dead: false }) return _target;
        _nextTarget = Time.Now + Chance.Between(1, 3);
        PlayerScript? nearest = null;
        var least = SearchRadius;
        foreach (var entry in battle.playersInfo)
        {
            if (entry.ps is not { IsAlive: true, dead: false } other || other == avatar) continue;
            if (battle.gameMode == GameMode.teams && other.team == avatar.team) continue;
            var distance = Vector3.Distance(other.Transform.Position, Transform.Position);
            if (other.type == Pawn.Local) distance = MathF.Min(distance, NeverFarther);
            if (distance <= least) (nearest, least) = (other, distance);
        }
        return nearest;
    }

    // ---- where to ----

    /// <summary>The push that keeps apart bots that are after the same foe.</summary>
    Vector3 AwayFromOthers(BattleControllerScript battle)
    {
        var push = Vector3.Zero;
        foreach (var entry in battle.playersInfo)
        {
            if (entry.ps is not { IsAlive: true, dead: false } other || other == avatar) continue;
            var way = (Transform.Position - other.Transform.Position) with { Y = 0 };
            var distance = way.Length();
            if (distance is > 0.01f and < ArmsLength) push += way * (ArmsLength / distance - 1);
        }
        return push * PushesPerSecond;
    }

    void Hunt(PlayerScript foe, Vector3? refuge)
    {
        var way = foe.Transform.Position - Transform.Position;
        var isMelee = Weapon?.weaponGroup == InventoryScript.WeaponGroup.melee;
        var isNear = way.Length() < Chance.Between(weaponDistanc / 2, weaponDistanc);
        if (refuge is { } place) mover.WalkingFollowTarget(place, true);
        else if (isMelee && way.Length() < StrikeDistance) mover.TranslateTo(Transform.Position);
        else if (isNear && isMelee) mover.TranslateTo(foe.Transform.Position);
        else if (timeGoRandom > Time.Now) mover.RandomMovement(foe.Transform.Position);
        else mover.WalkingFollowTarget(foe.Transform.Position, false);
        if (isNear && !isMelee) timeGoRandom = Time.Now + 1;

        if (way.Length() >= FireDistance)
        {
            Look(mover.moveDirection);
            return;
        }
        FireToTarget(foe);
        Look(way + Lead(foe, way));
    }

    /// <summary>How far a foe will have gone when the shot arrives.</summary>
    Vector3 Lead(PlayerScript foe, Vector3 way) =>
        Weapon is { flySpeed: > 0 and var speed } ? foe.worldMoveDir with { Y = 0 } * (way with { Y = 0 }).Length() / speed : Vector3.Zero;

    /// <summary>While its weapon waits for the next shot it doesn't turn, nor in the very frame in which that may leave.</summary>
    protected void Look(Vector3 direction)
    {
        var level = (direction with { Y = 0 }).Length();
        if (avatar.trigger.NextShot >= Time.Now || level < 0.01f) return;
        avatar.Turn(Angles.YawOf(direction));
        avatar.Raise(Math.Clamp(MathF.Atan2(direction.Y, level) * Angles.ToDegrees, -60, 60));
    }

    // ---- what is seen of it ----

    void Show()
    {
        Transform.Rotation = Angles.Rotation(0, avatar.rotationX);
        avatar.Steer(Transform.Position, Transform.Rotation, mover.moveDirection);
        avatar.TellWay(new Vector2(mover.moveDirection.X, mover.moveDirection.Z), least: 0.5f);
    }
}
