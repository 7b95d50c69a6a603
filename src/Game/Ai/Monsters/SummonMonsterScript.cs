using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Whatever carries it brings a monster along.</summary>
public class SummonMonsterScript : Component
{
    /// <summary>One of these, as rooms know them.</summary>
    public string[] monstersName = [];

    public float radiusToSummon = 2;

    protected override void OnStart()
    {
        if (!Net.Client.IsMaster || monstersName.Length == 0) return;
        var place = Transform.Position + Random.Shared.InSphere() * radiusToSummon;
        NetworkObject.SummonMonster(Navigation.Within(Transform.Position, place), monstersName[Random.Shared.Next(monstersName.Length)]);
    }
}
