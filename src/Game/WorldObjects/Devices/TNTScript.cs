using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A charge that goes off after some seconds, whatever happens.</summary>
public sealed class TNTScript : Device
{
    float timeToExplosion;
    bool hasBurst;

    public float explosionTime = 5, explosionRadius = 4, damage = 60;
    public Template? explosion;

    protected override void OnStart()
    {
        base.OnStart();
        timeToExplosion = Time.Now + explosionTime;
    }

    protected override void OnUpdate()
    {
        if (IsMine && !hasBurst && Time.Now >= timeToExplosion) Tell(nameof(_DoExplosion), Receivers.All);
    }

    [RoomMessage(From.Owner)]
    public void _DoExplosion()
    {
        if (hasBurst) return;
        hasBurst = true;
        Burst(explosionRadius, damage, WeaponType.Grenade, _owner?.team ?? -1, BlastRules.Tnt);
        Blast.Show(explosion, Transform.Position);
        Object.ActiveSelf = false;
        if (IsMine) Net.Destroy(Object);
    }
}
