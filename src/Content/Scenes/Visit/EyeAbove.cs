using System.Numerics;
using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>Holds the camera where a player sees a battle from: above and behind.</summary>
public sealed class EyeAbove : Component
{
    public const float BattleHeight = 9, BattleDistance = 5;

    const float LookHeight = 0.8f;

    public required SceneObject Target { get; set; }
    public float Height { get; set; } = BattleHeight;
    public float Distance { get; set; } = BattleDistance;

    protected override void OnLateUpdate()
    {
        if (!Target.IsAlive) return;
        var seen = Target.Transform.Position;
        if (CamLimiter.instance is { } limiter) seen = limiter.Limit(seen);
        Transform.Position = seen + new Vector3(0, Height, -Distance);
        Transform.LookAt(seen + new Vector3(0, LookHeight, 0));
    }
}
