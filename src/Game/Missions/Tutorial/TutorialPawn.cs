using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>A dummy to shoot at.</summary>
public sealed class TutorialPawn : Pawn
{
    public int health = 100;

    /// <summary>The one that is breaking, while its <see cref="onTrigger"/> runs.</summary>
    public static TutorialPawn? current { get; private set; }

    /// <summary>The pieces that fly when the dummy breaks, unless it bleeds.</summary>
    public Template? pieces;

    public Handlers onTrigger { get; private set; } = [];

    public override bool isOnGround() => true;

    [Hears(Messages.Damage)]
    void ApplyDamage(DamageMessage hit)
    {
        if (dead) return;
        if (bloodType == 0) PlayerBlood(hit.damagePos, hit.damageDir, hit.weaponType);
        else Zolt.WHS?.PlayWorldSparks(hit.damagePos, hit.damageDir, SoundHitType.bullet);
        if (health - hit.damage >= 1)
        {
            health -= hit.damage;
            return;
        }
        if ((bloodType == 0 ? Zolt.ASS3?.bloodGibs : pieces) is { } effect) CachedObject.Instantiate(effect, Transform.Position + Vector3.UnitY, Quaternion.Identity);
        dead = true;
        current = this;
        onTrigger.Run();
        current = null;
        Object.Destroy();
    }
}
