using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A shot of light: straight lines from the muzzle to where it struck, which fade.</summary>
public class LaserTraceScript : Component
{
    /// <summary>Seconds.</summary>
    public float lifeTime = 0.5f;

    LineRenderer[] lines = [];
    float left;

    protected override void OnCreate()
    {
        lines = [.. Object.AllBelow<LineRenderer>()];
        Show(false);
    }

    [Hears(Messages.Trace)]
    public void SetBulletTrace(Vector3 end)
    {
        left = lifeTime;
        foreach (var line in lines) line.Points = [Transform.Position, end];
        Show(true);
    }

    protected override void OnLateUpdate()
    {
        if (left <= 0) return;
        foreach (var line in lines) line.StartColor = line.EndColor = line.EndColor.WithAlpha(left / lifeTime);
        left -= Time.Delta;
        if (left <= 0) Show(false);
    }

    void Show(bool shown)
    {
        foreach (var line in lines) line.Enabled = shown;
    }
}
