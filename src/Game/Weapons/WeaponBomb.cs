using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The bomb in its carrier's hand. Where the battle allows it he sets it down: he holds fire, and stays by the place.</summary>
public class WeaponBomb : WeaponScript
{
    const float Ahead = 1, BesideWall = 0.3f, Deepest = 2;
    const float Steepest = 0.1f;                 // the steepest ground for a bomb, as the square of how far its normal leans
    const float FarthestAway = 2.2f;
    const float LetsGo = 1;                      // seconds in which the player takes his finger off the trigger, before the next weapon hears it

    static readonly Vector3 above = new(0, 0.5f, 0);

    /// <summary>Seconds of holding fire.</summary>
    public float reloadTime = 5;

    /// <summary>The template that rooms know the planted one by.</summary>
    public string prefabName = "BombDrop";

    /// <summary>The player is setting the bomb down.</summary>
    bool _init;

    float rechargingWeaponStart;
    Vector3 _initialPos;

    /// <summary>Begins to set the bomb down: its trigger shoots nothing.</summary>
    public override void WeaponShot(Template? bullet, Vector3 hitPoint, DamageMessage dm)
    {
        if (_init || owner is not { viewType: Pawn.Local } carrier || Zolt.BCS?.gameTypeController is not { } rules) return;
        if (!rules.canPlant(carrier.Transform.Position) || GroundBefore(carrier) is not { } ground) return;
        (_init, _initialPos, rechargingWeaponStart) = (true, ground, Time.Now);
    }

    /// <summary>Level ground an arm's length ahead, or nearer where a wall stands.</summary>
    static Vector3? GroundBefore(PlayerScript carrier)
    {
        var (muzzle, way) = carrier.getCamRay();
        var from = carrier.Transform.Position with { Y = muzzle.Y };             // close to a wall the muzzle is inside it
        var room = Physics.Ray(from, way, out var wall, Ahead + BesideWall, GameLayerMask.solid) ? wall.Distance - BesideWall : Ahead;
        if (!Physics.Ray(from + way * MathF.Max(0, room), -Vector3.UnitY, out var ground, Deepest, GameLayerMask.solid)) return null;
        return Vector3.DistanceSquared(ground.Normal, Vector3.UnitY) < Steepest ? ground.Point : null;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_init || owner is not { } carrier || Zolt.BCS is not { gameTypeController: { } rules } battle) return;
        var held = Time.Now - rechargingWeaponStart;
        _init = (carrier.bot || carrier.holdsFire) && Vector3.Distance(carrier.Transform.Position, _initialPos) <= FarthestAway && rules.canPlant(carrier.Transform.Position);
        if (!_init) return;
        if (held >= reloadTime) Plant(carrier);
        else if (carrier.isLocal && battle.hud is { } hud) ShowProgress(hud, held);
    }

    void Plant(PlayerScript carrier)
    {
        carrier.RemoveWeapon(weaponId);
        carrier.trigger.Wait(LetsGo);
        Net.Instantiate(prefabName, _initialPos + above, Quaternion.Identity, 0, BombScript.PlantedNow);
    }

    void ShowProgress(UIHUD hud, float held)
    {
        var bar = hud.activityProgress;
        (bar.format, bar.showOneMinus, bar.maxvalue, bar.value) = (Localize.plant_msg, true, reloadTime, held);
        hud.ActivityProgress();
    }

    /// <summary>Gives up setting the bomb down when it leaves the hand.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        _init = false;
    }
}
