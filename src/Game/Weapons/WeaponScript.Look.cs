using Vantor.Engine;

namespace Vantor.Game;

// What one sees and hears of the weapon.
partial class WeaponScript
{
    const float LightSeconds = 0.05f;

    // ---- set on the template ----

    public SoundClip? shot, shotstil, reload, empty;

    /// <summary>The pitch of its shots.</summary>
    public float pitch = 1;

    /// <summary>Fire and light at the muzzle, and the cases that fly out beside it.</summary>
    public ParticleEmitter? muzzleFlash, shells;
    public PointLight? lightObj;

    /// <summary>Where flash and tracer begin.</summary>
    public SceneObject? shotPointTr;

    protected SoundSource? _audio;
    float _lightTime;

    protected override void OnCreate() => _audio = Object.GetBelow<SoundSource>();

    protected override void OnUpdate()
    {
        if (_lightTime <= 0) return;
        _lightTime -= Time.Delta;
        if (_lightTime <= 0) lightObj?.Enabled = false;
    }

    public void HideWeapon(bool hide) => GameUtils.HideRenderer(Object, hide);

    /// <summary>Everybody sees the lights of its modules. Each hangs on its own, and goes out along with it.</summary>
    void Light(InventoryScript catalogue, AssetsScript6 lights)
    {
        foreach (var module in Object.AllBelow<IndexItem>())
        {
            var light = catalogue.weaponSkins.ElementAtOrDefault(module.index) switch
            {
                LightUpgObj { type: WeaponUpgradeItemLight.light } => lights.flashLight,
                LightUpgObj { type: WeaponUpgradeItemLight.laser } => lights.laserLight,
                PricelUpgObj { type: WeaponUpgradeItemPricel.x2 } when sniper => lights.sniperLight,
                _ => null,
            };
            if (module.Object.GetBelow<PointLight>() is null) light?.Spawn(parent: module.Object);
        }
    }

    // ---- what a shot shows ----

    protected void Flash()
    {
        shells?.Emit(1);
        if (isSilencer) return;
        muzzleFlash?.Play();
        if (lightObj is not { } light || Zolt.GPS is { useLightToShot: false } || Screen.Quality == 0) return;
        light.Enabled = true;
        _lightTime = LightSeconds;
    }

    /// <summary>Plays the sound of a shot, never twice quite the same: a burst would rattle like a machine.</summary>
    protected void PlayShot()
    {
        _audio?.Pitch = pitch * Chance.Between(0.96f, 1.04f);
        Play(isQuiet && shotstil is not null ? shotstil : shot);
    }

    /// <summary>The click of an empty magazine.</summary>
    public void WeaponEmptyClip() => Play(empty);

    /// <summary>Plays the sound of a reload, which only the player who reloads hears.</summary>
    public void WeaponReloadSound()
    {
        if (reload is { } clip && owner is { type: Pawn.Local }) Zolt.PlayClipAtObject(clip, owner.Transform);
    }

    void Play(SoundClip? clip)
    {
        if (clip is null || _audio is not { } source) return;
        source.Clip = clip;
        source.Play();
    }
}
