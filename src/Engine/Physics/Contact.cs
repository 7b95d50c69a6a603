using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// What a moving capsule runs into: after which part of its way, the direction that pushes it back, the point, and the side of
/// the thing that holds it. At an edge that side may point elsewhere than the push.
/// </summary>
readonly record struct Contact(float Part, Vector3 Normal, Vector3 Point, Vector3 Side, Collider Collider);
