using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vantor.Engine;

/// <summary>A collider's shape at its place within a rigid body.</summary>
sealed class PlacedShape(Collider collider, RigidBodyShape shape, Vector3 at, Quaternion turn)
    : TransformedShape(shape, at.ToJitter(), JMatrix.CreateFromQuaternion(turn.ToJitter()))
{
    public Collider Collider => collider;
}
