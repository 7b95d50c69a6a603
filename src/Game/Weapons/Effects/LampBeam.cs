using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Keeps the light of a weapon's lamp before whoever carries it: hands hold a weapon low, and it would shine at his feet.</summary>
public sealed class LampBeam : Component
{
    /// <summary>Blocks from the lamp.</summary>
    public float ahead = 3.5f, above = 1;

    protected override void OnLateUpdate()
    {
        if (Object.Parent is { } lamp && Object.GetAbove<Pawn>() is { } bearer)
            Transform.Position = lamp.Transform.Position + bearer.Transform.Forward * ahead + Vector3.UnitY * above;
    }
}
