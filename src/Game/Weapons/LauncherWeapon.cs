using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// A weapon whose projectile the room knows. Only the player's own client makes it; bots have none, and everybody else sees what the room
/// shows him.
/// </summary>
public abstract class LauncherWeapon : WeaponScript
{
    protected override void CreateBullet(Template bullet, SceneObject from, System.Numerics.Vector3 hitPoint, DamageMessage dm)
    {
        if (owner is not { type: Pawn.Local } shooter) return;
        var start = from.Transform.Position;
        if (Net.Instantiate(bullet.Name, start, Angles.Look(hitPoint - start)) is not { } made) return;
        made.Get<NetCharge>()?.IgnoreCollision(shooter);
        made.Send(Messages.Charge, dm);
        Launch(made);
    }

    protected abstract void Launch(SceneObject made);
}
