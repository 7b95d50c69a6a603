using Vantor.Engine;

namespace Vantor.Game;

/// <summary>Plays one track at a time: the old one fades out, then the new one fades in.</summary>
public class MusicManagerScript : Component
{
    const float MutedVolume = 0.05f;
    const int None = -1;

    /// <summary>By track number: 0 the menu, 1 to 3 battles.</summary>
    public AudioClipRef[] musicClips = [];

    /// <summary>Seconds of a fade.</summary>
    public float halfChangingTime = 2;

    public float maxVolume = 0.5f;
    public bool isMute;

    SoundClip?[] _musicClips = [];
    bool changed = true;                 // the chosen track plays
    float timeToChange;                  // by then the old one has faded out
    int musicToChange = None;
    SoundSource? _aus;

    protected override void OnCreate()
    {
        Zolt.MM = this;
        _aus = Object.Get<SoundSource>();
        _musicClips = new SoundClip?[musicClips.Length];
        Object.KeepAcrossLoads = true;
    }

    protected override void OnStart() => ChangeMusic(0);

    protected override void OnDestroy()
    {
        _aus?.Stop();
        if (Zolt.MM == this) Zolt.MM = null;
    }

    public void ChangeMusic(int n)
    {
        if (n == musicToChange) return;
        changed = false;
        timeToChange = musicToChange == None ? 0 : Time.Now + halfChangingTime;
        musicToChange = n;
        if (n >= 0 && n < musicClips.Length && musicClips[n].name.Length > 0)
        {
            _musicClips[n] ??= musicClips[n];
            return;
        }
        if (_aus is null) return;
        _aus.Stop();
        _aus.Clip = null;
    }

    public void Mute(bool on)
    {
        isMute = on;
        if (_aus is not null) _aus.Volume = on ? MutedVolume : maxVolume;
    }

    protected override void OnUpdate()
    {
        if (isMute || _aus is null || musicClips.Length == 0) return;
        if (changed) _aus.Volume = MathF.Min(maxVolume, maxVolume * (Time.Now - timeToChange) / halfChangingTime);
        else if (_musicClips.ElementAtOrDefault(musicToChange) is { Length: > 0 } next) Change(_aus, next);
    }

    void Change(SoundSource source, SoundClip next)
    {
        if (Time.Now <= timeToChange)
        {
            source.Volume = (timeToChange - Time.Now) / halfChangingTime * maxVolume;
            return;
        }
        source.Clip = next;
        source.Loop = true;
        source.Play();
        changed = true;
    }
}
