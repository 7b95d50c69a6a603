using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The grenade launcher. Its grenade comes down where its shooter points.</summary>
public class GrenadeWeapon : LauncherWeapon
{
    const float Impulse = 300;

    protected override void Launch(SceneObject made)
    {
        var way = made.Transform.Forward;
        if (owner is { } shooter && made.Get<Body>() is { } body)
            way = Ballistics.Direction(made.Transform.Position, shooter.AimedPlace, Impulse / body.Mass) ?? way;
        made.Get<NetGrenadeScript>()?.Throw(way * Impulse);
    }
}
