using System.Numerics;

namespace Vantor.Engine;

/// <summary>Walks its object along the way to a destination, over the floors of the world.</summary>
public sealed class NavigationAgent : Component
{
    const float TurnSpeed = 360;         // degrees a second

    readonly List<Vector3> corners = [];
    int next;

    public float Speed { get; set; } = 3.5f;
    public float Height { get; set; } = 2;
    public float StoppingDistance { get; set; }

    /// <summary>Stands still and keeps its way.</summary>
    public bool Stopped { get; set; }

    public Vector3 Velocity { get; private set; }
    public bool HasPath => next < corners.Count;

    /// <summary>
    /// Where its way ends. Setting it looks for a way at once; where none leads there, the agent goes as near as it can and this
    /// tells how near that is.
    /// </summary>
    public Vector3 Destination
    {
        get => corners.Count > 0 ? corners[^1] : Transform.Position;
        set
        {
            var from = Transform.Position;
            if (Navigation.Path(from, value, corners) || Navigation.Path(from, Navigation.Within(from, value), corners)) next = 1;
        }
    }

    /// <summary>What is left of the way.</summary>
    public float RemainingDistance
    {
        get
        {
            var (sum, from) = (0f, Transform.Position);
            for (var i = next; i < corners.Count; i++)
            {
                sum += Vector3.Distance(from, corners[i]);
                from = corners[i];
            }
            return sum;
        }
    }

    /// <summary>Puts the object down somewhere else; it forgets its way.</summary>
    public void Warp(Vector3 point)
    {
        Transform.Position = point;
        corners.Clear();
        next = 0;
    }

    protected override void OnDisable() => Velocity = Vector3.Zero;

    protected override void OnUpdate()
    {
        var from = Transform.Position;
        if (!Stopped && HasPath && RemainingDistance > StoppingDistance) Walk(Speed * Time.Delta);
        Velocity = Time.Delta > 0 ? (Transform.Position - from) / Time.Delta : Vector3.Zero;
    }

    void Walk(float distance)
    {
        var at = Transform.Position;
        while (distance > 0 && HasPath)
        {
            var way = corners[next] - at;
            way.Y = 0;
            var length = way.Length();
            if (length <= distance)
            {
                distance -= length;
                at = corners[next++];
                continue;
            }
            at += way * (distance / length);
            distance = 0;
            Turn(way);
        }
        Transform.Position = Navigation.OnFloor(at);
    }

    void Turn(Vector3 way)
    {
        var yaw = Transform.WorldAngles.Y;
        var most = TurnSpeed * Time.Delta;
        Transform.WorldAngles = new Vector3(0, yaw + Math.Clamp(Angles.Difference(yaw, Angles.YawOf(way)), -most, most), 0);
    }
}
