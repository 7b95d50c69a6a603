using Vantor.Engine;

namespace Vantor.Game;

// What a dead avatar leaves: a body that falls as it was hit, or pieces.
partial class PlayerScript
{
    const short TearingDamage = 80;

    /// <summary>Limbs on joints, named as the bones of the living are.</summary>
    public Template? ragdoll;

    void LeaveBody(short damage, bool headshot, short weaponType)
    {
        if (TearsApart(damage, weaponType))
        {
            Zolt.ASS3?.bloodGibs?.Spawn(myTransform.Position);
            return;
        }
        if (ragdoll is null || skin is not { ActiveSelf: true }) return;
        var fallen = Remains.Take(ragdoll, skin);
        if (headshot && Zolt.GPS is { child: false }) fallen.Find("head")?.DestroyNow();
        Scenes.Add(fallen);
        PopRigidDamageForce(fallen);
    }

    static bool TearsApart(short damage, short weaponType)
    {
        if (damage <= TearingDamage || Screen.Quality < ZoltQuality.HI || Zolt.GPS is { child: true }) return false;
        return weaponType == (short)WeaponType.Grenade || Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType) is { gibs: true };
    }
}
