using System.Numerics;

namespace Vantor.Engine;

/// <summary>Two solid things touch: the other one's collider, the speed between them, and one point of contact.</summary>
public readonly record struct Collision(Collider Collider, Vector3 RelativeVelocity, Vector3 Point, Vector3 Normal);
