using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Fades something that would hide the local player when he comes near it.</summary>
public sealed class Transparency : Component
{
    float alpha = 1;

    public float distance = 6, minTransparency = 0.3f, speed = 5;

    protected override void OnUpdate()
    {
        if (Zolt.BCS?.ps is not { IsAlive: true } own || Object.Get<MeshRenderer>() is not { } part) return;
        var wanted = Vector3.Distance(own.Transform.Position, Transform.Position) < distance ? minTransparency : 1;
        alpha += (wanted - alpha) * Math.Min(1, speed * Time.Delta);
        part.Tint = part.Tint.WithAlpha(alpha);
    }
}
