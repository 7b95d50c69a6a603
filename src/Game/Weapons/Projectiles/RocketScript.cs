using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A rocket that every client flies by itself; it bursts at the first thing that it meets, or where its range ends.</summary>
public class RocketScript : Component
{
    public float flySpeed = 25, explosionRadius = 4;
    public Template? explosion;

    DamageMessage dm = new();
    BulletMessage? flight;
    bool dead;

    public void SetDamageParam(DamageMessage shooter) => dm = shooter.Clone();
    public void SetBulletParam(BulletMessage message) => flight = message;

    protected override void OnStart()
    {
        dead = false;
        if (Object.Get<Body>() is not { } body) return;
        body.Velocity = Transform.Forward * flySpeed;
        if (flight?.owner?.getCollider() is { } shooter && Object.Get<Collider>() is { } own) Physics.Ignore(own, shooter);
    }

    protected override void OnUpdate()
    {
        if (flight is { } way && Vector3.Distance(way.shotPoint, Transform.Position) > way.maxDistance) Detonate();
    }

    protected override void OnCollisionEnter(Collision collision)
    {
        if (flight?.owner is not { } shooter || !collision.Collider.Object.IsPartOf(shooter.Object)) Detonate();
    }

    void Detonate()
    {
        if (dead) return;
        dead = true;
        Blast.Hurt(Transform.Position, explosionRadius, dm, BlastRules.Charge);
        Blast.Show(explosion, Transform.Position);
        Object.Destroy();
    }
}
