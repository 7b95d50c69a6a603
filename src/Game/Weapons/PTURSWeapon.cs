using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The launcher of guided missiles: whoever steers one has no second.</summary>
public class PTURSWeapon : LauncherWeapon
{
    SceneObject? bullet;

    public override bool canShoot() => !bullet.IsAlive;

    protected override void Launch(SceneObject made) => bullet = made;
}
