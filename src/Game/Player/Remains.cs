using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What is left of the dead: a figure on joints that falls as the living one stood, and parts that fly off.</summary>
static class Remains
{
    const float FlightOfPart = 1;

    /// <summary>The fallen figure, which sleeps until it is put into the world. Its limbs are named as the bones of the living are.</summary>
    public static SceneObject Take(Template ragdoll, SceneObject living)
    {
        var fallen = ragdoll.Asleep();
        fallen.Transform.SetPose(living.Transform.Position, living.Transform.Rotation);
        var limbs = fallen.AllBelow<Body>();
        foreach (var limb in limbs)
            if (limb.IsAlive && living.Find(limb.Object.Name) is { } bone) TakeOver(bone, limb.Object, limbs);
        return fallen;
    }

    /// <summary>A copy of a part that flies off, and is gone after a moment.</summary>
    public static void Drop(SceneObject part)
    {
        if (part.Get<MeshRenderer>() is not { Mesh: { } mesh }) return;
        var box = new BoxCollider { Center = (mesh.Bounds.Min + mesh.Bounds.Max) / 2, Size = mesh.Bounds.Max - mesh.Bounds.Min };
        var loose = LooksOf(part);
        loose.Transform.SetPose(part.Transform.Position, part.Transform.Rotation);
        foreach (var component in (Component[])[box, new Body(), new AutoDestroyScript { timeToDestroy = FlightOfPart }]) loose.Add(component);
        Scenes.Add(loose);
    }

    /// <summary>
    /// Gives a limb the pose and the looks of a bone, and whatever hangs on the bone and is no limb itself: hair, hats, boots. What was
    /// torn off is missing.
    /// </summary>
    static void TakeOver(SceneObject bone, SceneObject limb, IReadOnlyList<Body> limbs)
    {
        limb.Transform.SetPose(bone.Transform.Position, bone.Transform.Rotation);
        if (!bone.ActiveSelf)
        {
            limb.DestroyNow();
            return;
        }
        TakeLooks(bone, limb);
        foreach (var worn in bone.Children)
            if (worn.ActiveSelf && worn.Name != ShownWeapon.Bone && !limbs.Any(other => other.Object.Name == worn.Name)) limb.Add(LooksOf(worn));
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
