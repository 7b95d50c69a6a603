using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On a trigger: it hurts the avatars that stand in it, one after the other.</summary>
public class DamageIfCollision : Component
{
    public float damagePerSec = 50;

    /// <summary>Seconds from one hit to the next.</summary>
    public float damageDeltaTime = 0.25f;

    float lastDamageTime = float.MinValue;

    protected override void OnTriggerStay(Collider other)
    {
        if (Time.Now < lastDamageTime + damageDeltaTime || other.Object.GetAbove<PlayerScript>() is not { dead: false } avatar) return;
        var hit = new DamageMessage
        {
            id_killer = DamageMessage.Environment, weaponType = (short)WeaponType.Melee, damage = (short)(damagePerSec * damageDeltaTime),
        };
        if (Hits.Deliver(avatar.Object, hit)) lastDamageTime = Time.Now;
    }
}
