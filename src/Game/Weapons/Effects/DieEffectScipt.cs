using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On a dead body: when it has lain long enough it rises, and fades into the air.</summary>
public class DieEffectScipt : Component
{
    const float Rising = 0.5f;

    /// <summary>Seconds: how long it lies, and how long it fades.</summary>
    public float startEffect = 8, effectLength = 2;

    float startEffectTime;
    MeshRenderer[]? renderers;                   // as long as it fades

    protected override void OnStart() => startEffectTime = Time.Now + startEffect;

    protected override void OnUpdate()
    {
        if (Time.Now < startEffectTime) return;
        renderers ??= Begin();
        var left = 1 - (Time.Now - startEffectTime) / effectLength;
        foreach (var part in renderers) part.Tint = part.Tint.WithAlpha(Math.Clamp(left, 0, 1));
        if (left <= 0) Object.Destroy();
    }

    MeshRenderer[] Begin()
    {
        Object.SetLayerBelow(Layers.Spectator);          // it stops no shot on its way up
        foreach (var limb in Object.AllBelow<Body>())
        {
            limb.Gravity = false;
            limb.Velocity += Vector3.UnitY * Chance.Between(0, Rising);
            limb.AngularVelocity += Chance.InSphere();
        }
        return [.. Object.AllBelow<MeshRenderer>()];
    }
}
