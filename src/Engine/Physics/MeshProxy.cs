using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Simulation = Jitter2.World;

namespace Vantor.Engine;

/// <summary>A whole mesh as one entry among the rigid bodies. Its triangles are looked up where something touches it.</summary>
sealed class MeshProxy(MeshCollider collider, RigidBody body) : IDynamicTreeProxy, IUpdatableBoundingBox
{
    // Jitter remembers a contact by two numbers; each triangle has one of its own.
    readonly ulong firstId = Simulation.RequestId(Math.Max(1, collider.TriangleCount)).Item1;

    public MeshCollider Collider => collider;
    public RigidBody Body => body;
    public ulong IdOf(int triangle) => firstId + (ulong)triangle;

    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => default;

    public JBoundingBox WorldBoundingBox
    {
        get
        {
            var bounds = collider.Bounds;
            if (bounds.Empty) bounds = new Bounds(collider.Transform.Position, collider.Transform.Position);
            return new JBoundingBox(bounds.Min.ToJitter(), bounds.Max.ToJitter());
        }
    }

    public void UpdateWorldBoundingBox(float dt) { }
}
