using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A bullet of frost: monsters that it strikes stand still for a while.</summary>
public class FreezeBullet : BulletScript
{
    public float freezeTime = 1;

    protected override void DoDamage(Collider collider, Vector3 point, Vector3 normal, float flown, short damage)
    {
        base.DoDamage(collider, point, normal, flown, damage);
        if (owner is not null && Hits.Judges(owner)) collider.Object.SendUp(Messages.Freeze, new FreezeStruct(dm.team, freezeTime));
    }
}
