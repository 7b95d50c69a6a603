using System.Numerics;
using Vantor.Engine;
using Vantor.Engine.Ui;

namespace Vantor.Game;

/// <summary>Four arms around the pointer, as far apart as shots stray.</summary>
public class HUDCrosshair : Component
{
    const float Closest = 8, Speed = 8;

    public required Sprite l, r, t, b;

    /// <summary>The distance of the arms from the middle that they move to.</summary>
    public float spread = Closest;

    /// <param name="stray">units of the screen by which a shot may miss the pointer</param>
    public void Show(float stray) => spread = Closest + stray;

    float _spread;

    public void reset(float distance)
    {
        spread = _spread = distance;
        Place();
    }

    protected override void OnUpdate()
    {
        _spread += (spread - _spread) * Math.Min(1, Time.Delta * Speed);
        Place();
    }

    protected override void OnLateUpdate() => Transform.LocalPosition = new Vector3(UiSpace.FromPixel(Input.Pointer), 0);

    void Place()
    {
        if (!float.IsFinite(_spread) || _spread < Closest) _spread = Closest;
        l.Transform.LocalPosition = new Vector3(-_spread, 0, 0);
        r.Transform.LocalPosition = new Vector3(_spread, 0, 0);
        t.Transform.LocalPosition = new Vector3(0, _spread, 0);
        b.Transform.LocalPosition = new Vector3(0, -_spread, 0);
    }
}
