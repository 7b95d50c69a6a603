using System.Numerics;

namespace Vantor.Engine;

/// <summary>Where a bone stands within its parent. Each of place, turn and size has a weight; 0 leaves it to others.</summary>
record struct BonePose
{
    public Vector3 Position, Scale;
    public Quaternion Rotation;
    public float PositionWeight, RotationWeight, ScaleWeight;

    public static BonePose Of(Transform bone) => new()
    {
        Position = bone.LocalPosition, Rotation = bone.LocalRotation, Scale = bone.LocalScale,
        PositionWeight = 1, RotationWeight = 1, ScaleWeight = 1,
    };

    public static BonePose Of(BoneMotion motion, float time)
    {
        var pose = new BonePose();
        if (motion.Position is { } position) (pose.Position, pose.PositionWeight) = (position.At(time), 1);
        if (motion.Angles is { } angles) (pose.Rotation, pose.RotationWeight) = (Angles.Rotation(angles.At(time)), 1);
        if (motion.Scale is { } scale) (pose.Scale, pose.ScaleWeight) = (scale.At(time), 1);
        return pose;
    }

    /// <summary>From this pose towards another one; where only one of them says something, that counts.</summary>
    public readonly BonePose Towards(in BonePose other, float part)
    {
        var pose = new BonePose();
        (pose.PositionWeight, var t) = Share(PositionWeight, other.PositionWeight, part);
        pose.Position = Vector3.Lerp(Position, other.Position, t);
        (pose.RotationWeight, t) = Share(RotationWeight, other.RotationWeight, part);
        pose.Rotation = t <= 0 ? Rotation : t >= 1 ? other.Rotation : Quaternion.Slerp(Rotation, other.Rotation, t);
        (pose.ScaleWeight, t) = Share(ScaleWeight, other.ScaleWeight, part);
        pose.Scale = Vector3.Lerp(Scale, other.Scale, t);
        return pose;
    }

    /// <summary>Lays another pose over this one as far as it says something.</summary>
    public void Cover(in BonePose with, float weight)
    {
        if (with.PositionWeight > 0) Position = Vector3.Lerp(Position, with.Position, with.PositionWeight * weight);
        if (with.RotationWeight > 0) Rotation = Quaternion.Slerp(Rotation, with.Rotation, with.RotationWeight * weight);
        if (with.ScaleWeight > 0) Scale = Vector3.Lerp(Scale, with.Scale, with.ScaleWeight * weight);
    }

    static (float Weight, float Part) Share(float here, float there, float part)
    {
        var weight = here + (there - here) * part;
        return (weight, weight <= 0 ? 0 : there * part / weight);
    }
}
