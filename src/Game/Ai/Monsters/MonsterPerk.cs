using Vantor.Engine;

namespace Vantor.Game;

/// <summary>What a monster can do besides. It hears of its death as "DiePerk", on every client.</summary>
public abstract class MonsterPerk : Component
{
    protected MonsterScript? owner { get; private set; }

    protected override void OnCreate() => owner = Object.Get<MonsterScript>();
}
