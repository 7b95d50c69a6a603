using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A burst at a place, as of a monster that blows itself up.</summary>
public static class Explosion
{
    /// <param name="effect">only shows it: one with an <see cref="ExplosionScript"/> would hurt once more</param>
    public static void Create(Vector3 position, float explosionRadius, DamageMessage dm, Template? effect)
    {
        if (dm.damage != 0) Blast.Hurt(position, explosionRadius, dm, BlastRules.Charge);
        Blast.Show(effect, position);
    }
}
