using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Fills the air around it with fireworks as long as it is switched on.</summary>
public sealed class LevelUpEffectScript : Component
{
    public required Template fireWorks;
    public float radius = 30;

    /// <summary>The seconds in which it shows this number of fireworks.</summary>
    public float time = 4;
    public int numFireWorks = 50;

    float nextFireWorkTime;

    protected override void OnUpdate()
    {
        if (Time.Now <= nextFireWorkTime) return;
        fireWorks.Spawn(Transform.Position + Chance.InSphere() * radius);
        nextFireWorkTime = Time.Now + Chance.Between(0.7f, 1.3f) * time / numFireWorks;
    }
}
