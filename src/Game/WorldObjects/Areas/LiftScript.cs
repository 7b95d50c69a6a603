using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A shaft that carries the local player upward while it is on.</summary>
public sealed class LiftScript : ActionAreaScript
{
    /// <summary>How much dust rises in a second from each cell of the shaft.</summary>
    const float DustOn = 3, DustOff = 1;

    /// <summary>Speed that a second in it adds; gravity takes its share.</summary>
    public float liftSpeed = 15;

    public float fastest = 5;

    /// <summary>The dust that is seen while the lift is on, and while it is off.</summary>
    public required ParticleEmitter on, off;

    public required BoxCollider shaft;

    protected override void RecreateSamples()
    {
        var size = Max - Min + Vector3.One;
        (shaft.Center, shaft.Size) = ((Min + Max) / 2 - Transform.Position, size);
        foreach (var (dust, each) in new[] { (on, DustOn), (off, DustOff) })
        {
            dust.Transform.Position = ((Min + Max) / 2) with { Y = Min.Y - 0.4f };
            (dust.Radius, dust.Rate) = (MathF.Min(size.X, size.Z) / 2, (int)(size.X * size.Y * size.Z) * each);
        }
    }

    protected override void Show()
    {
        on.Object.ActiveSelf = status != 0;
        off.Object.ActiveSelf = status == 0;
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (status == 1 && Zolt.BCS is { ps: { IsAlive: true, dead: false } own } battle && other.Object == own.Object)
            own.Rise((liftSpeed - battle.gravity) * Time.Delta, fastest);
    }
}
