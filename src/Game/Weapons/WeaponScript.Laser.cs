using Vantor.Engine;

namespace Vantor.Game;

// The red dot of a laser. Only the player who carries the weapon sees where it points.
partial class WeaponScript
{
    const float BeforeSurface = 0.02f;

    SceneObject? _laserDot;

    protected override void OnLateUpdate()
    {
        if (!isLaser || owner is not { type: Pawn.Local, dead: false } holder)
        {
            if (_laserDot is not null) Darken();
            return;
        }
        var (from, way) = (holder.getCamRay().Origin, holder.AimedWay(distance));
        var met = GameUtils.RaycastOther(holder, from, way, out var hit, distance, GameLayerMask.all & ~GameLayerMask.player);
        if (met && _laserDot is null) _laserDot = Zolt.ASS3?.laserDot?.Spawn();
        _laserDot?.ActiveSelf = met;
        if (met) _laserDot?.Transform.Position = hit.Point + hit.Normal * BeforeSurface;
    }

    protected override void OnDisable() => Darken();
    protected override void OnDestroy() => _laserDot?.Destroy();

    void Darken() => _laserDot?.ActiveSelf = false;
}
