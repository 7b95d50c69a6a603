using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Something happens where the monster dies: it bursts, or leaves something behind.</summary>
public class DeathEffectPerk : MonsterPerk
{
    public enum DeadEffect { explosion, gas }

    public DeadEffect effect;

    /// <summary>The damage and the radius of the explosion.</summary>
    public int damage;
    public float radius = 2.5f;

    /// <summary>
    /// What the dead monster leaves. A template that rooms know is made once, by the client that ran the monster; any other one by each
    /// client for itself.
    /// </summary>
    public Template? prefab;

    public void DiePerk()
    {
        if (owner is not { } monster) return;
        if (effect == DeadEffect.explosion)
            Explosion.Create(Transform.Position + new Vector3(0, 0.5f, 0), radius, new DamageMessage(monster, (short)damage, WeaponType.Grenade), null);
        else if (prefab is null) return;
        else if (prefab.Prototype.GetBelow<NetView>(inactiveToo: true) is null) prefab.Spawn(Transform.Position);
        else if (Hits.Judges(monster)) Net.Instantiate(prefab.Name, Transform.Position, Quaternion.Identity);
    }
}
