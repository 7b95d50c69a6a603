using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A bullet that bursts where it strikes.</summary>
public class BulletExplosiveScript : BulletScript
{
    /// <summary>Blocks.</summary>
    public float explosionRadius = 2;

    public Template? sparkles;

    protected override void DoDamage(Collider collider, Vector3 point, Vector3 normal, float flown, short damage)
    {
        Hits.ShowOn(collider, point, normal);
        Blast.Hurt(point, explosionRadius, dm, BlastRules.Missile);
        Blast.Show(sparkles, point);
    }
}
