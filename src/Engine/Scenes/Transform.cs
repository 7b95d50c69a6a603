using System.Numerics;

namespace Vantor.Engine;

/// <summary>Position, rotation and scale of a scene object, in its parent's space and in the world's.</summary>
public sealed class Transform(SceneObject owner)
{
    static long moves;

    Vector3 localPosition;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    Matrix4x4 toWorld;
    Quaternion rotation;
    bool current;
    internal Collider? colliders;        // the first of those that stand in the physical world

    public SceneObject Object => owner;
    public Transform? Parent => owner.Parent?.Transform;

    /// <summary>Grows whenever the world pose may have changed; what depends on the pose compares it.</summary>
    public int Version { get; private set; }

    /// <summary>
    /// When this object last moved within its parent, or to another one: counted over all objects, so no two moves are alike.
    /// </summary>
    internal long LastMove { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { localPosition = value; Moved(); }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set { localRotation = value; Moved(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; Moved(); }
    }

    /// <summary>Pitch, yaw and roll in degrees, in the parent's space.</summary>
    public Vector3 LocalAngles
    {
        get => Angles.Of(localRotation);
        set => LocalRotation = Angles.Rotation(value);
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.PointToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get
        {
            Update();
            return rotation;
        }
        set => LocalRotation = Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value;
    }

    /// <summary>Pitch, yaw and roll in degrees, in the world.</summary>
    public Vector3 WorldAngles
    {
        get => Angles.Of(Rotation);
        set => Rotation = Angles.Rotation(value);
    }

    /// <summary>The product of all scales above; exact as long as no uneven scale stands above a rotation.</summary>
    public Vector3 Scale => Parent is { } parent ? parent.Scale * localScale : localScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Matrix4x4 ToWorld
    {
        get
        {
            Update();
            return toWorld;
        }
    }

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, ToWorld);
    public Vector3 DirectionToWorld(Vector3 direction) => Vector3.Transform(direction, Rotation);
    public Vector3 DirectionToLocal(Vector3 direction) => Vector3.Transform(direction, Quaternion.Inverse(Rotation));

    public Vector3 PointToLocal(Vector3 point)
    {
        // An object scaled to nothing has no inverse, though rounding may find one; its own origin is the best answer there is.
        var hasInverse = Matrix4x4.Invert(ToWorld, out var inverse) && Scale is { X: not 0, Y: not 0, Z: not 0 };
        return hasInverse ? Vector3.Transform(point, inverse) : Vector3.Zero;
    }

    /// <summary>Turns the forward axis towards a point, with the world's up.</summary>
    public void LookAt(Vector3 point) => Rotation = Angles.Look(point - Position, Rotation);

    /// <summary>Sets position and rotation in the world at once.</summary>
    public void SetPose(Vector3 position, Quaternion rotation)
    {
        var parent = Parent;
        localPosition = parent?.PointToLocal(position) ?? position;
        localRotation = parent is null ? rotation : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * rotation);
        Moved();
    }

    /// <summary>The whole pose in the parent's space; costs nothing where nothing changes.</summary>
    public void SetLocalPose(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (position == localPosition && rotation == localRotation && scale == localScale) return;
        (localPosition, localRotation, localScale) = (position, rotation, scale);
        Moved();
    }

    public void Rotate(Vector3 angles) => LocalRotation = Quaternion.Normalize(localRotation * Angles.Rotation(angles));

    /// <summary>Hangs the object on another one, or makes it a root with none; the world pose stays unless told otherwise.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = true)
    {
        if (!parent.IsAlive) parent = null;
        if (parent == owner.Parent || owner.destroyed) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == owner) throw new InvalidOperationException($"'{owner.Name}' cannot hang below itself.");

        var (position, worldRotation, scale) = (Position, Rotation, Scale);
        World.Move(owner, parent);
        if (keepWorldPose)
        {
            Position = position;
            Rotation = worldRotation;
            var above = parent?.Transform.Scale ?? Vector3.One;
            LocalScale = new Vector3(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
        }
        Moved();
        World.Settle(owner);             // its hooks find it in its place
    }

    static float Ratio(float a, float b) => b == 0 ? a : a / b;

    internal void CopyPose(Transform from)
    {
        localPosition = from.localPosition;
        localRotation = from.localRotation;
        localScale = from.localScale;
        MarkMoved();
    }

    void Moved()
    {
        LastMove = ++moves;
        MarkMoved();
    }

    internal void MarkMoved()
    {
        Version++;
        // A stale transform has stale children already, but their version must grow all the same.
        current = false;
        for (var collider = colliders; collider is not null; collider = collider.nextHere) Colliders.Moved(collider);
        foreach (var child in owner.children) child.Transform.MarkMoved();
    }

    void Update()
    {
        if (current) return;
        current = true;
        toWorld = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        toWorld.Translation = localPosition;
        rotation = localRotation;
        if (Parent is not { } parent) return;
        toWorld *= parent.ToWorld;
        rotation = Quaternion.Normalize(parent.rotation * localRotation);
    }
}
