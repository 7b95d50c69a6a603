using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content;

/// <summary>Holds the camera where a player sees a battle from: above and behind.</summary>
public sealed class EyeAbove : Component
{
    const float LookHeight = 0.8f;

    public required SceneObject Target { get; set; }
    public float Height { get; set; } = 9;
    public float Distance { get; set; } = 5;

    protected override void OnLateUpdate()
    {
        if (!Target.IsAlive) return;
        Transform.Position = Target.Transform.Position + new Vector3(0, Height, -Distance);
        Transform.LookAt(Target.Transform.Position + new Vector3(0, LookHeight, 0));
    }
}
