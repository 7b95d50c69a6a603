using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A bullet that is where it strikes at once: it judges its shot when it starts, with one ray, and leaves a tracer and what it did to the
/// wall.
/// </summary>
public class BulletScript : Component
{
    const float AroundMuzzle = 0.25f, Within = 0.02f;
    const float ArmsLength = 0.6f;               // nearer than that a friend's stretched arms are in nobody's way
    const float LeastPush = 10;

    static readonly Hit[] _rchs = new Hit[8];
    static readonly Collider[] near = new Collider[16];

    static readonly int actors = Layers.Mask(Layers.Bones, Layers.Shootable, Layers.Vehicle);
    static readonly int obstacles = GameLayerMask.all & ~GameLayerMask.player;

    /// <summary>The tracer, a part of the bullet.</summary>
    public SceneObject? bulletTrace;

    public Pawn? owner;
    public float distance = 1000, fatalDistance = 1000;

    protected DamageMessage dm = new();
    protected Vector3 shotPoint, barrel;

    /// <summary>Whoever fires it hands this over before it starts.</summary>
    /// <param name="muzzle">Where the tracer begins; none for where the shot does.</param>
    public void Prepare(BulletMessage flight, Vector3? muzzle)
    {
        (owner, distance, fatalDistance, shotPoint) = (flight.owner, flight.maxDistance, flight.fatalDistance, flight.shotPoint);
        barrel = muzzle ?? shotPoint;
    }

    [Hears(Messages.Charge)] public void SetDamageParam(DamageMessage shooter) => dm = shooter.Clone();

    protected override void OnStart()
    {
        var way = Transform.Forward;
        if (FindAround(Within, actors) is { } touching)
        {
            BulletTrace(shotPoint + way * AroundMuzzle);
            DoDamage(touching, shotPoint + way * AroundMuzzle, -way, 0, dm.damage);
            return;
        }
        if (Raycast(shotPoint, way, out var hit, distance, Mask))
        {
            BulletTrace(hit.Point);
            DoDamage(hit.Collider, hit.Point, hit.Normal, hit.Distance, dm.damage);
            return;
        }
        BulletTrace(shotPoint + way * distance);
        if (FindAround(AroundMuzzle, Mask) is { } beside) DoDamage(beside, shotPoint, -way, 0, dm.damage);
    }

    /// <summary>Others are hit on the boxes of their bones, this machine's player on his capsule.</summary>
    int Mask => owner is { type: Pawn.Local } ? obstacles : obstacles | GameLayerMask.this_player;

    /// <summary>The nearest thing on the way that is not the shooter. The fallen catch no shot that would meet somebody behind them.</summary>
    protected bool Raycast(Vector3 from, Vector3 way, out Hit hit, float range, int mask)
    {
        Hit? fallen = null;
        foreach (var met in _rchs.AsSpan(0, Physics.Rays(from, way, _rchs, range, mask)))
        {
            if (IsOwn(met.Collider)) continue;
            var struck = met.Collider.Object.GetAbove<Pawn>();
            if (met.Distance < ArmsLength && IsFriend(struck)) continue;
            if (struck is not DeadPawn)
            {
                hit = struck is null ? fallen ?? met : met;
                return true;
            }
            fallen ??= met;
        }
        hit = fallen ?? default;
        return fallen is not null;
    }

    /// <summary>
    /// A ray passes whatever it begins in, so whoever stands around the muzzle is found by touch. A friend there is in nobody's way.
    /// </summary>
    Collider? FindAround(float radius, int mask)
    {
        if (owner is not { type: Pawn.Local }) mask |= GameLayerMask.this_player;
        foreach (var collider in near.AsSpan(0, Physics.Overlap(shotPoint, radius, near, mask)))
            if (!collider.Trigger && !IsOwn(collider) && StopsShots(collider.Object.GetAbove<Pawn>())) return collider;
        return null;
    }

    bool StopsShots(Pawn? touched) => touched is not DeadPawn && !IsFriend(touched);

    bool IsFriend(Pawn? other) => owner is PlayerScript shooter && Targets.IsFriend(shooter, other);

    bool IsOwn(Collider collider) => owner is not null && owner.IsOwn(collider.Object);

    protected virtual void DoDamage(Collider collider, Vector3 point, Vector3 normal, float flown, short damage)
    {
        var push = Transform.Forward * MathF.Max(damage, LeastPush);
        collider.Body?.Impulse(push, point);
        Hits.ShowOn(collider, point, normal);
        if (owner is null) return;
        dm.damage = Fade(damage, flown);
        Hits.Strike(collider, point, shotPoint, dm);
    }

    /// <summary>Beyond the fatal distance every block takes its share, beginning with the second.</summary>
    short Fade(short damage, float flown) => (short)MathF.Round(damage / MathF.Max(1, flown - fatalDistance));

    void BulletTrace(Vector3 end)
    {
        if (bulletTrace is not { } trace) return;
        trace.Transform.Position = Vector3.Dot(end - barrel, Transform.Forward) > 0 ? barrel : shotPoint;        // the barrel may be beyond him
        trace.Send(Messages.Trace, end);
    }
}
