using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Sets an explosive off at the first monster that it reaches: monsters have no body that anything could run into.</summary>
public sealed class MonsterFuse : Component
{
    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.GetAbove<MonsterScript>() is { dead: false }) Object.Get<IExplosive>()?.Detonate();
    }
}
