using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// The judge of all hits. Every client sees a shot, a blast, a zone; only one of them may hurt with it: the one that steers the attacker,
/// or, where there is none or he has long gone on, the one that steers the victim. Every dealer of damage goes through here.
/// </summary>
public static class Hits
{
    /// <summary>True on the client whose word counts for what this one does, or suffers from the surroundings.</summary>
    public static bool Judges(Pawn actor) => RoomThing.IsOurs(actor.view);

    /// <summary>Hands the hit to whatever the struck object belongs to; on all clients but one it does nothing and is false.</summary>
    public static bool Deliver(SceneObject struck, DamageMessage hit)
    {
        var dealer = hit.attacker.IsAlive ? hit.attacker : DealerOf(hit);
        if (!RoomThing.IsOurs(dealer is null ? struck.GetAbove<NetView>() : dealer.view)) return false;
        struck.SendUp(Messages.Damage, hit);
        return true;
    }

    /// <summary>
    /// The other way, for what lies about and goes on hurting by itself, as a zone or a wire: the client that steers the victim judges, and
    /// the credit stays with whoever set it, or with the surroundings.
    /// </summary>
    public static bool Inflict(Pawn victim, DamageMessage hit)
    {
        if (!Judges(victim)) return false;
        victim.Object.Send(Messages.Damage, hit);
        return true;
    }

    static Pawn? DealerOf(DamageMessage hit) =>
        hit.id_killer is DamageMessage.NoKiller or DamageMessage.Environment ? null : Zolt.BCS?.FindPawnById(Math.Abs(hit.id_killer));

    /// <summary>Delivers a bullet or a blow. Blocks of the world take no harm.</summary>
    /// <param name="from">where the shot came from</param>
    public static void Strike(Collider struck, Vector3 point, Vector3 from, DamageMessage hit)
    {
        if (struck.Object.Layer == Layers.World) return;
        var back = from - point;
        hit.dist = back.Length();
        hit.damageDir = hit.dist > 0 ? back / hit.dist : Vector3.UnitY;
        (hit.damagePos, hit.tr) = (point, struck.Transform);
        Deliver(struck.Object, hit);
    }

    /// <summary>What everybody sees and hears where something is struck; whoever can bleed shows that himself.</summary>
    public static void ShowOn(Collider struck, Vector3 point, Vector3 normal)
    {
        if (Zolt.WHS is not { } world) return;
        if (struck.Object.Layer == Layers.Shootable) world.PlayWorldSparks(point, normal, SoundMaterialType.metal);
        if (struck.Object.Layer != Layers.World) return;
        world.PlayWorldHit(point, SoundHitType.bullet);
        world.PlayWorldSparks(point, normal, SoundHitType.bullet);
        if (Zolt.ASS3?.bulletHole is { } hole) CachedObject.Instantiate(hole, point, Angles.Look(normal));
    }
}
