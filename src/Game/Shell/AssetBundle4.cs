using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The common sounds.</summary>
public class AssetBundle4 : Component
{
    public SoundClip[] bulletImpactSounds = [];
}
