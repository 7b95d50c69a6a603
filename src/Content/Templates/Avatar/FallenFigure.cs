using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>A figure without life: limbs on joints, which take the pose and the looks of whoever has died.</summary>
static class FallenFigure
{
    const float Density = 330;                   // kg a cubic block: the whole weighs as much as a person

    public static Template Build(string drawing)
    {
        var figure = Models.Build(drawing);
        var chest = figure.Find("chest") ?? throw new InvalidDataException("The figure has no chest.");
        var body = Limb(chest);
        foreach (var leg in figure.Children)
            if (leg != chest) Hang(leg, body, chest);
        var cry = new SoundSource { Clip = Assets.Load<SoundClip>("Sounds/death"), FarDistance = 30, PlaysOnWake = true };
        return new Template(new SceneObject("fallen") { Layer = Layers.Bones, Parts = { new DieEffectScipt(), new DeadPawn(), cry, body } });
    }

    static SceneObject Limb(SceneObject bone)
    {
        var limb = new SceneObject(bone.Name) { Layer = Layers.Bones };
        limb.Transform.LocalPosition = bone.Transform.LocalPosition;
        if (bone.Get<MeshRenderer>() is not { Mesh: { } mesh } looks) return limb;
        if (mesh.Bounds.Empty) mesh.RecalculateBounds();
        var size = mesh.Bounds.Max - mesh.Bounds.Min;
        limb.Add(new MeshRenderer { Mesh = mesh, Material = looks.Material });
        limb.Add(new BoxCollider { Center = (mesh.Bounds.Min + mesh.Bounds.Max) / 2, Size = size * 0.9f });
        limb.Add(new Body { Mass = size.X * size.Y * size.Z * Density, Friction = 0.8f, AngularDamping = 0.5f });
        foreach (var child in bone.Children) Hang(child, limb, bone);
        return limb;
    }

    /// <summary>Legs too hang on the chest here.</summary>
    static void Hang(SceneObject bone, SceneObject limb, SceneObject joint)
    {
        var part = Limb(bone);
        if (part.Get<Body>() is null) return;
        part.Transform.LocalPosition = bone.Transform.Position - joint.Transform.Position;
        part.Add(new Joint { Swing = 70 });
        limb.Add(part);
    }
}
