using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What a bullet leaves in a wall. It fades and makes room for others.</summary>
public class BulletHoleDecal : Component
{
    /// <summary>Seconds, and the share of them in which it fades.</summary>
    public float lifetime = 10, fadeoutpercent = 0.3f;

    public bool randomRotation = true;

    float life;
    Decal? quad;

    protected override void OnEnable()
    {
        quad = Object.Get<Decal>();
        life = lifetime;
        if (randomRotation) Transform.LocalRotation *= Angles.Rotation(0, 0, Chance.Between(0, 360));
    }

    protected override void OnUpdate()
    {
        life -= Time.Delta;
        quad?.Color = quad.Color.WithAlpha(Math.Clamp(life / (lifetime * fadeoutpercent), 0, 1));
        if (life <= 0) CachedObject.Destroy(Object);
    }
}
