using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On an explosion that hurts by itself, once it has been told whose it is.</summary>
public class ExplosionScript : Component
{
    const float Delay = 0.05f, Lifetime = 5;

    public float explosionRadius = 4;

    DamageMessage? dm;

    [Hears(Messages.Charge)] public void SetDamageParam(DamageMessage shooter) => dm = shooter.Clone();

    protected override void OnStart() => Call(nameof(DoExplosion), Delay);

    public void DoExplosion()
    {
        if (dm is not null) Blast.Hurt(Transform.Position, explosionRadius, dm, BlastRules.Effect);
        dm = null;
        CachedObject.Destroy(Object, Lifetime);
    }
}
