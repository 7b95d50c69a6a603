using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Vantor.Engine;

/// <summary>A collider's entry in the tree of boxes, a little larger than itself so that small moves need no new place.</summary>
sealed class ColliderProxy(Collider collider) : IDynamicTreeProxy, IUpdatableBoundingBox
{
    const float Margin = 0.4f;

    static readonly Vector3 farthest = new(1e6f);

    public Collider Collider => collider;
    public bool Moved { get; set; }
    public Bounds Box { get; private set; }

    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => default;
    public JBoundingBox WorldBoundingBox => new(Box.Min.ToJitter(), Box.Max.ToJitter());

    public void UpdateWorldBoundingBox(float dt) { }

    /// <summary>True if the collider has left its box and got a new one.</summary>
    public bool Fit()
    {
        var bounds = collider.Bounds;
        if (bounds.Empty) bounds = new Bounds(collider.Transform.Position, collider.Transform.Position);
        // A place that is no number would spoil the tree for everybody, and one beyond all worlds meets nobody.
        if (!float.IsFinite(bounds.Size.LengthSquared())) return false;
        bounds = new Bounds(Vector3.Clamp(bounds.Min, -farthest, farthest), Vector3.Clamp(bounds.Max, -farthest, farthest));
        if (Box.Contains(bounds.Min) && Box.Contains(bounds.Max)) return false;
        Box = bounds.Grown(Margin);
        return true;
    }
}
