using System.Numerics;

namespace Vantor.Engine;

/// <summary>A smooth way through the values of some keys that never swings beyond them.</summary>
sealed class Curve
{
    readonly float[] times;
    readonly Vector3[] values, slopes;
    readonly float loopLength;           // 0 for a curve that ends

    Curve(float[] times, Vector3[] values, float loopLength)
    {
        (this.times, this.values, this.loopLength) = (times, values, loopLength);
        slopes = new Vector3[times.Length];
        var last = times.Length - 1;
        for (var i = 1; i < last; i++) slopes[i] = Between(Rise(i - 1), Rise(i));
        if (loopLength > 0 && last > 0) slopes[0] = slopes[last] = Between(Rise(last - 1), Rise(0));
    }

    /// <summary>None if no key has such a value.</summary>
    public static Curve? Through(IEnumerable<(float Time, Vector3? Value)> keys, float length, bool loop)
    {
        var given = keys.Where(key => key.Value is not null)
            .Select(key => (key.Time, Value: key.Value.GetValueOrDefault()))
            .OrderBy(key => key.Time)
            .ToList();
        if (given.Count == 0) return null;
        // A loop comes back to its first key unless the last one already stands at the seam.
        if (loop && given[^1].Time < given[0].Time + length) given.Add((given[0].Time + length, given[0].Value));
        return new Curve([.. given.Select(key => key.Time)], [.. given.Select(key => key.Value)], loop ? length : 0);
    }

    Vector3 Rise(int from) => (values[from + 1] - values[from]) / Math.Max(times[from + 1] - times[from], 1e-6f);

    /// <summary>Level at a turning point; elsewhere a mean that leans towards the gentler side.</summary>
    static Vector3 Between(Vector3 before, Vector3 after)
    {
        return new Vector3(One(before.X, after.X), One(before.Y, after.Y), One(before.Z, after.Z));

        static float One(float a, float b) => a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }

    public Vector3 At(float time)
    {
        if (loopLength > 0 && time < times[0]) time += loopLength;
        if (time <= times[0]) return values[0];
        if (time >= times[^1]) return values[^1];
        var next = 1;
        while (times[next] < time) next++;
        var (from, span) = (next - 1, times[next] - times[next - 1]);
        var t = (time - times[from]) / span;
        float t2 = t * t, t3 = t2 * t;
        return values[from] * (2 * t3 - 3 * t2 + 1) + values[next] * (3 * t2 - 2 * t3)
            + (slopes[from] * (t3 - 2 * t2 + t) + slopes[next] * (t3 - t2)) * span;
    }
}
