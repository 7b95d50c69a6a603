using System.Collections;
using Vantor.Engine;

namespace Vantor.Game;

// A blow with the blade, and the gun is back in the hand.
partial class PlayerScript
{
    const float BladeOut = 0.1f, BladeIn = 0.5f, NextBlow = 1.2f;
    const float SlowestFrame = 0.1f;

    float nextMeleeTime, blowEnds;

    /// <summary>The avatar strikes with its blade, which is out for one blow only.</summary>
    public bool isStriking => Time.Now < blowEnds && currentWeapon >= 0 && invSlotOfWeapon(currentWeapon) == MeleeSlot;

    public void Strike()
    {
        if (dead || Time.Now < nextMeleeTime || !slots.HoldsWeapon(MeleeSlot)) return;
        Run(_MeleeAttack());
    }

    IEnumerator _MeleeAttack()
    {
        nextMeleeTime = Time.Now + NextBlow;
        trigger.Wait(BladeOut + BladeIn);
        blowEnds = trigger.NextShot + SlowestFrame;
        StopAiming();
        var gun = slots.Chosen;
        ChangeWeaponSlot(MeleeSlot);
        yield return new WaitSeconds(BladeOut);
        if (!isStriking) yield break;                    // he has taken something else, or is dead
        var (origin, direction) = getCamRay();
        CreateShot(origin, direction);
        yield return new WaitSeconds(BladeIn);
        if (isStriking && gun >= 0) ChangeWeaponSlot(gun);
    }
}
