using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A short streak that flies from the muzzle to where the bullet struck.</summary>
public class BulletTraceScript : Component
{
    /// <summary>Blocks a second, and blocks.</summary>
    public float speed = 200, traceLength = 3;

    /// <summary>The least and the greatest width of the streak's head, and how many times thinner its tail is.</summary>
    public float sizeMin = 0.15f, sizeMax = 0.2f, delitel = 1.5f;

    LineRenderer? lr;
    Vector3 _velPos;
    float _dist, flown;

    protected override void OnCreate()
    {
        lr = Object.Get<LineRenderer>();
        lr?.Points = new Vector3[2];
        Hide();
    }

    [Hears(Messages.Trace)]
    public void SetBulletTrace(Vector3 end)
    {
        if (lr is null) return;
        var way = end - Transform.Position;
        _dist = way.Length();
        _velPos = _dist > 0 ? way / _dist : Vector3.UnitZ;
        flown = 0;
        lr.EndWidth = Chance.Between(sizeMin, sizeMax);
        lr.StartWidth = lr.EndWidth / delitel;
        lr.Enabled = true;
        if (Object.Parent is null) Object.Destroy(_dist / speed);
    }

    /// <summary>Covers the whole way of the frame: in a slow one the streak is longer, and never missed.</summary>
    protected override void OnLateUpdate()
    {
        if (lr is not { Enabled: true } line) return;
        if (flown >= _dist)
        {
            Hide();
            return;
        }
        var step = speed * Time.Delta;
        var from = Transform.Position;
        line.Points[0] = from + _velPos * flown;
        line.Points[1] = from + _velPos * MathF.Min(flown + MathF.Max(traceLength, step), _dist);
        flown += step;
    }

    public void Hide() => lr?.Enabled = false;
}
