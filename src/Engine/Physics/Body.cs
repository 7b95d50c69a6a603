using System.Numerics;

namespace Vantor.Engine;

/// <summary>Moves its object by forces; the colliders on the object and below it are its shape.</summary>
public sealed class Body : Component
{
    public float Mass { get; set; } = 1;
    public bool Gravity { get; set; } = true;

    /// <summary>Moved by the game alone; it pushes others and carries avatars.</summary>
    public bool Kinematic { get; set; }

    public float Damping { get; set; }
    public float AngularDamping { get; set; }
    public Vector3 CenterOfMass { get; set; }
    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second about each axis of the world.</summary>
    public Vector3 AngularVelocity { get; set; }

    public bool Sleeping => throw new NotImplementedException();
    public void Sleep() => throw new NotImplementedException();
    public void WakeUp() => throw new NotImplementedException();

    /// <summary>A force in newtons for the next physics step; call it in every step for as long as it acts.</summary>
    public void Push(Vector3 force) => throw new NotImplementedException();

    public void Impulse(Vector3 impulse, Vector3? at = null) => throw new NotImplementedException();
    public void ChangeVelocity(Vector3 change) => Velocity += change;
    public void Explode(float force, Vector3 centre, float radius, float upward = 0) => throw new NotImplementedException();
}
