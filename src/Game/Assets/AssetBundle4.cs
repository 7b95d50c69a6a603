using Vantor.Engine;

namespace Vantor.Game;

/// <summary>The common sounds, and what plays them.</summary>
public class AssetBundle4 : AssetBase
{
    public SoundClip[] bulletImpactSounds = [], painSounds = [], mountSounds = [], pickupSounds = [], waveSounds = [];
    public SoundClip[] footStep = [], useItem = [];
    public SoundClip? damageSound, killSound, playergetknife, gunleaderswich, buyStation;

    /// <summary>By what is picked up.</summary>
    public Dictionary<BoostDescObj.BoostType, SoundClip> boostPickUpSound = [];
    public Dictionary<InventarType, SoundClip> lootPickUpSound = [];

    /// <summary>Carries a source that is heard from where it stands, and one that is heard everywhere alike.</summary>
    public Template? soundPrefab, soundPrefab2D;

    protected override void OnCreate()
    {
        base.OnCreate();
        Zolt.ASS4 = this;
    }

    protected override void OnDestroy()
    {
        if (Zolt.ASS4 == this) Zolt.ASS4 = null;
    }
}
