using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

// A hit, on the client that judged it: who is spared, what distance and armour leave of it, and the shortest message that tells the room.
partial class PlayerScript
{
    const float AimedHeight = 0.7f;              // of the body's height, where shots start and end that nobody knows better

    SoundSource? damageSource;

    /// <summary>Whoever deals damage sends this to what it struck.</summary>
    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage hit)
    {
        if (Zolt.BCS is not { } battle || dead || gone) return;
        if (vitals.IsSafe)
        {
            Zolt.ASS3?.sparksMetal?.Spawn(hit.damagePos, Angles.Look(hit.damageDir));
            return;
        }
        PlayerBlood(PointOf(hit), hit.damageDir, hit.weaponType);
        if (DamageRules.Spares(this, hit, battle.rules)) return;
        var attacker = battle.FindPlayerById(hit.id_killer);
        if (attacker is { isLocal: true }) attacker.DamageOther(this);
        if (!battle.IsNormPing(Net.Client.Ping)) battle.LaggerInfo();
        Report(hit, attacker, What(hit));
    }

    /// <summary>The damage that is left.</summary>
    short What(DamageMessage hit)
    {
        var weapon = Zolt.IS?.weaponParams.ElementAtOrDefault(hit.weaponType);
        var left = hit.damage;
        if (weapon is not null && Zolt.GPS is { } tuning) left = DamageRules.AtDistance(left, weapon, hit.dist, tuning);
        var height = (PointOf(hit).Y - myTransform.Position.Y) / playerConfig.height;
        return DamageRules.ThroughArmour(left, Zolt.IS?.chars.ElementAtOrDefault(_playerChar), dressScript, height, weapon);
    }

    Vector3 PointOf(DamageMessage hit) =>
        hit.damagePos == Vector3.Zero ? myTransform.Position + new Vector3(0, playerConfig.headHeight, 0) : hit.damagePos;

    void Report(DamageMessage hit, PlayerScript? attacker, short damage)
    {
        var point = PointOf(hit);
        var source = hit.damagePos + hit.damageDir * hit.dist;
        var isSpokenFor = attacker is { isLocal: false };        // a bot's client speaks for it, and a trap's owner isn't asked
        if (hit.id_killer < 0 || isLocal && attacker != this || isSpokenFor)
        {
            Tell(nameof(_ApplyDamage0), Receivers.All, (short)hit.id_killer, hit.weaponType, damage, new Vector3i(source), new Vector3i(point));
            return;
        }
        var from = attacker is null ? point.Y : attacker.myTransform.Position.Y + AimedHeight * attacker.getHeight();
        if (!IsPlainWay(source with { Y = from }, point))
        {
            Tell(nameof(_ApplyDamageX), Receivers.All, hit.weaponType, damage, new Vector3i(source), new Vector3i(point));
            return;
        }
        var (column, struck) = (encodePosXZ(source), encodePosXZ(hit.damagePos));
        var height = (short)((point.Y - myTransform.Position.Y) * 100);
        if (attacker?.currentWeapon == hit.weaponType) Tell(nameof(_ApplyDamage), Receivers.All, damage, column, struck, height);
        else Tell(nameof(_ApplyDamage2), Receivers.All, hit.weaponType, damage, column, struck, height);
    }

    /// <summary>Whole blocks are enough to tell where a shot came from, unless a wall would then stand in its way.</summary>
    bool IsPlainWay(Vector3 from, Vector3 to)
    {
        from = decodePosXZ(encodePosXZ(from)) with { Y = from.Y };
        to = decodePosXZ(encodePosXZ(to)) with { Y = to.Y };
        var length = Vector3.Distance(from, to);
        return !Physics.Ray(from, to - from, out var wall, length, GameLayerMask.solid) || length - wall.Distance <= playerConfig.rayCastDist;
    }

    /// <summary>Tells the avatar's player that he has hit somebody.</summary>
    public override void DamageOther(Pawn other)
    {
        if (Zolt.ASS4?.damageSound is not { } tick) return;
        damageSource ??= Object.Add(new SoundSource());
        damageSource.Clip = tick;
        damageSource.Play();
    }
}
