using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>On a charm that hangs on a weapon: it swings against the weapon's moves, and comes to rest.</summary>
public class BreloqueFix : Component
{
    const float Pull = 90, Quieting = 2.5f, Widest = 0.7f, Still = 0.002f;

    /// <summary>The point of the charm by which it hangs, in its own space.</summary>
    public Vector3 ring;

    /// <summary>How strongly the weapon's moves make the charm swing.</summary>
    public float mul = 12;

    Vector3 initialLocalPosition, _prevPos;
    Quaternion initialLocalRotation;
    Vector3 lean, speed;                         // of its lower end, in shares of its length

    Vector3 Hook => Object.Parent?.Transform.PointToWorld(initialLocalPosition + ring * Transform.LocalScale) ?? Transform.PointToWorld(ring);

    protected override void OnCreate() => (initialLocalPosition, initialLocalRotation) = (Transform.LocalPosition, Transform.LocalRotation);

    protected override void OnEnable() => (_prevPos, lean, speed) = (Hook, default, default);

    protected override void OnDisable() => Hang();

    protected override void OnLateUpdate()
    {
        var hook = Hook;
        var moved = (_prevPos - hook) with { Y = 0 };
        _prevPos = hook;
        speed = (speed + moved * mul - lean * Pull * Time.Delta) * MathF.Exp(-Quieting * Time.Delta);
        lean += speed * Time.Delta;
        if (lean.Length() > Widest) (lean, speed) = (Vector3.Normalize(lean) * Widest, default);
        Hang();
        if (lean.Length() + speed.Length() < Still) return;
        var axis = Vector3.Normalize(Vector3.Cross(-Vector3.UnitY, lean + new Vector3(1e-6f, 0, 0)));
        Transform.Rotation = Quaternion.CreateFromAxisAngle(axis, MathF.Atan(lean.Length())) * Transform.Rotation;
        Transform.Position += hook - Transform.PointToWorld(ring);
    }

    void Hang() => Transform.SetLocalPose(initialLocalPosition, initialLocalRotation, Transform.LocalScale);
}
