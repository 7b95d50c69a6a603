using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Everything that bursts: it hurts everybody around once, and pushes what lies about.</summary>
public static class Blast
{
    const int MostThings = 512;
    const float PushOfDamage = 0.01f, OverStep = 0.5f;
    const float Shake = 0.5f, ShakeSeconds = 0.2f, ShakeReach = 8;

    static readonly Collider[] near = new Collider[MostThings];
    static readonly Dictionary<SceneObject, (Collider Struck, float Factor)> victims = [];
    static readonly HashSet<Body> pushed = [];

    /// <param name="dm">the whole damage, and whose it is</param>
    public static void Hurt(Vector3 centre, float radius, DamageMessage dm, BlastRules rules)
    {
        victims.Clear();
        pushed.Clear();
        foreach (var collider in near.AsSpan(0, Physics.Overlap(centre, radius, near)))
        {
            if (collider.Trigger) continue;
            if (collider.Body is { } body && pushed.Add(body)) Push(body, centre, dm);
            if (collider.Object.Layer != Layers.World) Consider(collider, centre, radius, rules);
        }
        foreach (var (victim, (struck, factor)) in victims.ToArray())
        {
            var hit = dm.Clone();
            hit.damage = (short)(dm.damage * factor);
            hit.damagePos = struck.ClosestPoint(centre);             // but no part of the body: a blast is nobody's headshot
            var back = centre - hit.damagePos;
            (hit.dist, hit.damageDir) = (back.Length(), back.LengthSquared() > 0 ? Vector3.Normalize(back) : Vector3.UnitY);
            if (hit.damage > 0) Hits.Deliver(victim, hit);
        }
    }

    /// <summary>Notes whom the blast strikes through a collider. Of a victim's many colliders the one that takes most counts.</summary>
    static void Consider(Collider collider, Vector3 centre, float radius, BlastRules rules)
    {
        var victim = collider.Object.GetAbove<Pawn>() switch
        {
            PlayerScript { transportToDriveScript: { } vehicle } => vehicle.Object,          // the vehicle passes on what is left
            { } pawn => pawn.Object,
            null => collider.Object.GetAbove<TransportScript>()?.Object ?? collider.Object.Root,
        };
        var factor = rules.Factor(Vector3.Distance(centre, collider.ClosestPoint(centre)) / radius);
        if (rules.Walls && factor > 0) factor = PastWalls(centre, (collider.Bounds.Min + collider.Bounds.Max) / 2, factor);
        if (factor > 0 && (!victims.TryGetValue(victim, out var known) || known.Factor < factor)) victims[victim] = (collider, factor);
    }

    /// <summary>What the walls leave of it. The half step before the feet of a victim on a slope is none: the blast passes over it.</summary>
    static float PastWalls(Vector3 centre, Vector3 victim, float factor)
    {
        var direct = GameUtils.ExplosionRaycast(centre, victim, factor);
        if (direct == factor || !Physics.Ray(centre, victim - centre, out var met, mask: Layers.Mask(Layers.World)) || Slopes.TopOf(met) is null) return direct;
        var above = centre + new Vector3(0, OverStep, 0);
        return Physics.Blocked(centre, above, GameLayerMask.solid) ? direct : MathF.Max(direct, GameUtils.ExplosionRaycast(above, victim, factor));
    }

    static void Push(Body body, Vector3 centre, DamageMessage dm)
    {
        var way = body.Transform.Position - centre;
        if (way.LengthSquared() > 0) body.Impulse(Vector3.Normalize(way) * (dm.damage > 0 ? dm.damage * PushOfDamage : 1), centre);
    }

    /// <summary>Fire, smoke and sound, which everybody sees; whoever stands near feels it.</summary>
    /// <param name="effect">none for the usual one</param>
    /// <param name="dm">for an effect that does something by itself, on the client that judges the blast</param>
    public static void Show(Template? effect, Vector3 centre, DamageMessage? dm = null)
    {
        var fire = (effect ?? Zolt.ASS3?.explosion) is { } look ? CachedObject.Instantiate(look, centre, Quaternion.Identity) : null;
        if (dm is not null) fire?.Send(Messages.Charge, dm);
        if (Zolt.BCS?.ps is not { dead: false, folow: { } eye } own) return;
        var away = own.Transform.Position - centre;
        var strength = 1 - away.Length() / ShakeReach;
        if (strength > 0 && away.LengthSquared() > 0) eye.SetOffset(Vector3.Normalize(away) * Shake * strength, ShakeSeconds);
    }
}
