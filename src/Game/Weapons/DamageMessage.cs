using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// One hit, on the client that judged it. Whoever is hit gets it as "ApplyDamage"; he reads it at once and keeps nothing of it, since the
/// dealer may use it again.
/// </summary>
public sealed class DamageMessage
{
    public const int NoKiller = 0, Environment = -1;

    public Pawn? attacker;
    public short damage;

    /// <summary>Who gets the credit: an avatar's online id, a monster's below 0, -1 for the surroundings, 0 for nobody.</summary>
    public int id_killer;

    /// <summary>A weapon's number, or a <see cref="WeaponType"/>.</summary>
    public short weaponType;

    public int team = -1;

    /// <summary>The point that was hit, and the way back from it to where the hit came from.</summary>
    public Vector3 damagePos, damageDir;

    /// <summary>The collider that was hit.</summary>
    public Transform? tr;

    public float dist;

    public DamageMessage() { }

    public DamageMessage(PlayerScript player, short damage, WeaponType weaponType) =>
        (id_killer, this.damage, this.weaponType) = (player.onlineId, damage, (short)weaponType);

    public DamageMessage(MonsterScript monster, short damage, WeaponType weaponType) =>
        (attacker, id_killer, this.damage, this.weaponType) = (monster, monster.id, damage, (short)weaponType);

    /// <summary>The same dealer and damage, for another place.</summary>
    public DamageMessage Clone() => new() { attacker = attacker, damage = damage, id_killer = id_killer, weaponType = weaponType, team = team };
}
