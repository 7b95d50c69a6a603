using System.Collections;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A blade or a club: it strikes the first one within its reach, or else a foe's device on the ground.</summary>
public class MeleeWeapon : WeaponScript
{
    const float Swing = 0.1f, Width = 0.4f, ArmsLength = 1, Knee = 0.3f;
    const float Push = 10;               // with which a body falls; a bullet pushes by its damage

    static readonly Collider[] near = new Collider[32];
    static readonly int anybody = GameLayerMask.all & ~GameLayerMask.player | GameLayerMask.this_player;

    public override void WeaponShot(Template? bullet, Vector3 hitPoint, DamageMessage dm) => Run(MeleeAttack(hitPoint, dm));

    IEnumerator MeleeAttack(Vector3 target, DamageMessage dm)
    {
        PlayShot();
        yield return new WaitSeconds(Swing);
        if (owner is not { dead: false } striker) yield break;
        var from = striker.getCamRay().Origin;
        var way = Vector3.Normalize(target - from);
        var meets = GameUtils.RaycastOther(striker, from, way, out var hit, fatalDistance, anybody);
        var blow = meets ? hit.Point : from + way * MathF.Min(fatalDistance, ArmsLength);
        var met = FindStruck(blow, striker);
        var low = striker.Transform.Position + striker.Transform.Forward * ArmsLength + new Vector3(0, Knee, 0);
        if (met?.Object.GetAbove<Pawn>() is null && FindDevice(low, striker) is { } device) (met, blow) = (device, low);
        if (met is not { } struck) yield break;
        Hits.ShowOn(struck, blow, -way);
        struck.Object.GetAbove<Pawn>()?.ApplyForce(way * Push, blow);            // first: the blow may be his end
        Hits.Strike(struck, blow, from, dm);
    }

    /// <summary>What a blow strikes: somebody, if anybody is there, rather than a thing.</summary>
    static Collider? FindStruck(Vector3 blow, PlayerScript striker)
    {
        Collider? thing = null;
        foreach (var collider in near.AsSpan(0, Physics.Overlap(blow, Width, near, anybody)))
        {
            if (collider.Trigger || striker.IsOwn(collider.Object)) continue;
            if (collider.Object.GetAbove<Pawn>() is not null) return collider;
            thing ??= collider;
        }
        return thing;
    }

    static Collider? FindDevice(Vector3 blow, PlayerScript striker)
    {
        foreach (var collider in near.AsSpan(0, Physics.Overlap(blow, Width, near, anybody)))
            if (!collider.Trigger && collider.Object.GetAbove<Device>()?.IsVictim(striker) == true) return collider;
        return null;
    }
}
