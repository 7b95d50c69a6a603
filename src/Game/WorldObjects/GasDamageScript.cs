using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A volume that goes on hurting whoever stands in it: gas on a map, or barbed wire.</summary>
public sealed class GasDamageScript : GameMapItem
{
    const float Spread = 0.2f;

    readonly Dictionary<Pawn, float> nextDamage = [];

    /// <summary>The damage of one hit, and the seconds between two hits on the same victim.</summary>
    public int damage = 10;
    public float delay = 0.5f;

    /// <summary>Seconds that it lasts; -1 for ever.</summary>
    public float timeAction = -1;

    /// <summary>The side that is spared; -1 spares nobody.</summary>
    public int team = -1;

    /// <summary>The online id of the avatar that gets the credit and is spared itself.</summary>
    public short killer_ID = DamageMessage.Environment;

    public WeaponType weaponType = WeaponType.Grenade;

    protected override void OnStart()
    {
        if (timeAction >= 0) Object.Destroy(timeAction);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (other.Object.GetAbove<Pawn>() is not { dead: false } pawn || nextDamage.GetValueOrDefault(pawn) > Time.Now) return;
        if (pawn.onlineId == killer_ID || team >= 0 && pawn.getTeam() == team || IsFriend(pawn)) return;
        var aside = new Vector3(Chance.Between(-1, 1), Chance.Between(-1, 1), Chance.Between(-1, 1)) * Spread;
        var place = other.Transform.Position + aside;
        var hit = new DamageMessage { damage = (short)damage, id_killer = killer_ID, weaponType = (short)weaponType, team = team, damagePos = place, damageDir = Vector3.UnitY, tr = other.Transform };
        nextDamage[pawn] = Time.Now + delay;
        if (Hits.Inflict(pawn, hit)) Object.SendUp("Attack");
    }

    /// <summary>The victim is a friend of whoever set it: where all fight together players have no side.</summary>
    bool IsFriend(Pawn pawn) => killer_ID >= 0 && pawn is PlayerScript && Zolt.BCS is { gameMode: GameMode.cooperative };
}
