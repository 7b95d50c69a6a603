using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A body that lies on the map: it still bleeds, and a heavy hit bursts it.</summary>
public class DeadPawn : Pawn
{
    const int BurstingDamage = 101;

    bool _gibs;

    protected override void OnStart() => dead = true;

    public override bool isOnGround() => true;

    [Hears(Messages.Damage)]
    public void ApplyDamage(DamageMessage dm)
    {
        if (_gibs || Zolt.GPS is { child: true }) return;
        if (bloodType != 0)
        {
            Zolt.WHS?.PlayWorldSparks(dm.damagePos, dm.damageDir, SoundHitType.bullet);
            return;
        }
        PlayerBlood(dm.damagePos, dm.damageDir, dm.weaponType);
        if (dm.damage < BurstingDamage) return;
        Zolt.ASS3?.bloodGibs?.Spawn(Transform.Position);
        Object.Destroy();
        _gibs = true;
    }
}
