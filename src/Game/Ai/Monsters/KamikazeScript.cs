using System.Numerics;
using Vantor.Engine;
using Vantor.Rooms;

namespace Vantor.Game;

/// <summary>A monster that blows itself up beside whomever it is after.</summary>
public class KamikazeScript : MonsterScript
{
    const int LeftForBlast = 10;                 // so little health that its own blast kills it

    public float distToExplode = 4, explosionRadius = 3;
    public int damageExplode = 300;

    /// <summary>The effect of the blast; none for the usual one.</summary>
    public Template? explosion;

    protected override void Think(BattleControllerScript battle)
    {
        if (monsterBhv != MonsterBhv.attackWalk || targetPlayer is not { IsAlive: true } target) return;
        if (target.dead) monsterBhv = MonsterBhv.idle;
        else if (DistanceTo(target) < distToExplode) Tell(nameof(_Explode), Receivers.All);
    }

    bool hasBurst;

    [RoomMessage(From.Owner)]
    void _Explode()
    {
        if (dead || hasBurst) return;
        hasBurst = true;
        health = Math.Min(health, LeftForBlast);
        var blast = new DamageMessage(this, (short)damageExplode, WeaponType.Grenade);
        Explosion.Create(Transform.Position + new Vector3(0, 0.5f, 0), explosionRadius, blast, explosion);
    }
}
