using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets a figure's model glide up and down the steps that its collider takes at once, and with it whatever looks at the model.</summary>
public class StepEaser : Component
{
    const float Quickness = 14, MostBehind = 0.6f;

    float height;

    protected override void OnStart() => height = Transform.Position.Y;

    protected override void OnLateUpdate()
    {
        if (Object.Parent is not { } figure) return;
        var foot = figure.Transform.Position.Y;
        var behind = Math.Clamp(height - foot, -MostBehind, MostBehind) * MathF.Exp(-Quickness * Time.Delta);
        height = foot + behind;
        Transform.LocalPosition = new Vector3(0, behind, 0);
    }
}
