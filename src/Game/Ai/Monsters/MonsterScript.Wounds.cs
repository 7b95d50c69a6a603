using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// Hits that it takes. All clients count alike, so all see the same head fly; its owner alone decides its death.
partial class MonsterScript
{
    const float HeadHeight = 1.6f;

    public int maxHealth = 20;
    public int health { get; protected set; }

    /// <summary>What a hit on the head, and on any other part, is worth.</summary>
    public float headshotMul = 4, bodyMul = 0.2f;

    /// <summary>Seconds for which a hit slows it.</summary>
    public float hitStopTimeDelta = 0.5f;

    /// <summary>Parts that a last hit may tear off; any may be missing.</summary>
    public SceneObject? head, leftHand, rightHand;

    /// <summary>Takes a hit, on the client that judged it, and tells the others.</summary>
    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage hit)
    {
        if (bloodType != 0) Zolt.WHS?.PlayWorldSparks(hit.damagePos, hit.damageDir, SoundHitType.bullet);
        else PlayerBlood(hit.damagePos, hit.damageDir, hit.weaponType);
        if (!dead) Tell(nameof(_ApplyDamage), Receivers.All, hit.damage, hit.id_killer, hit.weaponType, (int)ZoneOf(hit));
    }

    HitZone ZoneOf(DamageMessage hit)
    {
        if (head is not null && hit.tr is { } struck && struck.Object.IsPartOf(head)) return HitZone.Head;
        return Vector3.Dot(hit.damagePos - Transform.Position, Transform.Right) switch { < 0 => HitZone.Left, > 0 => HitZone.Right, _ => HitZone.None };
    }

    [RoomMessage(From.Anyone)]
    void _ApplyDamage(short damage, int killerId, short weaponType, int place, MessageInfo info)
    {
        if (dead || damage < 0) return;
        var attacker = Zolt.BCS?.FindPlayerById(killerId);
        // The attacker's own client tells of his hits; of those by his traps the monster's client may, too.
        if (attacker is not null && info.Sender is not { IsLocal: true } && info.Sender != attacker.view?.Owner && info.Sender != view?.Owner) return;
        var zone = (HitZone)place;
        nextMoveTime = Time.Now + hitStopTimeDelta;
        var dealt = (int)((zone == HitZone.Head ? headshotMul : bodyMul) * damage);
        if (attacker is not null) TurnOn(attacker, zone, dealt);
        health -= dealt;
        if (health <= 0) Lose(zone);
        else if (dealt > maxHealth / 2) anim?.Trigger("Hit");
        if (health <= 0 && isOwn) Die(killerId, weaponType);
    }

    /// <summary>Its owner is back after a broken link. Whoever has hit it last meanwhile tells him what they have left of it.</summary>
    [RoomMessage(From.Anyone)]
    void _ApplyMissed(int left, MessageInfo info)
    {
        if (dead || !isOwn || left >= health || Zolt.BCS?.FindPlayerByPP(info.Sender) is not { } attacker) return;
        health = left;
        if (health <= 0) Die(attacker.onlineId, (short)WeaponType.Melee);
    }

    void TurnOn(PlayerScript attacker, HitZone zone, int dealt)
    {
        var push = Transform.Position - attacker.Transform.Position;
        if (push.LengthSquared() > 0)
            ApplyForce(Vector3.Normalize(push) * dealt, Transform.Position + new Vector3(0, zone == HitZone.Head ? HeadHeight : Breast, 0));
        (_attacker, monsterBhv) = (attacker, MonsterBhv.attackWalk);
        if (!attacker.isLocal) return;
        attacker.DamageOther(this);
        if (dealt > 0) damagePopupVisualization($"{dealt}", PlayerScript.Dealt);
    }

    /// <summary>Tears off the head or the hand that the last hit has struck; half of all monsters keep their hands.</summary>
    void Lose(HitZone zone)
    {
        var losesHand = (onlineId & 1) == 0;     // chance, but the same for all
        if (zone == HitZone.Head && Zolt.GPS is not { child: true }) TearOff(head, flies: false);
        else if (zone == HitZone.Left && losesHand) TearOff(leftHand, flies: true);
        else if (zone == HitZone.Right && losesHand) TearOff(rightHand, flies: true);
    }

    static void TearOff(SceneObject? part, bool flies)
    {
        if (part is not { ActiveSelf: true }) return;
        if (Zolt.GPS is not { child: true }) Zolt.ASS3?.bloodSplash?.Spawn(part.Transform.Position);
        if (flies) Remains.Drop(part);
        part.ActiveSelf = false;
    }
}
