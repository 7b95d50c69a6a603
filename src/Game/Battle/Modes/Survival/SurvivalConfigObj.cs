namespace Vantor.Game;

/// <summary>The waves of a survival battle, and what their monsters leave.</summary>
public sealed class SurvivalConfigObj : GameTypeConfigObj
{
    /// <summary>How many monsters of one kind a wave has.</summary>
    /// <param name="zombie">The name under which rooms make it.</param>
    public sealed record Zombies(string zombie, int count);

    /// <param name="maxConcurrentZombies">So many are about at once; 0 for the usual number.</param>
    public sealed record Waves(Zombies[] zombies, int maxConcurrentZombies)
    {
        public int Monsters => zombies.Sum(static kind => kind.count);
    }

    /// <param name="name">The name under which rooms make it.</param>
    /// <param name="probability">0 to 1.</param>
    public readonly record struct DropBonus(string name, float probability);

    public DropBonus[] dropBonus = [];
    public Waves[] waves = [];
    public int maxWave = 10, maxConcurrentZombies = 5;

    /// <summary>Seconds between two monsters of one client, and until a used supply of the car is there again.</summary>
    public float survivalMonsterSpawnDeltaTime = 1, carRespItemsTime = 30;

    /// <summary>The wave of that number; the last one again for all beyond the table.</summary>
    public Waves GetWave(int number) => waves.Length > 0 ? waves[Math.Clamp(number, 0, waves.Length - 1)] : new([], 0);

    public int GetMaxConcurrentMonsters(int number) => GetWave(number) is { maxConcurrentZombies: > 0 and var most } ? most : maxConcurrentZombies;
}
