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
        var fallen = ragdoll.Asleep();
        fallen.Transform.SetPose(myTransform.Position, myTransform.Rotation);
        var limbs = fallen.AllBelow<Body>();
        foreach (var limb in limbs)
            if (skin.Find(limb.Object.Name) is { } bone) TakeOver(bone, limb.Object, limbs);
        if (headshot && Zolt.GPS is { child: false }) fallen.Find("head")?.DestroyNow();
        Scenes.Add(fallen);
        PopRigidDamageForce(fallen);
    }

    static bool TearsApart(short damage, short weaponType)
    {
        if (damage <= TearingDamage || Screen.Quality < ZoltQuality.HI || Zolt.GPS is { child: true }) return false;
        return weaponType == (short)WeaponType.Grenade || Zolt.IS?.weaponParams.ElementAtOrDefault(weaponType) is { gibs: true };
    }

    /// <summary>Pose and looks, and with them whatever hangs on the bone and is no limb itself: hair, hats, boots.</summary>
    static void TakeOver(SceneObject bone, SceneObject limb, IReadOnlyList<Body> limbs)
    {
        limb.Transform.SetPose(bone.Transform.Position, bone.Transform.Rotation);
        TakeLooks(bone, limb);
        foreach (var worn in bone.Children)
            if (worn.ActiveSelf && worn.Name != WeaponInHand.Bone && !limbs.Any(other => other.Object.Name == worn.Name)) limb.Add(LooksOf(worn));
    }

    static SceneObject LooksOf(SceneObject worn)
    {
        var copy = new SceneObject(worn.Name) { Layer = Layers.Bones };
        copy.Transform.SetLocalPose(worn.Transform.LocalPosition, worn.Transform.LocalRotation, worn.Transform.LocalScale);
        TakeLooks(worn, copy);
        foreach (var part in worn.Children)
            if (part.ActiveSelf) copy.Add(LooksOf(part));
        return copy;
    }

    static void TakeLooks(SceneObject from, SceneObject to)
    {
        if (from.Get<MeshRenderer>() is not { Mesh: { } mesh } looks) return;
        var renderer = to.Get<MeshRenderer>() ?? to.Add(new MeshRenderer());
        (renderer.Mesh, renderer.Material) = (mesh, looks.Material);
    }
}
