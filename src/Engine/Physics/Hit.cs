using System.Numerics;

namespace Vantor.Engine;

/// <summary>Where a ray met a collider.</summary>
public readonly record struct Hit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider);
