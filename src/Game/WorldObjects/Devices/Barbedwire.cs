using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A roll of wire: it is thrown, lies where it comes down, and tears at foes until it is worn out or cut.</summary>
public sealed class Barbedwire : MovedDevice
{
    const float Gravity = 9.81f, DeepestGround = 30;

    Vector3? flight;                             // its velocity while it flies, on its owner's client
    float _health;
    int _damageLimit;
    bool _dead;

    /// <summary>The damage that the wire does in all before it is worn out.</summary>
    public int damageLimit = 100;

    /// <summary>What blades and explosives must do to the wire to destroy it.</summary>
    public float health = 40;

    public required GasDamageScript zone;

    protected override void OnStart()
    {
        base.OnStart();
        (_health, _damageLimit) = (health, damageLimit);
    }

    protected override void OwnerKnown(PlayerScript ps) => (zone.team, zone.killer_ID) = (ps.team, (short)ps.onlineId);

    // ---- its flight ----

    [Hears(Messages.Throw)]
    public void Throw(Vector3 vec)
    {
        flight = vec;
        if (vec.X != 0 || vec.Z != 0) Transform.Rotation = Angles.Look(vec with { Y = 0 });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (flight is { } speed) Fly(speed);
    }

    /// <summary>Up to the first wall or floor, and from there to the ground below.</summary>
    void Fly(Vector3 speed)
    {
        var (from, next) = (Transform.Position, speed - new Vector3(0, Gravity * Time.Delta, 0));
        var way = (speed + next) / 2 * Time.Delta;
        if (!Physics.Ray(from, way, out var met, way.Length(), GameLayerMask.solid))
        {
            (Transform.Position, flight) = (from + way, next);
            return;
        }
        flight = null;
        var before = met.Point + met.Normal * 0.3f;
        Transform.Position = Physics.Ray(before, -Vector3.UnitY, out var ground, DeepestGround, GameLayerMask.solid) ? ground.Point : before;
    }

    // ---- its end ----

    /// <summary>Called when the wire has hurt somebody on this client.</summary>
    void Attack()
    {
        _damageLimit -= zone.damage;
        if (_damageLimit <= 0) Break();
    }

    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage hit)
    {
        var isBlade = Zolt.IS?.weaponParams.ElementAtOrDefault(hit.weaponType) is { weaponGroup: InventoryScript.WeaponGroup.melee };
        if (!isBlade && hit.weaponType is not ((short)WeaponType.Grenade or (short)WeaponType.LandMine)) return;
        _health -= hit.damage;
        if (_health < 0) Break();
    }

    void Break()
    {
        if (_dead) return;
        _dead = true;
        Tell(nameof(_Die), Receivers.All);
    }

    /// <summary>Removes the wire: any client may tell that it was cut.</summary>
    [RoomMessage(From.Anyone)]
    public void _Die(MessageInfo info)
    {
        if (!PlayerScript.TakesPart(info)) return;
        Object.ActiveSelf = false;
        if (IsMine) Net.Destroy(Object);
    }
}
