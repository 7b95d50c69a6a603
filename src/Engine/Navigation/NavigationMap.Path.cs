using System.Numerics;

namespace Vantor.Engine;

partial class NavigationMap
{
    const float SearchRadius = 3, JumpCost = 6;

    // One search's state by field. An entry counts only if its visit is the present one, so nothing is cleared in between.
    readonly float[] costs;
    readonly int[] previous, via, visit;
    readonly Vector2[] entry;
    readonly PriorityQueue<int, float> open = new();
    readonly List<int> route = [];
    readonly List<(Vector2 Left, Vector2 Right)> portals = [];
    int now;

    public bool Path(Vector3 from, Vector3 to, List<Vector3> corners, bool jumps)
    {
        var start = NearestField(from, SearchRadius, out var first);
        var goal = NearestField(to, SearchRadius, out var last);
        if (start < 0 || goal < 0 || !FindRoute(start, goal, Flat(first), Flat(last), jumps)) return false;
        corners.Clear();
        corners.Add(from);
        Tighten(Flat(first), Flat(last), corners);
        corners.Add(last);
        return true;
    }

    public Vector3? Within(Vector3 from, Vector3 goal)
    {
        var start = NearestField(from, SearchRadius, out _);
        if (start < 0) return null;
        var (nearest, place) = (float.PositiveInfinity, from);
        for (var i = 0; i < fields.Length; i++)
        {
            if (island[i] != island[start]) continue;
            var stand = PlaceIn(fields[i], goal);
            var distance = Vector3.DistanceSquared(stand, goal);
            if (distance < nearest) (nearest, place) = (distance, stand);
        }
        return place;
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    /// <summary>The cheapest row of gates from one field to another, into <see cref="route"/>.</summary>
    bool FindRoute(int start, int goal, Vector2 from, Vector2 to, bool jumps)
    {
        route.Clear();
        if (island[start] != island[goal]) return false;
        now++;
        open.Clear();
        (visit[start], costs[start], previous[start], entry[start]) = (now, 0, -1, from);
        open.Enqueue(start, 0);
        while (open.TryDequeue(out var at, out var estimate))
        {
            if (at == goal) return Collect(goal);
            if (estimate > costs[at] + Vector2.Distance(entry[at], to) + Tolerance) continue;      // a cheaper way was found since
            var (here, rate) = (entry[at], fields[at].Floor.Cost);
            for (var i = fields[at].FirstGate; i < fields[at].EndGate; i++)
            {
                ref readonly var gate = ref gates[i];
                if (gate.JumpUp && !jumps) continue;
                var exit = Through(gate, here, to);
                var beyond = exit + new Vector2(gate.StepX, gate.StepZ);
                var cost = costs[at] + Vector2.Distance(here, exit) * rate + fields[gate.To].Floor.Cost + (gate.JumpUp ? JumpCost : 0);
                if (visit[gate.To] == now && costs[gate.To] <= cost) continue;
                (visit[gate.To], costs[gate.To], previous[gate.To], via[gate.To], entry[gate.To]) = (now, cost, at, i, beyond);
                open.Enqueue(gate.To, cost + Vector2.Distance(beyond, to));
            }
        }
        return false;
    }

    /// <summary>Where the straight way to the goal crosses the gate, or the end of the gate nearest to it.</summary>
    static Vector2 Through(in Gate gate, Vector2 from, Vector2 to)
    {
        if (gate.StepX != 0)
        {
            var ahead = (gate.X0 - from.X) * gate.StepX;
            var all = (to.X - from.X) * gate.StepX;
            var z = all > ahead && ahead >= 0 ? from.Y + (to.Y - from.Y) * ahead / all : from.Y;
            return new Vector2(gate.X0, Math.Clamp(z, gate.Z0, gate.Z1));
        }
        var aheadZ = (gate.Z0 - from.Y) * gate.StepZ;
        var allZ = (to.Y - from.Y) * gate.StepZ;
        var x = allZ > aheadZ && aheadZ >= 0 ? from.X + (to.X - from.X) * aheadZ / allZ : from.X;
        return new Vector2(Math.Clamp(x, gate.X0, gate.X1), gate.Z0);
    }

    bool Collect(int goal)
    {
        for (var at = goal; previous[at] >= 0; at = previous[at]) route.Add(via[at]);
        route.Reverse();
        return true;
    }

    /// <summary>Pulls a string tight through the gates and adds the corners at which it bends.</summary>
    void Tighten(Vector2 from, Vector2 to, List<Vector3> corners)
    {
        portals.Clear();
        foreach (var i in route) AddPortals(gates[i]);
        portals.Add((to, to));

        var (apex, left, right) = (from, from, from);
        var (leftAt, rightAt) = (-1, -1);
        for (var i = 0; i < portals.Count; i++)
        {
            var (nextLeft, nextRight) = portals[i];
            if (Turn(apex, right, nextRight) >= 0)
            {
                if (apex == right || Turn(apex, left, nextRight) < 0) (right, rightAt) = (nextRight, i);
                else
                {
                    Bend(left, ref leftAt);
                    continue;
                }
            }
            if (Turn(apex, left, nextLeft) > 0) continue;
            if (apex == left || Turn(apex, right, nextLeft) > 0) (left, leftAt) = (nextLeft, i);
            else Bend(right, ref rightAt);

            void Bend(Vector2 corner, ref int at)
            {
                i = at;
                apex = left = right = corner;
                corners.Add(new Vector3(corner.X, HeightOn(at, corner), corner.Y));
                leftAt = rightAt = i;
            }
        }
    }

    /// <summary>Each gate is passed twice: out of the one field and into the next.</summary>
    void AddPortals(in Gate gate)
    {
        Vector2 low = new(gate.X0, gate.Z0), high = new(gate.X1, gate.Z1), step = new(gate.StepX, gate.StepZ);
        var lowIsLeft = gate.StepX < 0 || gate.StepZ > 0;
        var (left, right) = lowIsLeft ? (low, high) : (high, low);
        portals.Add((left, right));
        portals.Add((left + step, right + step));
    }

    /// <summary>Above 0 where b lies to the left of a, seen from the apex.</summary>
    static float Turn(Vector2 apex, Vector2 a, Vector2 b) => (a.X - apex.X) * (b.Y - apex.Y) - (a.Y - apex.Y) * (b.X - apex.X);

    float HeightOn(int portal, Vector2 point)
    {
        var gate = gates[route[Math.Min(portal / 2, route.Count - 1)]];
        var field = fields[portal % 2 == 1 ? gate.To : FieldBefore(portal / 2)];
        return field.Floor.At(point.X - MathF.Round(point.X), point.Y - MathF.Round(point.Y));
    }

    int FieldBefore(int step) => step == 0 ? previous[gates[route[0]].To] : gates[route[step - 1]].To;
}
