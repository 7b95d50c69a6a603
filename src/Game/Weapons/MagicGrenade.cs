using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On the template of an item that is thrown.</summary>
public class MagicGrenade : Component
{
    public float damage, explosionRadius, radiusMaxDamage;

    /// <summary>Takes over what the catalogue says of a game item.</summary>
    public void Prepare(int item)
    {
        if (Zolt.IS?.itemDesc.ElementAtOrDefault(item) is not GrenadeItemDesc grenade) return;
        (damage, explosionRadius, radiusMaxDamage) = (grenade.damage, grenade.explosionRadius, grenade.radiusMaxDamage);
    }
}
