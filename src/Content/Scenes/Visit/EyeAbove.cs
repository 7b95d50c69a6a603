using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>
/// Holds the camera where a player sees a battle from: above and behind. Where a wall or a tree would hide him it looks down more
/// steeply.
/// </summary>
public sealed class EyeAbove : Component
{
    public const float BattleHeight = 9, BattleDistance = 5;

    const float LookHeight = 0.8f, HeadHeight = 1.4f, HalfWidth = 0.35f;
    const float Quickness = 9;                 // of the way to a steeper view

    /// <summary>Shares of the distance, the usual one first.</summary>
    static readonly float[] views = [1, 0.8f, 0.6f, 0.4f, 0.2f, 0.05f];

    float? nearness;

    public required SceneObject Target { get; set; }
    public float Height { get; set; } = BattleHeight;
    public float Distance { get; set; } = BattleDistance;

    protected override void OnDisable() => nearness = null;

    protected override void OnLateUpdate()
    {
        if (!Target.IsAlive) return;
        var seen = Target.Transform.Position;
        if (CamLimiter.instance is { } limiter) seen = limiter.Limit(seen);
        var view = View(seen);
        nearness = Blend.Lerp(view, nearness ?? view, MathF.Exp(-Quickness * Time.Delta));
        Transform.Position = seen + Arm(nearness.Value);
        Transform.LookAt(seen + new Vector3(0, LookHeight, 0));
    }

    Vector3 Arm(float share) => new(0, Height, -Distance * share);

    /// <summary>The first from which he is seen; the usual one where there is none, as under a roof.</summary>
    float View(Vector3 seen)
    {
        foreach (var share in views)
            if (Sees(seen + Arm(share))) return share;
        return views[0];
    }

    /// <summary>The head or a shoulder may be covered: a lamp post that he passes doesn't move the camera.</summary>
    bool Sees(Vector3 eye)
    {
        var head = Target.Transform.Position + new Vector3(0, HeadHeight, 0);
        var seen = 0;
        for (var side = -1; side <= 1; side++)
            if (!Physics.Blocked(eye, head + new Vector3(side * HalfWidth, 0, 0), 1 << Layers.World)) seen++;
        return seen >= 2;
    }
}
