using System.Collections;
using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A mine: it goes off under whoever is no friend of its owner's, and at once when it is hurt.</summary>
public class MinaScript : MovedDevice
{
    static readonly Vector3 above = new(0, 0.3f, 0);

    float activeStartTime, _explosionDelay;
    bool startExp;

    /// <summary>Seconds until contact can set it off.</summary>
    public float activationTime = 5;

    public float explosionRadius = 4, radiusMaxDamage, damage = 60;
    public Template? explosion;

    protected override void OnStart()
    {
        base.OnStart();
        activeStartTime = Time.Now + activationTime;
    }

    protected override void OwnerKnown(PlayerScript ps)
    {
        if (Object.Get<Collider>() is { } own) ps.Release(own);
    }

    /// <summary>Takes over what the catalogue says of it. Only its own client hurts, so the others need no more than the delay.</summary>
    [Hears(Messages.Prepare)]
    public void Prepare(int _itemId)
    {
        if (Zolt.IS?.itemDesc.ElementAtOrDefault(_itemId) is not MineItemDesc mine) return;
        (damage, radiusMaxDamage, explosionRadius) = (mine.damage, mine.radiusMaxDamage, mine.explosionRadius);
        Tell(nameof(SetExplosionDelay), Receivers.All, (short)(mine.explosionDelay * 100));
    }

    [RoomMessage(From.Owner)]
    public void SetExplosionDelay(short hundredths) => _explosionDelay = hundredths / 100f;

    [Hears(Messages.Throw)] public void Throw(Vector3 vec) => Object.Get<Body>()?.Impulse(vec);

    // ---- going off ----

    /// <summary>
    /// Sets the mine off. Each client answers for its own avatars, bots and monsters, also for those who already stand there when the mine
    /// becomes live.
    /// </summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (startExp || Time.Now < activeStartTime || other.Object.Root.Get<Pawn>() is not { view.IsMine: true } pawn || !IsVictim(pawn)) return;
        StartExplosion();
    }

    [Hears(Messages.Damage)] public void ApplyDamage(DamageMessage hit) => StartExplosion();

    public void StartExplosion()
    {
        if (!startExp) Tell(nameof(_StartExplosion), Receivers.All);
    }

    [RoomMessage(From.Anyone)]
    public void _StartExplosion(MessageInfo info)
    {
        if (startExp || !PlayerScript.TakesPart(info)) return;
        startExp = true;
        Run(Explode());
    }

    IEnumerator Explode()
    {
        var tick = Zolt.ASS3?.TickZone?.Spawn(above, parent: Object);
        for (var end = Time.Now + _explosionDelay; Time.Now < end;)
        {
            tick?.Transform.Rotation = Quaternion.Identity;
            yield return null;
        }
        Burst(explosionRadius, damage, WeaponType.LandMine, _owner?.team ?? -1, BlastRules.Grenade(radiusMaxDamage));
        Blast.Show(explosion, Transform.Position);
        Object.ActiveSelf = false;
        if (IsMine) Net.Destroy(Object);
    }
}
