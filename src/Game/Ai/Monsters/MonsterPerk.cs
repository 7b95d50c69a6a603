using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Something more that a monster can do. It is told of the monster's death by the message "DiePerk", on every client.</summary>
public abstract class MonsterPerk : Component
{
    protected MonsterScript? owner { get; private set; }

    protected override void OnCreate() => owner = Object.Get<MonsterScript>();
}
