using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Makes a monster appear beside its object.</summary>
public class SummonMonsterScript : Component
{
    /// <summary>The names by which rooms know the monsters; one of them comes.</summary>
    public string[] monstersName = [];

    public float radiusToSummon = 2;

    protected override void OnStart()
    {
        if (!Net.Client.IsMaster || monstersName.Length == 0) return;
        var place = Transform.Position + Chance.InSphere() * radiusToSummon;
        NetworkObject.SummonMonster(Navigation.Within(Transform.Position, place), Chance.OneOf(monstersName));
    }
}
