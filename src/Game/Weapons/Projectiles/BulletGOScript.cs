using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A bullet that one sees fly. Every client flies it by itself; it strikes the first thing that it meets, or bursts there, and always
/// bursts where its range ends.
/// </summary>
public class BulletGOScript : Component, IExplosive
{
    public bool explosiveBullets;

    /// <summary>Blocks.</summary>
    public float explosionRadius = 0.5f;

    public Template? explosion;

    DamageMessage dm = new();
    BulletMessage? flight;
    bool dead;

    protected virtual float Speed => flight?.flySpeed ?? 0;
    protected virtual BlastRules Rules => BlastRules.Bullet;

    [Hears(Messages.Charge)] public void SetDamageParam(DamageMessage shooter) => dm = shooter.Clone();
    [Hears(Messages.Flight)] public void SetBulletParam(BulletMessage message) => flight = message;

    protected override void OnStart()
    {
        dead = false;
        if (Object.Get<Body>() is not { } body) return;
        body.Velocity = Transform.Forward * Speed;
        if (Object.Get<Collider>() is { } own) flight?.owner?.Release(own);
    }

    protected override void OnUpdate()
    {
        if (flight is { } way && Vector3.Distance(way.shotPoint, Transform.Position) > way.maxDistance) Detonate();
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        var struck = collision.Collider;
        if (dead || flight?.owner is { } shooter && shooter.IsOwn(struck.Object)) return;
        if (explosiveBullets)
        {
            Detonate();
            return;
        }
        var (place, way) = (Transform.Position, Transform.Forward);
        Hits.ShowOn(struck, place, -way);
        Hits.Strike(struck, place, flight?.shotPoint ?? place - way, dm);
        End();
    }

    public void Detonate()
    {
        if (dead) return;
        Blast.Hurt(Transform.Position, explosionRadius, dm, Rules);
        if (explosiveBullets) Blast.Show(explosion, Transform.Position);
        End();
    }

    void End()
    {
        dead = true;
        Object.Destroy();
    }
}
