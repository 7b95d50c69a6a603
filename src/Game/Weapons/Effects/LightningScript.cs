using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A line of lightning that flickers between two ends; each stays at its place or follows an object, as long as that lives.</summary>
public class LightningScript : Component
{
    /// <summary>Pictures of lightning, each for one block of the line; they take turns.</summary>
    public Texture[] lightningTex = [];

    /// <summary>Seconds between two of them.</summary>
    public float deltaTime = 0.1f;

    LineRenderer? line;
    SceneObject? startPosTransform, endPosTransform;
    float lastChange;

    protected override void OnCreate()
    {
        line = Object.Get<LineRenderer>();
        line?.Points = new Vector3[2];
        line?.Material = line.Material?.Copy();          // an own material, since each line repeats the picture by its own length
        Flicker();
    }

    public void SetSource(SceneObject followed) => Put(0, (startPosTransform = followed).Transform.Position);
    public void SetDestination(SceneObject followed) => Put(1, (endPosTransform = followed).Transform.Position);

    public void SetSource(Vector3 place)
    {
        startPosTransform = null;
        Put(0, place);
    }

    public void SetDestination(Vector3 place)
    {
        endPosTransform = null;
        Put(1, place);
    }

    /// <summary>Draws lightning as the trace of a bullet, up to where that ended.</summary>
    [Hears(Messages.Trace)]
    public void SetBulletTrace(Vector3 end)
    {
        SetSource(Transform.Position);
        SetDestination(end);
    }

    protected override void OnLateUpdate()
    {
        if (Time.Now - lastChange > deltaTime) Flicker();
        if (startPosTransform.IsAlive) SetSource(startPosTransform);
        if (endPosTransform.IsAlive) SetDestination(endPosTransform);
    }

    void Flicker()
    {
        lastChange = Time.Now;
        if (lightningTex.Length > 0) line?.Material?.Texture = Chance.OneOf(lightningTex);
    }

    void Put(int end, Vector3 place)
    {
        if (line is null) return;
        line.Points[end] = place;
        line.Material?.Tiling = new Vector2(Vector3.Distance(line.Points[0], line.Points[1]), 1);
    }
}
