using System.Numerics;

namespace Vantor.Engine;

/// <summary>Walks its object along the way to a destination, over the floors of the world, and keeps apart from other agents.</summary>
public sealed class NavigationAgent : Component
{
    const float TurnSpeed = 360;         // degrees a second

    /// <summary>How fast agents push each other apart, as a share of their speed. Below 1 they still get past each other in a narrow lane.</summary>
    const float PushSpeed = 0.6f;

    /// <summary>Turns what pushes two walkers apart: each steps to his right, and neither stands in the other's way.</summary>
    static readonly Matrix3x2 aside = Matrix3x2.CreateRotation(-MathF.PI / 5);

    static readonly List<NavigationAgent> all = [];

    readonly List<Vector3> corners = [];
    int next;

    public float Speed { get; set; } = 3.5f;
    public float Height { get; set; } = 2;

    /// <summary>What it keeps free around itself.</summary>
    public float Radius { get; set; } = 0.5f;

    public float StoppingDistance { get; set; }

    /// <summary>Stands still and keeps its way.</summary>
    public bool Stopped { get; set; }

    public Vector3 Velocity { get; private set; }
    public bool HasPath => next < corners.Count;

    /// <summary>Where it turns next; none without a way.</summary>
    public Vector3? NextCorner => HasPath ? corners[next] : null;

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

    protected override void OnEnable() => all.Add(this);

    protected override void OnDisable()
    {
        all.Remove(this);
        Velocity = Vector3.Zero;
    }

    protected override void OnUpdate()
    {
        var from = Transform.Position;
        if (!Stopped && HasPath && RemainingDistance > StoppingDistance) Walk(Speed * Time.Delta);
        if (!Stopped) KeepApart(PushSpeed * Speed * Time.Delta);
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

    void KeepApart(float most)
    {
        var (at, push) = (Transform.Position, Vector2.Zero);
        for (var i = 0; i < all.Count; i++)
        {
            var other = all[i];
            if (other == this) continue;
            var between = at - other.Transform.Position;
            var away = new Vector2(between.X, between.Z);
            var overlap = Radius + other.Radius - away.Length();
            if (overlap <= 0 || MathF.Abs(between.Y) >= Height) continue;
            // Whoever stands on this very spot goes another way than the rest.
            away = away == Vector2.Zero ? new Vector2(MathF.Cos(Order), MathF.Sin(Order)) : Vector2.Normalize(away);
            push += (HasPath ? Vector2.Transform(away, aside) : away) * (other.Stopped ? overlap : overlap / 2);
            if (HasPath && !other.HasPath && Vector3.Distance(Destination, other.Destination) < Radius) next = corners.Count;
        }
        if (push == Vector2.Zero) return;
        if (push.Length() > most) push *= most / push.Length();
        Step(push.X, 0);
        Step(0, push.Y);
    }

    int Order => all.IndexOf(this);

    void Step(float x, float z)
    {
        var to = Navigation.OnFloor(Transform.Position + new Vector3(x, 0, z));
        if (Navigation.HasRoom(to)) Transform.Position = to;
    }

    void Turn(Vector3 way)
    {
        var yaw = Transform.WorldAngles.Y;
        var most = TurnSpeed * Time.Delta;
        Transform.WorldAngles = new Vector3(0, yaw + Math.Clamp(Angles.Difference(yaw, Angles.YawOf(way)), -most, most), 0);
    }
}
