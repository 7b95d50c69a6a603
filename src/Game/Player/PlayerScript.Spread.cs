using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

// Where the local player's shots may go: the arms around his pointer stand as far apart as they stray, and while he takes aim a sector on
// the ground ends where a wall or the weapon's range ends them.
partial class PlayerScript
{
    const float SectorMargin = 4;                // degrees
    const float SectorHeight = 0.1f, RoomForSector = 0.5f;

    bool showsSector;

    /// <summary>Every frame in which he has a weapon in hand.</summary>
    void ShowSpread(BattleControllerScript battle)
    {
        if (hand.Record is not { } record || weaponGOScript is not { } weapon) return;
        var spread = SpreadOf(record);
        battle.hud?.crosshair.Show(Stray(spread));
        if (shootingSectorController is not { } aid || controlGranade1) return;
        var aims = aimMode && record.UsingBullets > 0 && !rechargingWeapon && !CheckShootingAbutsObstacle(out _, RoomForSector);
        if (aims) Draw(aid, record, weapon.distance, spread);
        else if (showsSector) aid.ClearMesh();
        showsSector = aims;
    }

    void Draw(ShootingSectorController aid, WeaponParamsObj record, float reach, float spread)
    {
        var from = myTransform.PointToLocal(Muzzle);
        var down = new Vector3(0, SectorHeight - from.Y, 0);
        if (record.TypeShootingSectorRestangle)
            aid.DrawShootingSectorRectangle(reach, record.displaceAccuracy > 0 ? record.displaceAccuracy : record.AccuracyAngle, from, down);
        else aid.DrawShootingSector(spread + SectorMargin, reach, playerConfig.meshDensity, from, down);
    }

    /// <summary>Units of the screen by which a shot may miss what the pointer means.</summary>
    float Stray(float spread)
    {
        if (cameraComp is not { Running: true } eye || PointerAim.Target(this) is not { } target) return 0;
        var aside = Vector3.Cross(Vector3.UnitY, target - myTransform.Position) * MathF.Tan(spread / 2 * Angles.ToRadians);
        return Vector2.Distance(ScreenMarks.Place(eye, target), ScreenMarks.Place(eye, target + aside));
    }
}
