using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// The floors of a world, joined into level rectangles ("fields") with gates between them. Ways run between the middles of
/// columns, so whoever walks them stays half a unit away from every wall.
/// </summary>
sealed partial class NavigationMap
{
    const float WalkStep = 0.5f, JumpStep = 1, HeadRoom = 2, Tolerance = 0.01f;

    /// <summary>A rectangle of columns with the same floor; its bounds are the middles of its outermost columns.</summary>
    readonly record struct Field(int X0, int Z0, int X1, int Z1, Floor Floor, int FirstGate, int EndGate);

    /// <summary>
    /// Where one leaves a field: a row of columns at its edge, from which a step along (StepX, StepZ) leads into another.
    /// </summary>
    readonly record struct Gate(int To, int X0, int Z0, int X1, int Z1, int StepX, int StepZ, bool JumpUp);

    readonly int sizeX, sizeZ;
    readonly int[] firstFloor;           // by column; the next column's entry ends the list
    readonly Floor[] floors;
    readonly int[] fieldOf;              // by floor
    readonly Field[] fields;
    readonly Gate[] gates;
    readonly int[] island;               // fields of different islands have no way between them

    public NavigationMap(IWalkableWorld world)
    {
        (sizeX, sizeZ) = (world.SizeX, world.SizeZ);
        firstFloor = new int[sizeX * sizeZ + 1];
        var all = new List<Floor>();
        for (var x = 0; x < sizeX; x++)
            for (var z = 0; z < sizeZ; z++)
            {
                world.Floors(x, z, all);
                firstFloor[x * sizeZ + z + 1] = all.Count;
            }
        floors = [.. all];
        fieldOf = new int[floors.Length];
        Array.Fill(fieldOf, -1);
        fields = [.. MakeFields()];
        gates = [.. MakeGates()];
        island = MakeIslands();
        costs = new float[fields.Length];
        previous = new int[fields.Length];
        via = new int[fields.Length];
        entry = new Vector2[fields.Length];
        visit = new int[fields.Length];
    }

    // ---- fields ----

    List<Field> MakeFields()
    {
        var made = new List<Field>();
        for (var x = 0; x < sizeX; x++)
            for (var z = 0; z < sizeZ; z++)
                for (var floor = firstFloor[x * sizeZ + z]; floor < firstFloor[x * sizeZ + z + 1]; floor++)
                    if (fieldOf[floor] < 0) made.Add(Grow(x, z, floors[floor], made.Count));
        return made;
    }

    /// <summary>The largest of the rectangles that begin with this column, growing along z first and then along x.</summary>
    Field Grow(int x, int z, Floor floor, int number)
    {
        var (best, endX, endZ, depth) = (0, x, z, int.MaxValue);
        for (var toX = x; toX < sizeX && depth > 0; toX++)
        {
            var free = 0;
            while (free < depth && Free(toX, z + free, floor) >= 0) free++;
            depth = free;
            if (depth * (toX - x + 1) <= best) continue;
            (best, endX, endZ) = (depth * (toX - x + 1), toX, z + depth - 1);
        }
        for (var atX = x; atX <= endX; atX++)
            for (var atZ = z; atZ <= endZ; atZ++)
                fieldOf[Free(atX, atZ, floor)] = number;
        return new Field(x, z, endX, endZ, floor, 0, 0);
    }

    /// <summary>The same floor in a column if no field has it yet, or -1. A slope only joins along its level lines.</summary>
    int Free(int x, int z, Floor floor)
    {
        if (x >= sizeX || z >= sizeZ) return -1;
        for (var at = firstFloor[x * sizeZ + z]; at < firstFloor[x * sizeZ + z + 1]; at++)
            if (fieldOf[at] < 0 && floors[at] == floor) return at;
        return -1;
    }

    // ---- gates ----

    List<Gate> MakeGates()
    {
        var made = new List<Gate>();
        for (var i = 0; i < fields.Length; i++)
        {
            var field = fields[i];
            var first = made.Count;
            AddGates(made, field, field.X1, field.Z0, field.X1, field.Z1, 1, 0);
            AddGates(made, field, field.X0, field.Z0, field.X0, field.Z1, -1, 0);
            AddGates(made, field, field.X0, field.Z1, field.X1, field.Z1, 0, 1);
            AddGates(made, field, field.X0, field.Z0, field.X1, field.Z0, 0, -1);
            fields[i] = field with { FirstGate = first, EndGate = made.Count };
        }
        return made;
    }

    /// <summary>Walks along one edge of a field and makes a gate of each run of columns that leads into one other field.</summary>
    void AddGates(List<Gate> made, Field field, int x0, int z0, int x1, int z1, int stepX, int stepZ)
    {
        Span<(int Field, bool JumpUp)> next = stackalloc (int, bool)[8];
        var first = made.Count;
        for (var x = x0; x <= x1; x++)
            for (var z = z0; z <= z1; z++)
            {
                var count = Beyond(field.Floor, x, z, stepX, stepZ, next);
                foreach (var (to, jumpUp) in next[..count])
                {
                    var open = made.FindIndex(first, gate =>
                        gate.To == to && gate.JumpUp == jumpUp && Math.Abs(gate.X1 - x) + Math.Abs(gate.Z1 - z) == 1);
                    if (open < 0) made.Add(new Gate(to, x, z, x, z, stepX, stepZ, jumpUp));
                    else made[open] = made[open] with { X1 = x, Z1 = z };
                }
            }
    }

    /// <summary>The fields that one step from a column leads to.</summary>
    int Beyond(Floor floor, int x, int z, int stepX, int stepZ, Span<(int, bool)> next)
    {
        var (toX, toZ, count) = (x + stepX, z + stepZ, 0);
        if ((uint)toX >= (uint)sizeX || (uint)toZ >= (uint)sizeZ) return 0;
        for (var at = firstFloor[toX * sizeZ + toZ]; at < firstFloor[toX * sizeZ + toZ + 1] && count < next.Length; at++)
        {
            var rise = Rise(floor, floors[at], stepX, stepZ);
            if (MathF.Abs(rise) <= JumpStep + Tolerance && FitsBetween(floor, floors[at], stepX, stepZ)) next[count++] = (fieldOf[at], rise > WalkStep + Tolerance);
        }
        return count;
    }

    /// <summary>The greater of the steps at the two ends of the edge where columns meet: a stair can't be entered from its side.</summary>
    static float Rise(in Floor from, in Floor to, int stepX, int stepZ)
    {
        var (alongX, alongZ) = (stepZ * 0.5f, stepX * 0.5f);
        var one = to.At(stepX * -0.5f + alongX, stepZ * -0.5f + alongZ) - from.At(stepX * 0.5f + alongX, stepZ * 0.5f + alongZ);
        var other = to.At(stepX * -0.5f - alongX, stepZ * -0.5f - alongZ) - from.At(stepX * 0.5f - alongX, stepZ * 0.5f - alongZ);
        return MathF.Abs(one) > MathF.Abs(other) ? one : other;
    }

    /// <summary>Whoever crosses the edge stands on the higher floor while his head is still below the lower ceiling.</summary>
    static bool FitsBetween(in Floor from, in Floor to, int stepX, int stepZ)
    {
        var highest = MathF.Max(from.At(stepX * 0.5f, stepZ * 0.5f), to.At(stepX * -0.5f, stepZ * -0.5f));
        return MathF.Min(from.Ceiling, to.Ceiling) - highest > HeadRoom - Tolerance;
    }

    int[] MakeIslands()
    {
        var parent = new int[fields.Length];
        for (var i = 0; i < parent.Length; i++) parent[i] = i;
        for (var i = 0; i < fields.Length; i++)
            foreach (var gate in GatesOf(i)) parent[Top(gate.To)] = Top(i);
        for (var i = 0; i < parent.Length; i++) parent[i] = Top(i);
        return parent;

        int Top(int at)
        {
            while (parent[at] != at) at = parent[at] = parent[parent[at]];
            return at;
        }
    }

    ReadOnlySpan<Gate> GatesOf(int field) => gates.AsSpan(fields[field].FirstGate, fields[field].EndGate - fields[field].FirstGate);

    // ---- places ----

    public Vector3? Nearest(Vector3 point, float radius) => NearestField(point, radius, out var place) < 0 ? null : place;

    public Vector3 OnFloor(Vector3 point)
    {
        var (x, z) = ((int)MathF.Round(point.X), (int)MathF.Round(point.Z));
        if ((uint)x >= (uint)sizeX || (uint)z >= (uint)sizeZ) return point;
        var (height, nearest) = (point.Y, JumpStep + Tolerance);
        for (var at = firstFloor[x * sizeZ + z]; at < firstFloor[x * sizeZ + z + 1]; at++)
        {
            var stand = floors[at].At(point.X - x, point.Z - z);
            var distance = MathF.Abs(stand - point.Y);
            if (distance <= nearest) (height, nearest) = (stand, distance);
        }
        return point with { Y = height };
    }

    public bool HasRoom(Vector3 point)
    {
        int x0 = (int)MathF.Floor(point.X), x1 = (int)MathF.Ceiling(point.X), z0 = (int)MathF.Floor(point.Z), z1 = (int)MathF.Ceiling(point.Z);
        return HasFloor(x0, z0, point) && HasFloor(x0, z1, point) && HasFloor(x1, z0, point) && HasFloor(x1, z1, point);
    }

    /// <summary>Whether a column can be entered from a point beside it without a jump.</summary>
    bool HasFloor(int x, int z, Vector3 point)
    {
        if ((uint)x >= (uint)sizeX || (uint)z >= (uint)sizeZ) return false;
        var (dx, dz) = (Math.Clamp(point.X - x, -0.5f, 0.5f), Math.Clamp(point.Z - z, -0.5f, 0.5f));
        for (var at = firstFloor[x * sizeZ + z]; at < firstFloor[x * sizeZ + z + 1]; at++)
            if (MathF.Abs(floors[at].At(dx, dz) - point.Y) <= WalkStep + Tolerance) return true;
        return false;
    }

    /// <summary>The field nearest to a point, and the place on it; -1 if there is none within the radius.</summary>
    int NearestField(Vector3 point, float radius, out Vector3 place)
    {
        place = point;
        var (found, nearest) = (-1, radius * radius);
        var (cx, cz) = ((int)MathF.Round(point.X), (int)MathF.Round(point.Z));
        for (var ring = 0; ring <= radius + 1 && (ring - 1) * (ring - 1) <= nearest; ring++)
            for (var x = Math.Max(0, cx - ring); x <= Math.Min(sizeX - 1, cx + ring); x++)
                for (var z = Math.Max(0, cz - ring); z <= Math.Min(sizeZ - 1, cz + ring); z++)
                {
                    if (Math.Max(Math.Abs(x - cx), Math.Abs(z - cz)) != ring) continue;
                    for (var at = firstFloor[x * sizeZ + z]; at < firstFloor[x * sizeZ + z + 1]; at++)
                    {
                        var stand = PlaceIn(fields[fieldOf[at]], point);
                        var distance = Vector3.DistanceSquared(stand, point);
                        if (!(distance <= nearest)) continue;            // nor is a place that is no number near to any
                        (found, nearest, place) = (fieldOf[at], distance, stand);
                    }
                }
        return found;
    }

    /// <summary>The place in a field nearest to a point. It too is half a unit away from every wall, so that one can get there.</summary>
    static Vector3 PlaceIn(in Field field, Vector3 point)
    {
        float x = Math.Clamp(point.X, field.X0, field.X1), z = Math.Clamp(point.Z, field.Z0, field.Z1);
        return new Vector3(x, field.Floor.At(x - MathF.Round(x), z - MathF.Round(z)), z);
    }
}
