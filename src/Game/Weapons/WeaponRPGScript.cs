using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The rocket launcher: its rocket is gone until the next one is in.</summary>
public class WeaponRPGScript : WeaponScript
{
    const float NextRocket = 0.6f;

    /// <summary>The rocket that is seen in the loaded launcher.</summary>
    public SceneObject? rocket;

    public override void WeaponShot(Template? bullet, Vector3 hitPoint, DamageMessage dm)
    {
        base.WeaponShot(bullet, hitPoint, dm);
        rocket?.ActiveSelf = false;
        Call(nameof(ReRocket), NextRocket);
    }

    public void ReRocket() => rocket?.ActiveSelf = true;
}
