using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On the template of an item that is thrown.</summary>
public class MagicGrenade : Component
{
    /// <summary>The template that rooms know the thrown one by.</summary>
    public string resourceName = "";

    public float damage, explosionRadius, radiusMaxDamage;

    /// <summary>Takes over what the catalogue says of a game item.</summary>
    public void Prepare(int item)
    {
        if (Zolt.IS?.itemDesc.ElementAtOrDefault(item) is not GrenadeItemDesc grenade) return;
        (damage, explosionRadius, radiusMaxDamage) = (grenade.damage, grenade.explosionRadius, grenade.radiusMaxDamage);
    }

    /// <summary>Throws one out of an avatar's hand.</summary>
    public virtual void Use(PlayerScript avatar, float flySpeed, Vector3 direction)
    {
        var hand = (avatar.weaponObjHand ?? avatar.Object).Transform;
        if (Net.Instantiate(resourceName, hand.Position, hand.Rotation) is not { } made || made.Get<NetGrenadeScript>() is not { } grenade) return;
        grenade.IgnoreCollision(avatar);
        (grenade.explosionRadius, grenade.radiusMaxDamage) = (explosionRadius, radiusMaxDamage);
        made.Send(Messages.Charge, new DamageMessage(avatar, (short)damage, WeaponType.Grenade) { attacker = avatar, team = avatar.team });
        if (direction.LengthSquared() > 0) grenade.Throw(Vector3.Normalize(direction) * flySpeed * (made.Get<Body>()?.Mass ?? 1));
    }
}
