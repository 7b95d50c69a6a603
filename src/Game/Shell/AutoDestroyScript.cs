using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Gives its object a lifetime. What all clients see is removed by its owner, for all of them.</summary>
public class AutoDestroyScript : Component
{
    public float timeToDestroy = 1;

    /// <summary>Draw the lifetime between the two below.</summary>
    public bool random;
    public float randomMin = 1, randomMax = 2;

    protected override void OnStart()
    {
        if (random) timeToDestroy = Chance.Between(randomMin, randomMax);
        CancelCall();
        if (Object.Get<NetView>() is not { } view) CachedObject.Destroy(Object, timeToDestroy);
        else if (view.IsMine) Call(nameof(DestroyDelay), timeToDestroy);
    }

    public void DestroyDelay() => Net.Destroy(Object);
}
