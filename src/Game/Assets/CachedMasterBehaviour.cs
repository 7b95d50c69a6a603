using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Does the pool's work in each frame, and ends it with the scene.</summary>
public sealed class CachedMasterBehaviour : Component
{
    protected override void OnUpdate() => CachedObject.RemoveDue();
    protected override void OnDestroy() => CachedObject.ClearCache();
}
