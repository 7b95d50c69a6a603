using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Lets a lens flare follow the eye: the nearer it is and the more the light turns to it, the brighter.</summary>
public sealed class LensDir : Component
{
    const float Least = 0.1f;                  // the least angle between light and eye at which the flare is seen, as a share of half a turn

    Camera? tr;

    public required LensFlare lf;
    public float mul = 1, superBarrier = 0.9f, superMul = 10;

    /// <summary>A light that shines one way; else what counts is how far the eye's own way differs from it.</summary>
    public bool Directional;

    protected override void OnUpdate()
    {
        if (!tr.IsAlive) tr = Zolt.BCS?.ps?.cameraComp ?? (TeskMenu.instance as MainMenu)?.roomCamera;
        if (!tr.IsAlive) return;
        var way = Transform.Position - tr.Transform.Position;
        var (seen, brightness) = Measure(way, Transform.Forward, tr.Transform.Forward);
        lf.Enabled = seen;
        if (seen) lf.Brightness = brightness;
    }

    /// <param name="way">From the eye to the light.</param>
    public (bool Seen, float Brightness) Measure(Vector3 way, Vector3 light, Vector3 eye)
    {
        var near = 1 / MathF.Max(way.Length(), 1);
        var turned = Angle(Directional ? Vector3.Normalize(way) : eye, light) / 180;
        if (!Directional) turned *= near;
        var more = turned > superBarrier ? superMul * (turned - superBarrier) : 0;
        return (turned > Least, Directional ? near * (turned * mul + more) : turned * mul + more);
    }

    static float Angle(Vector3 a, Vector3 b) => MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1, 1)) * Angles.ToDegrees;
}
