using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A trap on the ground: it beeps under the first foe, and snaps with a bang.</summary>
public sealed class TrapScript : Device
{
    const float LiesOn = 5;

    float activeStartTime;
    bool startExp, hasSnapped;

    /// <summary>Seconds until it can be set off, and from then to the bang.</summary>
    public float activationTime = 5, pickpickTime = 1.5f;

    public float damage = 60, damageRadius = 2;

    protected override void OnStart()
    {
        base.OnStart();
        activeStartTime = Time.Now + activationTime;
    }

    /// <summary>Whoever already stands there when it becomes live sets it off, too.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (IsMine && Time.Now >= activeStartTime && !startExp && IsVictim(other.Object.Root.Get<Pawn>())) StartExplosion();
    }

    public void StartExplosion() => Tell(nameof(_StartExplosion), Receivers.All);

    [RoomMessage(From.Owner)]
    public void _StartExplosion()
    {
        if (startExp) return;
        startExp = true;
        Object.GetBelow<SoundSource>()?.Play();
        if (IsMine) Call(nameof(DoExplosion), pickpickTime);
    }

    public void DoExplosion() => Tell(nameof(_DoExplosion), Receivers.All);

    [RoomMessage(From.Owner)]
    public void _DoExplosion()
    {
        if (hasSnapped) return;
        startExp = hasSnapped = true;
        Object.GetBelow<ClipPlayer>()?.Play();
        Burst(damageRadius, damage, WeaponType.Grenade, _owner?.team ?? -1, BlastRules.Effect);
        Blast.Show(null, Transform.Position);
        if (IsMine) Call(nameof(DestroyAfterDamage), LiesOn);
    }

    void DestroyAfterDamage() => Net.Destroy(Object);
}
