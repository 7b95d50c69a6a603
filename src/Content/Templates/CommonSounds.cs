using Vantor.Engine;
using Vantor.Game;

namespace Vantor.Content;

/// <summary>The sounds that every battle needs. They are there from the first scene on.</summary>
static class CommonSounds
{
    public static AssetBundle4 Build() => new()
    {
        bulletImpactSounds = Clips("hit", "knock"),
        painSounds = Clips("hurt"),
        mountSounds = Clips("beep"),
        pickupSounds = Clips("pickup", "coin"),
        waveSounds = Clips("level"),
        footStep = Clips("step-1", "step-2", "step-3"),
        useItem = Clips("reload-in", "open"),
        damageSound = Clip("hit-head"),
        killSound = Clip("kill"),
        playergetknife = Clip("beep"),
        gunleaderswich = Clip("reload-in"),
        buyStation = Clip("coin"),
        boostPickUpSound = Each<BoostDescObj.BoostType>("level"),
        lootPickUpSound = Each<InventarType>("pickup"),
        soundPrefab = Player(spatial: true),
        soundPrefab2D = Player(spatial: false),
    };

    static SoundClip? Clip(string name) => Assets.Load<SoundClip>($"Sounds/{name}");
    static SoundClip[] Clips(params string[] names) => [.. names.Select(Clip).OfType<SoundClip>()];

    /// <summary>The same sound for everything of a kind.</summary>
    static Dictionary<T, SoundClip> Each<T>(string name) where T : struct, Enum =>
        Clip(name) is { } clip ? Enum.GetValues<T>().ToDictionary(kind => kind, _ => clip) : [];

    static Template Player(bool spatial) => new(new SceneObject("sound")
    {
        Parts = { new SoundSource { Spatial = spatial }, new AutoDestroyScript { timeToDestroy = 3 } },
    });
}
