using System.Numerics;

namespace Vantor.Engine;

/// <summary>Plays a clip from where its object stands, or everywhere alike if it has no place.</summary>
public sealed class SoundSource : Component
{
    const float LowestPitch = 0.01f, HighestPitch = 100;

    [Fresh] Voice? voice;

    public SoundClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;

    /// <summary>Taken away while it plays, the sound ends with the present round.</summary>
    public bool Loop { get; set; }

    public bool PlaysOnWake { get; set; }

    /// <summary>Distance and direction from the listener count.</summary>
    public bool Spatial { get; set; } = true;

    /// <summary>Up to here it is at its loudest.</summary>
    public float NearDistance { get; set; } = 3;

    /// <summary>The distance from which on it is silent.</summary>
    public float FarDistance { get; set; } = 50;

    /// <summary>The sound goes with this object, and stays where that ended.</summary>
    internal SceneObject? Follows { get; set; }

    /// <summary>Its object goes when the clip has ended.</summary>
    internal bool Passing { get; set; }

    /// <summary>True also while it waits for a delayed start, and false while it is paused.</summary>
    public bool Playing => voice is { Ended: false, Stopped: false, Paused: false };

    /// <summary>Goes on after a pause, otherwise begins anew.</summary>
    public void Play(float delay = 0)
    {
        if (voice is { Paused: true, Ended: false, Stopped: false })
        {
            voice.Paused = false;
            return;
        }
        Stop();
        if (Clip is null || !Running) return;
        voice = new Voice(Clip, delay);
        Sound.Start(this, voice);
    }

    public void Pause()
    {
        if (voice is not null) voice.Paused = true;
    }

    public void Stop()
    {
        if (voice is not null) voice.Stopped = true;
        voice = null;
    }

    protected override void OnEnable()
    {
        if (PlaysOnWake) Play();
    }

    protected override void OnDisable() => Stop();

    /// <summary>Tells the voice how loud each ear hears it now; false once it has ended.</summary>
    internal bool Follow(Transform? listener)
    {
        if (Follows.IsAlive) Transform.Position = Follows.Transform.Position;
        if (voice is null or { Ended: true })
        {
            if (Passing) Object.Destroy();
            return false;
        }
        voice.Loop = Loop;
        voice.Pitch = Pitch > LowestPitch ? MathF.Min(Pitch, HighestPitch) : LowestPitch;
        (voice.Left, voice.Right) = Hear(listener);
        return true;
    }

    internal (float Left, float Right) Hear(Transform? listener)
    {
        var volume = Math.Clamp(Volume, 0, 1) * Math.Clamp(Sound.Volume, 0, 1);
        if (!Spatial || listener is null) return (volume, volume);
        var way = Transform.Position - listener.Position;
        var distance = way.Length();
        var near = 1 - Math.Clamp((distance - NearDistance) / MathF.Max(FarDistance - NearDistance, 0.001f), 0, 1);
        volume *= near * near;

        // Both ears hear what is close; further away the one turned to the sound hears more of it.
        var side = Vector3.Dot(way, listener.Right) / MathF.Max(distance, MathF.Max(NearDistance, 0.001f));
        return (volume * MathF.Sqrt(1 - MathF.Max(0, side)), volume * MathF.Sqrt(1 + MathF.Min(0, side)));
    }
}
