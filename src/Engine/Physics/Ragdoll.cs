namespace Vantor.Engine;

/// <summary>
/// Lets a living figure go limp and rise again. Its bones carry kinematic bodies with joints, which the animation moves until
/// then; afterwards they blend from where they lie back into the animation. No figure of the game has one yet.
/// </summary>
public sealed class Ragdoll : Component
{
    [Fresh] Limb[]? limbs;
    bool limp;
    float rising;                        // seconds since it began to rise

    /// <summary>What the blend knows of a bone: how it lay, how it is animated, and what was written last.</summary>
    record struct Limb(Body Body, BonePose Lying, BonePose Animated, BonePose Written);

    public float BlendTime { get; set; } = 0.5f;

    /// <summary>True while the figure lies about as it fell.</summary>
    public bool Limp
    {
        get => limp;
        set
        {
            if (limp == value) return;
            limp = value;
            if (limp) Fall();
            else Rise();
        }
    }

    void Fall()
    {
        limbs = [.. Object.AllBelow<Body>().Select(body => new Limb(body, default, BonePose.Of(body.Transform), default))];
        foreach (var limb in limbs)
        {
            limb.Body.Kinematic = false;
            limb.Body.WakeUp();
        }
        SetAnimated(false);
    }

    void Rise()
    {
        if (limbs is null) return;
        for (var i = 0; i < limbs.Length; i++)
        {
            limbs[i].Body.Kinematic = true;
            limbs[i].Lying = limbs[i].Written = BonePose.Of(limbs[i].Body.Transform);
        }
        rising = 0;
        SetAnimated(true);
    }

    void SetAnimated(bool animated)
    {
        if (Object.GetBelow<Animator>() is { } animator) animator.Enabled = animated;
    }

    protected override void OnLateUpdate()
    {
        if (limp || limbs is null) return;
        rising += Time.Delta;
        var part = BlendTime > 0 ? Math.Min(rising / BlendTime, 1) : 1;
        for (var i = 0; i < limbs.Length; i++)
        {
            ref var limb = ref limbs[i];
            if (!limb.Body.IsAlive) continue;
            var bone = limb.Body.Transform;
            // A bone that no clip moves keeps what was written here, and goes back to how it stood before the fall.
            var present = BonePose.Of(bone);
            if (present != limb.Written) limb.Animated = present;
            limb.Written = limb.Lying.Towards(limb.Animated, part);
            bone.SetLocalPose(limb.Written.Position, limb.Written.Rotation, limb.Written.Scale);
        }
        if (part >= 1) limbs = null;
    }
}
