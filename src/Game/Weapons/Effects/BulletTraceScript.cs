using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A short streak that flies from the muzzle to where the bullet struck.</summary>
public class BulletTraceScript : Component
{
    const float ShownShare = 0.9f;               // of its flight

    /// <summary>Blocks a second, and blocks.</summary>
    public float speed = 200, traceLength = 3;

    /// <summary>The width of its head lies between the two; its tail is thinner.</summary>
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

    public void SetBulletTrace(Vector3 end)
    {
        if (lr is null) return;
        var way = end - Transform.Position;
        _dist = way.Length();
        _velPos = _dist > 0 ? way / _dist : Vector3.UnitZ;
        flown = 0;
        lr.EndWidth = sizeMin + (sizeMax - sizeMin) * Random.Shared.NextSingle();
        lr.StartWidth = lr.EndWidth / delitel;
        lr.Enabled = true;
        Draw(lr);
        if (Object.Parent is null) Object.Destroy(_dist / speed);
    }

    protected override void OnUpdate()
    {
        if (lr is not { Enabled: true }) return;
        flown += speed * Time.Delta;
        if (flown > _dist * ShownShare) Hide();
        else Draw(lr);
    }

    void Draw(LineRenderer line)
    {
        var from = Transform.Position;
        line.Points[0] = from + _velPos * flown;
        line.Points[1] = from + _velPos * MathF.Min(flown + traceLength, _dist);
    }

    public void Hide() => lr?.Enabled = false;
}
