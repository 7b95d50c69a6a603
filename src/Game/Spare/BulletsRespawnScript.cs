using Vantor.Engine;

namespace Vantor.Game;

/// <summary>A place for ammunition of several kinds, some likelier than others. It knows the chances, and brings none yet.</summary>
public sealed class BulletsRespawnScript : Component
{
    bool initialized;

    public float[] respawnRandomWeight = [];

    /// <summary>Where each kind begins among all chances, and their end.</summary>
    public float[] respawnRandomRange { get; private set; } = [];

    public float respawnSumWeight { get; private set; }

    protected override void OnStart() => Init();

    public void Init()
    {
        if (initialized) return;
        initialized = true;
        respawnRandomRange = new float[respawnRandomWeight.Length + 1];
        foreach (var (kind, weight) in respawnRandomWeight.Index()) respawnRandomRange[kind + 1] = respawnSumWeight += weight;
    }
}
