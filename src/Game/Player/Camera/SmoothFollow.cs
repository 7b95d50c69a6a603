using System.Collections;
using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>
/// Shows somebody from above and behind, as the local player sees his avatar. Where a house or a tree would hide him it looks down more
/// steeply, and it shakes when he is hit.
/// </summary>
public partial class SmoothFollow : Component
{
    const float LookHeight = 0.8f, HeadHeight = 1.4f, HalfWidth = 0.35f;
    const float Quickness = 9;                   // the higher, the sooner the view is as steep as it should be
    const float MostShake = 0.2f, LeastShake = 0.01f, RollOfShake = 10;

    /// <summary>Shares of the distance, the usual one first.</summary>
    static readonly float[] views = [1, 0.8f, 0.6f, 0.4f, 0.2f, 0.05f];

    Vector3 shake;
    float? nearness;
    bool placed;                                 // until then the camera stays off: it would show a frame from the ground

    /// <summary>The figure to follow: its drawn body, which glides up steps, rather than its collider.</summary>
    public SceneObject? Followed { get; set; }

    /// <summary>The way from the followed figure to the eye.</summary>
    public Vector3 Offset { get; set; } = PlayerConfig.playerConfig.EyeOf(0);

    public void SetPosition(Vector3 offset) => Offset = offset;

    /// <summary>Pushes the eye for a while.</summary>
    public void SetOffset(Vector3 offset, float duration) => Run(Push(offset, duration));

    /// <summary>The camera goes its own way: whatever it follows turns without it.</summary>
    protected override void OnStart()
    {
        if (Followed is { } seen && Object.IsPartOf(seen.Root)) Transform.SetParent(null);
    }

    protected override void OnDisable() => nearness = null;

    protected override void OnLateUpdate()
    {
        if (!Followed.IsAlive)
        {
            Object.Destroy();
            return;
        }
        var feet = Followed.Transform.Position;
        if (seat.IsAlive) LookFrom(seat);
        else LookDown(feet);
        Shake();
        if (placed || Zolt.BCS is { AwaitsSeat: true }) return;
        placed = true;
        Object.Get<Camera>()?.Enabled = true;
    }

    void LookDown(Vector3 feet)
    {
        var seen = CamLimiter.instance is { } limiter ? limiter.Limit(feet) : feet;
        var view = View(seen, feet);
        nearness = Blend.Lerp(view, nearness ?? view, MathF.Exp(-Quickness * Time.Delta));
        Transform.Position = seen + Arm(nearness.Value);
        Transform.LookAt(seen + new Vector3(0, LookHeight, 0));
    }

    Vector3 Arm(float share) => Offset with { Z = Offset.Z * share };

    // ---- what stands between ----

    /// <summary>The first of the views from which the figure is seen; the usual one where there is none, as under a roof.</summary>
    float View(Vector3 seen, Vector3 feet)
    {
        foreach (var share in views)
            if (Sees(seen + Arm(share), feet)) return share;
        return views[0];
    }

    /// <summary>The eye sees enough of the figure. Head or shoulder may be covered: a lamp post that he passes doesn't move the camera.</summary>
    static bool Sees(Vector3 eye, Vector3 feet)
    {
        var head = feet + new Vector3(0, HeadHeight, 0);
        var seen = 0;
        for (var side = -1; side <= 1; side++)
            if (!Physics.Blocked(eye, head + new Vector3(side * HalfWidth, 0, 0), 1 << Layers.World)) seen++;
        return seen >= 2;
    }

    // ---- shaking ----

    IEnumerator Push(Vector3 offset, float duration)
    {
        yield return null;
        for (var passed = 0f; passed < duration; passed += Time.Delta)
        {
            shake += offset * Time.Delta;
            yield return null;
        }
    }

    void Shake()
    {
        if (shake == Vector3.Zero) return;
        var length = shake.Length();
        if (length > MostShake) shake *= MostShake / length;
        Transform.Position += shake;
        Transform.Rotate(new Vector3(0, 0, RollOfShake * shake.X));
        shake = Blend.Lerp(shake, Vector3.Zero, Time.Delta);
        if (shake.Length() < LeastShake) shake = Vector3.Zero;
    }
}
