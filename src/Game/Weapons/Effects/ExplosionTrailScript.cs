using System.Numerics;
using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A burning piece that an explosion throws out, each time another way.</summary>
public class ExplosionTrailScript : Component
{
    /// <summary>Blocks a second outwards, which fade within its life, and those that it falls meanwhile.</summary>
    public float speed = 10, gravitation = 1;

    /// <summary>Seconds.</summary>
    public float timeOfLife = 3;

    float startTime;
    Vector3 dir;

    protected override void OnEnable()
    {
        startTime = Time.Now;
        Transform.LocalPosition = Vector3.Zero;
        var way = Chance.InSphere();
        dir = Vector3.Normalize(way with { Y = MathF.Abs(way.Y) + 0.01f });              // the ground is below
    }

    protected override void OnUpdate()
    {
        var left = 1 - (Time.Now - startTime) / timeOfLife;
        if (left > 0) Transform.Position += (dir * speed * left - Vector3.UnitY * gravitation) * Time.Delta;
    }
}
